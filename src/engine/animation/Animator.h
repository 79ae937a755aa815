#pragma once
#include "engine/animation/AnimatorController.h"
#include "engine/object/Behaviour.h"

namespace Engine {

// Never 0 for a name, which leaves 0 for "none".
int AnimatorHash(std::string_view name);

// How a state is asked for: by its name or by the hash of that. An empty name or 0 is the present state.
struct StateName {
    StateName(const char* name) : StateName(std::string_view(name)) {}
    StateName(const std::string& name) : StateName(std::string_view(name)) {}
    StateName(std::string_view name) : name(name), hash(AnimatorHash(name)) {}
    StateName(int hash) : hash(hash) {}

    std::string_view name;
    int hash;
};

struct AnimatorState {
    std::string name;
    std::string tag;
    int hash = 0;
    float length = 0;          // in seconds
    float normalizedTime = 0;  // 1 at the end of the first pass, then on
    bool loops = false;

    bool IsName(std::string_view other) const { return name == other; }
};

// Plays the clips of a controller. While it is enabled, it overwrites what else moves the same values: all that any
// clip of a layer moves, even if the present one doesn't. It starts anew when its object has been inactive, but goes on
// where it was when only the component was disabled.
class Animator : public Behaviour {
public:
    float speed = 1;
    bool goesOnAfterInactivity = false;

    Ref<AnimatorController> Controller() const { return controller; }
    void SetController(Ref<AnimatorController> newController);

    // Back to the first state, with everything as it was before; looks for the objects that its clips move again.
    void Rebind();

    // Becomes the current state with the next animation update, that is a frame later for routines. Layer -1 is the
    // first that has the state.
    void Play(StateName state, int layer = 0, float normalizedTime = 0);
    void CrossFade(StateName state, float normalizedDuration, int layer = 0, float normalizedTime = 0);
    void CrossFadeInFixedTime(StateName state, float seconds, int layer = 0, float offset = 0);

    // `co_await animator->PlayOnce("Open")` plays the state and goes on when its length has passed, or so many seconds
    // more. OnePass does so for the state that has just been started.
    Routine PlayOnce(StateName state, float more = 0);
    Routine OnePass(float more = 0, int layer = 0);

    AnimatorState CurrentState(int layer = 0) const;
    AnimatorState NextState(int layer = 0) const;  // while a transition runs
    bool IsInTransition(int layer = 0) const;
    bool HasState(StateName state, int layer = 0) const;
    std::vector<Ref<AnimationClip>> CurrentClips(int layer = 0) const;  // two while they blend
    int LayerCount() const;

    void SetBool(std::string_view name, bool value) { SetFloat(name, value); }
    void SetInteger(std::string_view name, int value) { SetFloat(name, float(value)); }
    void SetFloat(std::string_view name, float value);
    void SetTrigger(std::string_view name) { SetFloat(name, 1); }
    void ResetTrigger(std::string_view name) { SetFloat(name, 0); }
    float GetFloat(std::string_view name) const;

    // With their present values.
    std::vector<AnimatorController::Parameter> Parameters() const;

    // Goes on by that much time now, events included.
    void Advance(float seconds);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Animators;

    // None without a controller. Made when first needed, which may be before the first frame.
    std::shared_ptr<class AnimatorPlayback> Current() const;
    void Update(float seconds, bool isByHand);
    void CallEvent(const ClipEvent& event);

    Ref<AnimatorController> controller;
    mutable std::shared_ptr<AnimatorPlayback> playback;

    REFLECT(Animator, Behaviour, Optional(controller), speed, goesOnAfterInactivity)
};

}
