#pragma once
#include "core/util/StateContext.h"

namespace Orbwell {

// The states of a top, by the members of its own enumeration.
class EventTopStateMachine : public StateContext {
public:
    void Add(Shared<IState> state) { states[state->GetStateID()] = std::move(state); }
    const Shared<IState>& Get(int id) const { return states.at(id); }

    template<class Id>
    void GoTo(Id id) {
        SetState(Get(int(id)));
    }
    template<class Id>
    bool Is(Id id) const {
        return IsState(int(id));
    }

private:
    std::map<int, Shared<IState>> states;
};

// One of them: a routine that tells what happens, and at its end what comes next. A state that names none stays, until
// the top goes to another one. Whatever it has begun ends with it, and with the top.
template<class Top>
class EventTopState : public Referable, public ObjectStateBase<Top> {
public:
    template<class Id>
    EventTopState(Top& owner, Id id) : ObjectStateBase<Top>(owner), id(int(id)) {}

    int GetStateID() const final { return id; }
    void OnEnter(IState* previous) final {
        next.reset();
        playing = this->Owner().StartRoutine(Play(previous ? previous->GetStateID() : -1));
    }
    Shared<IState> Update() final {
        return next ? this->Owner().States().Get(*next) : Shared<IState>(this->shared_from_this());
    }
    void OnExit(IState*) final { playing.Stop(); }

protected:
    virtual Routine Play(int previous) = 0;  // -1: the top opens with this one

    template<class Id>
    void GoOnTo(Id state) {
        next = int(state);
    }

private:
    const int id;
    std::optional<int> next;
    RoutineHandle playing;
};

}
