/*
 * Passes on what a handle is told to the state that all its copies share. The setters go through
 * Told, which throws for an empty tween, while the controls ignore one and the queries answer
 * false or 0. The functions at the end act on the tweens that the Tweens service finds under an
 * id.
 */
#include "engine/tween/Tween.h"
#include <stdexcept>
#include "engine/tween/TweenState.h"

namespace Engine {

// ---- What it is told

Tween::State& Tween::Told() const {
    if (!state) throw std::logic_error("told an empty tween what to do");
    return *state;
}

Tween& Tween::SetEase(Ease ease, float overshoot) {
    Told().ease = ease;
    Told().overshoot = overshoot;
    return *this;
}

Tween& Tween::SetDelay(float seconds) {
    Told().delay = std::max(seconds, 0.f);
    return *this;
}

Tween& Tween::SetLoops(int count, Loop loop) {
    // Any negative count means endless and is kept as -1; 0 becomes a single pass.
    Told().passes = count < 0 ? -1 : std::max(count, 1);
    Told().loop = loop;
    return *this;
}

Tween& Tween::SetId(TweenId id) {
    Told().id = std::move(id);
    return *this;
}

Tween& Tween::SetUnscaled(bool unscaled) {
    Told().isUnscaled = unscaled;
    return *this;
}

Tween& Tween::SetRelative() {
    Told().CountFromStart();
    return *this;
}

Tween& Tween::From() {
    Told().StartAtEnd();
    return *this;
}

Tween& Tween::SetReusable() {
    Told().isReusable = true;
    return *this;
}

Tween& Tween::OnStart(Action<> action) {
    Told().onStart = std::move(action);
    return *this;
}

Tween& Tween::OnUpdate(Action<> action) {
    Told().onUpdate = std::move(action);
    return *this;
}

Tween& Tween::OnComplete(Action<> action) {
    Told().onComplete = std::move(action);
    return *this;
}

Tween& Tween::OnKill(Action<> action) {
    Told().onKill = std::move(action);
    return *this;
}

// ---- What it does

void Tween::Pause() {
    if (state) state->isPaused = true;
}

void Tween::Play() {
    // Only a tween that was paused notes the present frame; Play on a running one changes nothing.
    if (state && std::exchange(state->isPaused, false)) state->restsInFrame = World::I().clock.Frame();
}

void Tween::Restart(bool withDelay) {
    if (state) state->Restart(withDelay);
}

void Tween::Kill(bool complete) {
    if (state) state->Kill(complete);
}

void Tween::Complete() {
    if (state) state->Complete();
}

// Pausing leaves the phase alone, so a paused tween is still active and whoever awaits it goes on
// waiting.
bool Tween::IsActive() const { return state && state->phase == State::Phase::Playing; }
bool Tween::IsPlaying() const { return IsActive() && !state->isPaused; }

float Tween::Elapsed() const {
    // The time includes the delay. With a delay of 1 and a duration of 2, a time of 0.4 gives 0
    // and one of 2.5 gives 1.5.
    return state ? float(std::clamp(state->time - state->delay, 0., double(Duration()))) : 0;
}

float Tween::Duration() const { return state ? float(state->Length() - state->delay) : 0; }

// ---- All of one id

void KillTweens(const TweenId& id, bool complete) {
    for (const auto& tween : Tweens::I().Find(id)) tween->Kill(complete);
}

void CompleteTweens(const TweenId& id) {
    for (const auto& tween : Tweens::I().Find(id)) tween->Complete();
}

bool IsTweening(const TweenId& id) {
    // Paused tweens don't count here, while KillTweens and CompleteTweens make no such difference.
    return std::ranges::any_of(Tweens::I().Find(id), [](const auto& tween) { return Tween(tween).IsPlaying(); });
}

}
