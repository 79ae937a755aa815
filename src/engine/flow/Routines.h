#pragma once
#include <memory>
#include <vector>
#include "engine/flow/Routine.h"

namespace Engine {

class Behaviour;

// A started routine with all that it awaits, down to the innermost one, which is where it stands.
class RoutineRun final : public Referable {
public:
    RoutineRun(Behaviour& owner, Routine routine);

    const Ref<Behaviour> owner;

    void Play();
    void Stop();
    bool IsDue(Wait::Asked asked);
    bool IsOver() const { return IsDestroyed(); }

    // Ends what belongs to destroyed objects. Whoever awaits that goes on without it.
    void DropOrphans();

private:
    friend class Routine;
    friend class Wait;
    void End();

    Routine outermost;  // owns the others: each lives in the one that awaits it
    Routine::promise_type* innermost;
    Wait* wait = nullptr;
    std::uint64_t waitsSince = 0;
    bool isPlaying = false;
    bool isStopped = false;
};

class Routines {
public:
    void Start(Behaviour& owner, Routine routine, RoutineHandle& handle);
    void StopAllOf(const Behaviour& owner);

    // Plays on whatever has waited long enough.
    void Play(Wait::Asked asked);
    void DropOrphans();

private:
    RoutineRun* FindWaiterOfEnded() const;

    std::vector<std::unique_ptr<RoutineRun>> runs;
};

}
