#include "core/time/RoutineManager.h"

namespace Orbwell {

// Plays the routines that belong to nobody. It survives every scene.
class RoutineWorker : public Behaviour {
    REFLECT(RoutineWorker, Behaviour)
};

// A routine of a method ends with the method's object, whoever plays it.
class BehaviourEventHook : public Behaviour {
public:
    Routine Play(Routine routine) { co_await std::move(routine); }

    REFLECT(BehaviourEventHook, Behaviour)
};

namespace RoutineManager {

static RoutineWorker& Worker() {
    GameObject& kept = World::I().Kept();
    if (const auto worker = kept.FindComponent<RoutineWorker>()) return *worker;
    return kept.AddChild("RoutineWorker").AddComponent<RoutineWorker>();
}

RoutineHandle Start(Routine routine) { return Worker().StartRoutine(std::move(routine)); }

RoutineHandle Start(Routine routine, GameObject& bindTo) {
    const auto present = bindTo.GetComponent<BehaviourEventHook>();
    BehaviourEventHook& hook = present ? *present : bindTo.AddComponent<BehaviourEventHook>();
    return Start(hook.Play(std::move(routine)));
}

}

}
