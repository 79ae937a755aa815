/*
 * Provides the concrete steps of a presentation and the two ways to combine them. Steps that take
 * time hand a routine over from Work, while an instant one is finished within AsyncStart. A
 * composite starts its parts in one go and derives its end from theirs. A sequence keeps a queue,
 * takes one task at a time from its front and awaits it, so its builder methods can still add
 * steps while it plays.
 */
#include "unneeded/task/Tasks.h"
#include "core/time/Time.h"
#include "engine/animation/Animator.h"

namespace Orbwell::Experimental {

constexpr float NEARLY_OVER = 0.98f;  // from here on, an animation's transitions follow at once

// ---- Single ones

Shared<ITask> AsTask(Routine routine, Shared<IMainThread> mainThread) {
    return std::make_shared<SingleTask>(std::move(mainThread), std::move(routine));
}

static Routine WaitFor(float seconds) { co_await Seconds(seconds); }

Routine WaitTask::Work() { return WaitFor(seconds); }

void InstantTask::AsyncStart() {
    action();
    isFinished = true;
}

// ---- Animations

AnimationTask::AnimationTask(Shared<IMainThread> mainThread, Ref<Animator> animator, std::string startState,
                             std::string endState, bool isCullingEndState, std::function<bool()> doSkip)
    : RoutineTask(std::move(mainThread)),
      animator(animator),
      startState(std::move(startState)),
      endState(std::move(endState)),
      isCullingEndState(isCullingEndState),
      doSkip(std::move(doSkip)) {}

// The parameters are copies, so the routine doesn't depend on the task's members while it is
// suspended.
static Routine PlayAnimation(Ref<Animator> animator, std::string startState, std::string endState,
                             bool isCullingEndState, std::function<bool()> doSkip) {
    // With nothing to play, the routine ends at once and a sequence goes on to its next step.
    if (!animator || !animator->Controller()) co_return;
    animator->SetEnabled(true);
    animator->Play(startState);
    co_await NextFrame();
    // The animator is tested again after each wait, as it may be gone by then.
    while (animator && !animator->CurrentState().IsName(endState)) {
        if (doSkip && doSkip()) animator->Play(endState);
        co_await NextFrame();
    }
    while (animator && !isCullingEndState && animator->CurrentState().normalizedTime < 1) co_await NextFrame();
    if (animator) animator->SetEnabled(false);
}

Routine AnimationTask::Work() { return PlayAnimation(animator, startState, endState, isCullingEndState, doSkip); }

// This doesn't finish the task by itself: the routine goes on polling and ends by its usual
// conditions.
void AnimationTask::ForceQuit() {
    if (animator) animator->Play("", -1, NEARLY_OVER);
}

// ---- Several

CompositeTask& CompositeTask::Compose(Shared<ITask> task) {
    tasks.push_back(std::move(task));
    return *this;
}

// Without any parts this is true even before the start.
bool CompositeTask::IsFinished() const {
    return std::ranges::all_of(tasks, [](const auto& task) { return task->IsFinished(); });
}

void CompositeTask::AsyncStart() {
    if (std::exchange(isStarted, true)) return;
    // Walks a copy, because an instant task acts right here and its action may call Compose on
    // this composite, which would invalidate the iteration.
    for (const auto& task : std::vector(tasks)) task->AsyncStart();
}

SequentialTask& SequentialTask::Join(Shared<ITask> task) {
    workflow.push_back(std::move(task));
    return *this;
}

SequentialTask& SequentialTask::Join(Routine routine) { return Join(AsTask(std::move(routine), mainThread)); }

SequentialTask& SequentialTask::JoinConditional(bool condition, Shared<ITask> trueTask, Shared<ITask> falseTask) {
    // The choice is made while the sequence is built, not when its turn comes. A null choice adds
    // no step.
    const auto& task = condition ? trueTask : falseTask;
    return task ? Join(task) : *this;
}

SequentialTask& SequentialTask::Invoke(Action<> action) {
    return Join(std::make_shared<InstantTask>(std::move(action)));
}

SequentialTask& SequentialTask::Wait(float seconds) { return Join(std::make_shared<WaitTask>(mainThread, seconds)); }

static Routine WaitForCondition(std::function<bool()> condition, float timeout) {
    // With the default timeout the end is infinite, so only the condition ends the wait. Running
    // out of time ends it just as normally, and the sequence continues.
    const double end = Time::Now() + timeout;
    while (!condition() && Time::Now() < end) co_await NextFrame();
}

SequentialTask& SequentialTask::WaitUntil(std::function<bool()> condition, float timeout) {
    return Join(WaitForCondition(std::move(condition), timeout));
}

void SequentialTask::ForceQuit() {
    if (nowPlaying) nowPlaying->ForceQuit();
}

Routine SequentialTask::Work() { return PlayAll(std::static_pointer_cast<SequentialTask>(shared_from_this())); }

Routine SequentialTask::PlayAll(Shared<SequentialTask> sequence) {
    while (!sequence->workflow.empty()) {
        sequence->nowPlaying = std::move(sequence->workflow.front());
        // Taken off the queue before it plays, so Clear drops only later tasks and can't remove
        // the present one.
        sequence->workflow.pop_front();
        co_await sequence->nowPlaying->WaitForCompletion();
    }
}

}
