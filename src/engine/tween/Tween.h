#pragma once
#include "engine/flow/Action.h"
#include "engine/object/Behaviour.h"
#include "engine/object/Transform.h"
#include "engine/tween/Ease.h"

namespace Engine {

ENUM(Loop, int, Restart, Yoyo, Incremental)

// By what a tween is found again: a text, or an object. An object finds also what moves it.
using TweenId = std::variant<std::monostate, std::string, RefBase>;

// A value on its way. Making a tween starts it with the next frame, so it never ends inside the call that makes it; its
// start value is read when it begins. It is dropped when its target is gone.
//
//     MoveTo(panel, {0, 100, 0}, 0.3f).SetEase(Ease::OutBack).SetId("panel").OnComplete({this, &Shop::OnOpened});
class Tween {
public:
    Tween() = default;

    Tween& SetEase(Ease ease, float overshoot = 1.70158f);
    Tween& SetDelay(float seconds);
    Tween& SetLoops(int count, Loop loop = Loop::Restart);  // -1: for ever
    Tween& SetId(TweenId id);
    Tween& SetUnscaled(bool unscaled = true);
    Tween& SetRelative();  // the end value counts from the start value
    Tween& From();         // starts at the end value and goes to the present one
    Tween& SetReusable();  // stays when it ends, for Restart
    Tween& OnStart(Action<> action);
    Tween& OnUpdate(Action<> action);
    Tween& OnComplete(Action<> action);
    Tween& OnKill(Action<> action);

    void Pause();
    void Play();
    void Restart(bool withDelay = true);
    void Kill(bool complete = false);
    void Complete();         // jumps to the end and runs its callbacks
    bool IsActive() const;   // neither ended nor killed
    bool IsPlaying() const;  // and not paused
    float Elapsed() const;
    float Duration() const;

    // `co_await tween` goes on when it has ended, however it ends.
    auto operator co_await() const {
        return Until([tween = *this] { return !tween.IsActive(); });
    }

    struct State;
    explicit Tween(std::shared_ptr<State> state) : state(std::move(state)) {}
    std::shared_ptr<State> state;

private:
    State& Told() const;
};

// Several tweens on one time line. It begins in the frame after it got the first of them. What happens in the same
// frame happens in the order of its time, however long that frame is.
class Sequence : public Tween {
public:
    Sequence();
    Sequence& Append(Tween tween);
    Sequence& Join(Tween tween);  // begins with the one before
    Sequence& Insert(float seconds, Tween tween);
    Sequence& AppendInterval(float seconds);
    Sequence& AppendCallback(Action<> action);
    Sequence& InsertCallback(float seconds, Action<> action);
};

// ---- Making them. The owner is what the tween dies with.

template<class T>
Tween TweenValue(RefBase owner, std::function<T()> get, std::function<void(const T&)> set, T end, float seconds);
extern template Tween TweenValue(RefBase, std::function<float()>, std::function<void(const float&)>, float, float);
extern template Tween TweenValue(RefBase, std::function<double()>, std::function<void(const double&)>, double, float);
extern template Tween TweenValue(RefBase, std::function<int()>, std::function<void(const int&)>, int, float);
extern template Tween TweenValue(RefBase, std::function<std::int64_t()>, std::function<void(const std::int64_t&)>,
                                 std::int64_t, float);
extern template Tween TweenValue(RefBase, std::function<Vec2()>, std::function<void(const Vec2&)>, Vec2, float);
extern template Tween TweenValue(RefBase, std::function<Vec3()>, std::function<void(const Vec3&)>, Vec3, float);
extern template Tween TweenValue(RefBase, std::function<Vec4()>, std::function<void(const Vec4&)>, Vec4, float);
extern template Tween TweenValue(RefBase, std::function<Quat()>, std::function<void(const Quat&)>, Quat, float);

// From a start that is known: TweenFromTo(this, 0, coins, 0.5f, [this](int now) { Show(now); }).
template<class T>
Tween TweenFromTo(RefBase owner, T start, std::type_identity_t<T> end, float seconds,
                  std::type_identity_t<std::function<void(const T&)>> set) {
    return TweenValue<T>(owner, [start] { return start; }, std::move(set), end, seconds);
}

// A field of an object: TweenField(*group, group->alpha, 0.f, 0.3f).
template<class Owner, class T>
Tween TweenField(Owner& owner, T& field, std::type_identity_t<T> end, float seconds) {
    return TweenValue<T>(&owner, [&field] { return field; }, [&field](const T& value) { field = value; }, end, seconds);
}

Tween MoveTo(Ref<Transform> target, Vec3 worldPosition, float seconds);
Tween LocalMoveTo(Ref<Transform> target, Vec3 localPosition, float seconds);
Tween AnchoredMoveTo(Ref<Transform> target, Vec2 position, float seconds);
Tween ScaleTo(Ref<Transform> target, Vec3 scale, float seconds);
Tween RotateTo(Ref<Transform> target, Vec3 degrees, float seconds);       // the shortest way
Tween RotateThrough(Ref<Transform> target, Vec3 degrees, float seconds);  // by these angles, also beyond a full turn

// With `lookAhead` above 0 the target looks to where it will be that share of the whole way later.
Tween PathTo(Ref<Transform> target, std::vector<Vec3> localPoints, float seconds, bool isCurved = true,
             float lookAhead = 0);
Tween JumpTo(Ref<Transform> target, Vec3 localPosition, float height, int jumps, float seconds);

// These end where they started. The vibrato counts the swings in a second; an elasticity of 0 has none to the far side.
Tween PunchPosition(Ref<Transform> target, Vec3 punch, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchScale(Ref<Transform> target, Vec3 punch, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchRotation(Ref<Transform> target, Vec3 punch, float seconds, int vibrato = 10, float elasticity = 1);
Tween ShakePosition(Ref<Transform> target, Vec3 strength, float seconds, int vibrato = 10);
Tween ShakeScale(Ref<Transform> target, Vec3 strength, float seconds, int vibrato = 10);

Tween FadeTo(Color& color, const Referable& owner, float alpha, float seconds);  // `color` is a field of the owner
Tween CallLater(RefBase owner, float seconds, Action<> action);

// ---- Finding them by id, across the program

void KillTweens(const TweenId& id, bool complete = false);
void CompleteTweens(const TweenId& id);
bool IsTweening(const TweenId& id);

}
