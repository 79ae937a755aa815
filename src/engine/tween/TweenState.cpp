#include "engine/tween/TweenState.h"

namespace Engine {

// ---- One tween

void Tween::State::PlayTo(double newTime) {
    if (phase != Phase::Playing) return;
    if (IsOrphan() && !GoesOnForCallbacks()) return Kill(false);
    time = newTime;
    if (time < delay - TOLERANCE) return;

    const std::uint32_t thisTurn = turn;  // each callback may restart, complete or kill the tween
    if (!std::exchange(hasBegun, true)) {
        Protect("a tween", onStart);
        if (turn != thisTurn) return;
    }
    if (!std::exchange(knowsStart, true)) Try([this] { ReadStart(); });
    while (turn == thisTurn) {
        const double place = std::max(0., time - delay - pass * double(duration));
        const bool endsPass = place >= duration - TOLERANCE;
        Try([&] { PlayPass(endsPass ? duration : place); });
        if (turn == thisTurn) Protect("a tween", onUpdate);
        if (turn != thisTurn || !endsPass) return;

        ++pass;
        if (pass == passes) return Finish();
        BeginNextPass();
        if (duration <= 0) return;  // such a pass takes a frame
    }
}

void Tween::State::Place(double newTime) {
    if (!knowsStart) return;
    const double place = std::clamp(newTime - delay, 0., passes * double(duration));
    const int inPass = duration > 0 ? std::min(int(place / duration), passes - 1) : 0;
    Try([&] { Show(inPass, place - inPass * double(duration)); });
}

void Tween::State::Restart(bool withDelay) {
    if (phase == Phase::Killed) return;
    ++turn;
    phase = Phase::Playing;
    isPaused = false;
    hasBegun = false;
    pass = 0;
    time = withDelay ? 0 : delay;
    restsInFrame = World::I().clock.Frame();
    Rewind();
}

void Tween::State::Rewind() {
    if (knowsStart) Try([this] { Show(0, 0); });
}

void Tween::State::Complete() {
    if (phase != Phase::Playing || std::exchange(isCompleting, true)) return;
    const int told = passes;
    if (passes < 0) passes = pass + 1;
    PlayTo(Length());
    passes = told;
    isCompleting = false;
}

void Tween::State::Kill(bool complete) {
    if (complete) Complete();
    const Phase before = std::exchange(phase, Phase::Killed);
    ++turn;
    if (before == Phase::Playing && !complete) Protect("a tween", onKill);
}

void Tween::State::Finish() {
    phase = Phase::Finished;
    ++turn;
    Protect("a tween", onComplete);
}

void Tween::State::Release() {
    phase = Phase::Killed;
    onStart = onUpdate = onComplete = onKill = {};
}

double Tween::State::NextStop() const {
    if (phase != Phase::Playing) return INFINITY;
    return hasBegun ? delay + (pass + 1) * double(duration) : delay;
}

float Tween::State::EasedAt(int inPass, double placeInPass) const {
    const double place = IsBackward(inPass) ? duration - placeInPass : placeInPass;
    return Eased(ease, duration > 0 ? float(place / duration) : 1, overshoot);
}

// ---- All tweens

Tweens::Tweens() {
    World::I().onTweens.Add([this] { Play(); });
}

Tweens::~Tweens() {
    for (const auto& tween : std::exchange(all, {})) tween->Release();
}

std::shared_ptr<Tween::State> Tweens::Add(std::shared_ptr<Tween::State> state) {
    state->restsInFrame = World::I().clock.Frame();
    return all.emplace_back(std::move(state));
}

std::vector<std::shared_ptr<Tween::State>> Tweens::Find(const TweenId& id) const {
    std::vector<std::shared_ptr<Tween::State>> found;
    const auto* object = std::get_if<RefBase>(&id);
    if (id.index() == 0 || (object && !*object)) return found;
    for (const auto& tween : all)
        if (!tween->isNested && (tween->id == id || (object && tween->owner == *object))) found.push_back(tween);
    return found;
}

void Tweens::Play() {
    const Clock& clock = World::I().clock;
    for (std::size_t i = 0, count = all.size(); i < count; ++i) {
        Tween::State& tween = *all[i];
        if (tween.isNested || tween.isPaused || tween.restsInFrame == clock.Frame()) continue;
        tween.PlayTo(tween.time + (tween.isUnscaled ? clock.UnscaledStep() : clock.Step()));
    }
    DropEnded();
}

// What rests, or has ended and is reusable, waits for somebody who still knows it.
bool Tweens::CanPlayAgain(const std::shared_ptr<Tween::State>& tween) {
    using Phase = Tween::State::Phase;
    if (tween->phase == Phase::Killed) return false;
    if (tween->phase == Phase::Finished && !tween->isReusable) return false;
    if (tween->phase == Phase::Playing && !tween->isPaused) return true;
    return !tween->IsOrphan() && (tween.use_count() > 1 || tween->id.index() > 0);
}

// What their callbacks hold may start others when it goes.
void Tweens::DropEnded() {
    std::vector<std::shared_ptr<Tween::State>> ended;
    std::erase_if(all, [&](const std::shared_ptr<Tween::State>& tween) {
        if (!tween->isNested && CanPlayAgain(tween)) return false;
        if (!tween->isNested) ended.push_back(tween);
        return true;
    });
    for (const auto& tween : ended) tween->Release();
}

}
