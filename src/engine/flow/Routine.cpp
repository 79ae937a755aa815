/*
 * Plays routines as chains of coroutines. A run keeps the innermost one, where the chain stands,
 * and the Wait that holds it there. Routines::Play asks the runs whether their waits are over,
 * resumes the innermost coroutine and climbs to the waiters as inner ones end. Runs that are over
 * stay in the list until the end of such a pass, so that indices hold meanwhile.
 */
#include "engine/flow/Routine.h"
#include "engine/base/Log.h"
#include "engine/flow/Routines.h"
#include "engine/object/Behaviour.h"
#include "engine/object/World.h"

namespace Engine {

// ---- Routine

Routine& Routine::operator=(Routine&& other) noexcept {
    Routine old(std::move(*this));  // emptied first: what its end sets off may look here
    frame = std::exchange(other.frame, {});
    return *this;
}

Routine::~Routine() {
    if (frame) frame.destroy();
}

// Plays the awaited routine up to its first wait. When it has none, the waiter goes on at once.
bool Routine::await_suspend(Frame waiter) {
    promise_type& awaited = frame.promise();
    awaited.run = waiter.promise().run;
    awaited.waiter = &waiter.promise();
    awaited.awaited = this;
    frame.resume();
    // When the awaited routine ended without a wait, false lets the waiter go on at once. In a
    // stopped run the waiter stays suspended, and Play ends the run.
    return !IsOver() || awaited.run->isStopped;
}

void Routine::await_resume() const {
    if (frame && frame.promise().error) std::rethrow_exception(frame.promise().error);
}

// ---- Handle and waits

RoutineHandle::RoutineHandle(const RoutineRun& run) : run(&run) {}

void RoutineHandle::Stop() const {
    if (IsRunning()) static_cast<RoutineRun*>(run.Target())->Stop();
}

void Wait::await_suspend(Routine::Frame waiter) {
    RoutineRun& run = *waiter.promise().run;
    run.innermost = &waiter.promise();
    run.wait = this;
    run.waitsSince = World::I().clock.Frame();
}

Seconds::Seconds(double seconds) : end(World::I().clock.Time() + seconds) {}
bool Seconds::IsOver() { return World::I().clock.Time() >= end; }

RealSeconds::RealSeconds(double seconds) : end(World::I().clock.RealTime() + seconds) {}
bool RealSeconds::IsOver() { return World::I().clock.RealTime() >= end; }

// ---- One run

RoutineRun::RoutineRun(Behaviour& owner, Routine routine)
    : owner(owner), outermost(std::move(routine)), innermost(&outermost.frame.promise()) {
    innermost->run = this;
}

void RoutineRun::Play() {
    isPlaying = true;
    wait = nullptr;
    while (innermost && !isStopped) {
        const auto frame = Routine::Frame::from_promise(*innermost);
        frame.resume();
        // A frame that isn't done stands at a new wait. A finished one hands on to its waiter at
        // once, where await_resume rethrows its error.
        if (!frame.done()) break;
        innermost = innermost->waiter;
    }
    isPlaying = false;
    if (!innermost || isStopped) End();
}

// A routine that stops itself plays on to its next wait.
void RoutineRun::Stop() {
    isStopped = true;
    if (!isPlaying) End();
}

void RoutineRun::End() {
    if (IsOver()) return;
    // Marked first, so that a second End, set off by what the frames destroy, returns at once.
    MarkDestroyed();
    innermost = nullptr;
    if (const auto error = outermost.frame.promise().error) Protect(*owner, [&] { std::rethrow_exception(error); });
    outermost = Routine();
}

bool RoutineRun::IsDue(Wait::Asked asked) {
    if (IsOver()) return false;
    if (!wait) return asked == Wait::Asked::EachFrame;  // what it awaited has been dropped
    if (wait->asked != asked) return false;
    // A wait begun in frame 12 is first asked in frame 13, even a NextFrame.
    if (asked == Wait::Asked::EachFrame && waitsSince == World::I().clock.Frame()) return false;
    return wait->IsOver();
}

void RoutineRun::DropOrphans() {
    // The search goes outwards, so the last match is the outermost orphan. When A awaits B, B
    // awaits C, and the objects of B and C are gone, B goes with C inside it and A plays on.
    Routine::promise_type* orphan = nullptr;
    for (auto* routine = innermost; routine; routine = routine->waiter)
        if (routine->isMethod && !routine->object) orphan = routine;
    if (!orphan) return;
    if (!orphan->waiter) return Stop();
    innermost = orphan->waiter;
    wait = nullptr;
    *orphan->awaited = Routine();
}

// ---- All runs

void Routines::Start(Behaviour& owner, Routine routine, RoutineHandle& handle) {
    RoutineRun& run = *runs.emplace_back(std::make_unique<RoutineRun>(owner, std::move(routine)));
    handle = RoutineHandle(run);
    run.Play();
}

void Routines::StopAllOf(const Behaviour& owner) {
    for (std::size_t i = 0; i < runs.size(); ++i)
        if (runs[i]->owner == &owner) runs[i]->Stop();
}

void Routines::Play(Wait::Asked asked) {
    DropOrphans();
    // Runs started meanwhile lie beyond count: Start has already played them to their first wait.
    for (std::size_t i = 0, count = runs.size(); i < count; ++i)
        if (runs[i]->IsDue(asked)) runs[i]->Play();
    const auto isOver = [](const auto& run) { return run->IsOver(); };
    if (std::ranges::none_of(runs, isOver)) return;
    while (RoutineRun* waiter = FindWaiterOfEnded()) waiter->Play();
    std::erase_if(runs, isOver);
}

RoutineRun* Routines::FindWaiterOfEnded() const {
    for (const auto& run : runs)
        if (run->IsDue(Wait::Asked::WhenRoutinesEnd)) return run.get();
    return nullptr;
}

void Routines::DropOrphans() {
    for (std::size_t i = 0; i < runs.size(); ++i) runs[i]->DropOrphans();
}

}
