#pragma once
#include "engine/Behaviour.h"
#include "engine/animation/AnimatorController.h"

namespace Engine {

struct AnimatorState {
    std::string name;
    int hash = 0;  // of the name, as AnimatorHash gives it
    float length = 0;
    float normalizedTime = 0;  // 1 at the end of the first pass, then on
    bool loops = false;

    bool IsName(std::string_view other) const { return name == other; }
};

int AnimatorHash(std::string_view name);

// Plays the clips of a controller. While it is enabled, it overwrites what else moves the same values.
class Animator : public Behaviour {
public:
    float speed = 1;

    Ref<AnimatorController> Controller() const { return controller; }
    void SetController(Ref<AnimatorController> controller);

    // Becomes the current state with the next animation update, that is a frame later for routines.
    void Play(std::string_view state, int layer = 0, float normalizedTime = 0);
    void CrossFade(std::string_view state, float normalizedDuration, int layer = 0, float normalizedTime = 0);
    void CrossFadeInFixedTime(std::string_view state, float seconds, int layer = 0, float offset = 0);

    AnimatorState CurrentState(int layer = 0) const;
    AnimatorState NextState(int layer = 0) const;  // while a transition runs
    bool IsInTransition(int layer = 0) const;
    bool HasState(std::string_view state, int layer = 0) const;
    int LayerCount() const;
    void SetLayerWeight(int layer, float weight);

    void SetBool(std::string_view name, bool value);
    void SetInteger(std::string_view name, int value);
    void SetFloat(std::string_view name, float value);
    void SetTrigger(std::string_view name);
    void ResetTrigger(std::string_view name);
    bool GetBool(std::string_view name) const;
    float GetFloat(std::string_view name) const;

    // Goes on by that much time now, events included.
    void Advance(float seconds);

protected:
    void OnEnable() override;

private:
    friend class Animators;
    Ref<AnimatorController> controller;
    std::shared_ptr<struct AnimatorPlay> play;

    REFLECT(Animator, Behaviour, Optional(controller), speed)
};

}
