#pragma once
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/object/World.h"
#include "engine/tween/Tween.h"

namespace Engine {

// The inside of a tween. Its time runs from 0 through the delay and then through one or more passes.
struct Tween::State {
    enum class Phase : std::uint8_t { Playing, Finished, Killed };

    // Frames add up to a little less or more than they should.
    static constexpr double TOLERANCE = 1e-4;

    State(RefBase owner, float duration) : owner(owner), duration(duration) {}
    virtual ~State() = default;

    // ---- How far it is
    double time = 0;
    int pass = 0;
    Phase phase = Phase::Playing;
    bool isPaused = false;
    bool isNested = false;  // a sequence plays it
    bool hasBegun = false;
    bool knowsStart = false;
    bool isCompleting = false;
    std::uint32_t turn = 0;          // another one after each restart, completion or kill
    std::uint64_t restsInFrame = 0;  // in which it was made or switched on

    // ---- What it was told
    RefBase owner;
    float duration;  // of a pass
    float delay = 0;
    int passes = 1;
    Loop loop = Loop::Restart;
    Ease ease = Ease::OutQuad;
    float overshoot = 1.70158f;
    bool isUnscaled = false;
    bool isReusable = false;
    TweenId id;
    Action<> onStart, onUpdate, onComplete, onKill;

    virtual void CountFromStart() {}
    virtual void StartAtEnd() {}

    // ---- What it does

    // Goes on to that time, with all callbacks on the way.
    void PlayTo(double newTime);

    // Shows how things are at that time, without callbacks.
    void Place(double newTime);

    void Restart(bool withDelay);
    void Complete();
    void Kill(bool complete);

    // The callbacks may hold the tween itself, so they must go when it ends; but not while one of them runs.
    virtual void Release();

    double Length() const { return passes < 0 ? INFINITY : delay + passes * double(duration); }
    virtual bool HasHadTarget() const { return owner.WasSet(); }
    virtual bool HasTarget() const { return bool(owner); }
    bool IsOrphan() const { return HasHadTarget() && !HasTarget(); }

    // The earliest time from now on at which it begins, ends a pass or calls something.
    virtual double NextStop() const;

protected:
    virtual void ReadStart() {}
    virtual void Show(int inPass, double placeInPass) = 0;
    virtual void PlayPass(double placeInPass) { Show(pass, placeInPass); }
    virtual bool GoesOnForCallbacks() const { return false; }
    virtual void Rewind();
    virtual void BeginNextPass() {}

    bool IsBackward(int inPass) const { return loop == Loop::Yoyo && inPass % 2 == 1; }
    float EasedAt(int inPass, double placeInPass) const;
    void Finish();

    // What can't be read or set once won't be better in the next frame.
    template<class Call>
    void Try(Call call) {
        bool isDone = false;
        Protect("a tween", [&] {
            call();
            isDone = true;
        });
        if (!isDone) Kill(false);
    }
};

// All tweens that are not part of a sequence, in the order in which they were made.
class Tweens : public Service {
public:
    Tweens();
    ~Tweens() override;
    static Tweens& I() { return World::I().Get<Tweens>(); }

    std::shared_ptr<Tween::State> Add(std::shared_ptr<Tween::State> state);

    std::size_t Count() const { return all.size(); }

    // A snapshot: what is called for one of them may start others with the same id.
    std::vector<std::shared_ptr<Tween::State>> Find(const TweenId& id) const;

    // For shakes, so that they leave the game's own generator alone.
    Random random;

private:
    void Play();
    static bool CanPlayAgain(const std::shared_ptr<Tween::State>& tween);
    void DropEnded();

    std::vector<std::shared_ptr<Tween::State>> all;
};

}
