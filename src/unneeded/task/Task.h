#pragma once
#include "core/Game.h"

// Presentations in steps that take time: one after another, or several at once.
//
//     const auto show = std::make_shared<SequentialTask>(std::make_shared<MonoMainThread>(*this));
//     show->Join(std::make_shared<AnimationTask>(...)).Wait(0.3f).Invoke({this, &Result::ShowPoints});
//     co_await show->WaitForCompletion();
//
// Tasks are shared: a running one lives until it ends, whoever made it.
namespace Orbwell::Experimental {

class ITask : public std::enable_shared_from_this<ITask> {
public:
    virtual ~ITask() = default;
    virtual bool IsFinished() const = 0;
    virtual void AsyncStart() = 0;
    virtual void ForceQuit() {}  // hurries to the end, where a task can

    // Starts the task unless it runs.
    Routine WaitForCompletion();
};

// Where the routines of tasks play, and with what they end.
class IMainThread {
public:
    virtual ~IMainThread() = default;
    virtual RoutineHandle StartRoutine(Routine routine) = 0;
};

class MonoMainThread : public IMainThread {
public:
    explicit MonoMainThread(Behaviour& owner) : owner(owner) {}
    RoutineHandle StartRoutine(Routine routine) override;

private:
    const Ref<Behaviour> owner;
};

// The base of those that are one routine. It plays once. However it ends, the task is finished.
class RoutineTask : public ITask {
public:
    bool IsFinished() const override { return isFinished; }
    void AsyncStart() override;

protected:
    explicit RoutineTask(Shared<IMainThread> mainThread) : mainThread(std::move(mainThread)) {}
    virtual Routine Work() = 0;

    const Shared<IMainThread> mainThread;

private:
    static Routine Play(Shared<RoutineTask> task);

    bool isStarted = false;
    bool isFinished = false;
};

}
