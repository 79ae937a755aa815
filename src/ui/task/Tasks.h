#pragma once
#include <deque>
#include "ui/task/Task.h"

namespace Engine {
class Animator;
}

namespace Orbwell::Experimental {

class SingleTask : public RoutineTask {
public:
    SingleTask(std::shared_ptr<IMainThread> mainThread, Routine routine)
        : RoutineTask(std::move(mainThread)), routine(std::move(routine)) {}

private:
    Routine Work() override { return std::move(routine); }
    Routine routine;
};

std::shared_ptr<ITask> AsTask(Routine routine, std::shared_ptr<IMainThread> mainThread);

class WaitTask : public RoutineTask {
public:
    WaitTask(std::shared_ptr<IMainThread> mainThread, float seconds)
        : RoutineTask(std::move(mainThread)), seconds(seconds) {}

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
    AnimationTask(std::shared_ptr<IMainThread> mainThread, Ref<Animator> animator, std::string startState,
                  std::string endState, bool isCullingEndState = false, std::function<bool()> doSkip = {});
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
    explicit CompositeTask(std::vector<std::shared_ptr<ITask>> tasks = {}) : tasks(std::move(tasks)) {}
    CompositeTask& Compose(std::shared_ptr<ITask> task);  // before the start
    bool IsFinished() const override;
    void AsyncStart() override;

private:
    std::vector<std::shared_ptr<ITask>> tasks;
    bool isStarted = false;
};

// One after another, also those that are added while it runs. Hurrying it hurries only the present one.
class SequentialTask : public RoutineTask {
public:
    explicit SequentialTask(std::shared_ptr<IMainThread> mainThread) : RoutineTask(std::move(mainThread)) {}

    SequentialTask& Join(std::shared_ptr<ITask> task);
    SequentialTask& Join(Routine routine);
    SequentialTask& JoinConditional(bool condition, std::shared_ptr<ITask> trueTask,
                                    std::shared_ptr<ITask> falseTask = {});
    SequentialTask& Invoke(Action<> action);
    SequentialTask& Wait(float seconds);
    SequentialTask& WaitUntil(std::function<bool()> condition, float timeout = INFINITY);
    void Clear() { workflow.clear(); }  // what hasn't begun

    std::shared_ptr<ITask> GetNowPlayingTask() const { return nowPlaying; }
    void ForceQuit() override;

private:
    Routine Work() override;
    static Routine PlayAll(std::shared_ptr<SequentialTask> sequence);

    std::deque<std::shared_ptr<ITask>> workflow;
    std::shared_ptr<ITask> nowPlaying;
};

}
