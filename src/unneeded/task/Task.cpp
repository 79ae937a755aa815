/*
 * Starts tasks and lets routines wait for them, asking once a frame whether they are finished.
 */
#include "unneeded/task/Task.h"

namespace Orbwell::Experimental {

static Routine UntilFinished(Shared<ITask> task) {
    while (!task->IsFinished()) co_await NextFrame();
}

Routine ITask::WaitForCompletion() {
    // Starts the task right here, even if the returned routine is run later.
    AsyncStart();
    return UntilFinished(shared_from_this());
}

RoutineHandle MonoMainThread::StartRoutine(Routine routine) {
    return owner ? owner->StartRoutine(std::move(routine)) : RoutineHandle();
}

void RoutineTask::AsyncStart() {
    if (std::exchange(isStarted, true)) return;
    mainThread->StartRoutine(Play(std::static_pointer_cast<RoutineTask>(shared_from_this())));
}

Routine RoutineTask::Play(Shared<RoutineTask> task) {
    // Marks the task finished also when Work ends by an exception.
    const Guard end([task] { task->isFinished = true; });
    co_await task->Work();
}

}
