/*
 * Declares the state for a party event's result, with a Param through which the owner holds the
 * sequence that the state plays.
 */
#pragma once
#include "result/ResultState.h"

namespace Orbwell {

class PartyEventResultSequence;

class ResultState_Party : public ResultState {
public:
    struct Param {
        Ref<PartyEventResultSequence> Sequence;

        FIELDS(Sequence)
    };

    explicit ResultState_Party(UIResultControl& owner) : ResultState(owner, ResultStateId::PartyEvent) {}
    void OnExit(IState* next) override;

private:
    Routine Proc() override;
};

}
