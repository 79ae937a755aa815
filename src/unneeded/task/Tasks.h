#pragma once
#include <deque>
#include "unneeded/task/Task.h"

namespace Engine {
class Animator;
}

namespace Orbwell::Experimental {

class SingleTask : public RoutineTask {
public:
    SingleTask(Shared<IMainThread> mainThread, Routine routine)
        : RoutineTask(std::move(mainThread)), routine(std::move(routine)) {}

private:
    Routine Work() override { return std::move(routine); }
    Routine routine;
};

Shared<ITask> AsTask(Routine routine, Shared<IMainThread> mainThread);

class WaitTask : public RoutineTask {
public:
    WaitTask(Shared<IMainThread> mainThread, float seconds) : RoutineTask(std::move(mainThread)), seconds(seconds) {}

private:
    Routine Work() override;
    const float seconds;
};

// Acts each time it is started.
class InstantTask : public ITask {
public:
    explicit InstantTask(Action<> action) : action(std::move(action)) {}
    bool IsFinished() const override { return isFinished; }
    void AsyncStart() override;

private:
    const Action<> action;
    bool isFinished = false;
};

// Plays an animator from one of its states until another has played to its end or, with `isCullingEndState`, has been
// entered. Then the animator is off.
class AnimationTask : public RoutineTask {
public:
    AnimationTask(Shared<IMainThread> mainThread, Ref<Animator> animator, std::string startState, std::string endState,
                  bool isCullingEndState = false, std::function<bool()> doSkip = {});
    void ForceQuit() override;

private:
    Routine Work() override;

    const Ref<Animator> animator;
    const std::string startState;
    const std::string endState;
    const bool isCullingEndState;
    const std::function<bool()> doSkip;  // asked each frame: jumps to the last state
};

// All at once.
class CompositeTask : public ITask {
public:
    explicit CompositeTask(std::vector<Shared<ITask>> tasks = {}) : tasks(std::move(tasks)) {}
    CompositeTask& Compose(Shared<ITask> task);  // before the start
    bool IsFinished() const override;
    void AsyncStart() override;

private:
    std::vector<Shared<ITask>> tasks;
    bool isStarted = false;
};

// One after another, also those that are added while it runs. Hurrying it hurries only the present one.
class SequentialTask : public RoutineTask {
public:
    explicit SequentialTask(Shared<IMainThread> mainThread) : RoutineTask(std::move(mainThread)) {}

    SequentialTask& Join(Shared<ITask> task);
    SequentialTask& Join(Routine routine);
    SequentialTask& JoinConditional(bool condition, Shared<ITask> trueTask, Shared<ITask> falseTask = {});
    SequentialTask& Invoke(Action<> action);
    SequentialTask& Wait(float seconds);
    SequentialTask& WaitUntil(std::function<bool()> condition, float timeout = INFINITY);
    void Clear() { workflow.clear(); }  // what hasn't begun

    Shared<ITask> GetNowPlayingTask() const { return nowPlaying; }
    void ForceQuit() override;

private:
    Routine Work() override;
    static Routine PlayAll(Shared<SequentialTask> sequence);

    std::deque<Shared<ITask>> workflow;
    Shared<ITask> nowPlaying;
};

}
