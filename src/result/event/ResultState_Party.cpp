/*
 * Hands the step over to the owner's sequence, which is prepared, played to its end and, on exit,
 * told to unload its sounds.
 */
#include "result/event/ResultState_Party.h"
#include "events/party/result/PartyEventResultSequence.h"
#include "model/event/EventItemResult.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"

namespace Orbwell {

Routine ResultState_Party::Proc() {
    ShowPanel();
    // Without a party result the sequence is left untouched and the step ends at once.
    if (const auto party = Result().EventResult ? Result().EventResult->PartyEventResult : nullptr) {
        PartyEventResultSequence& sequence = *Owner().partyParam.Sequence;
        co_await sequence.Prepare(party, Owner());
        co_await sequence.PlayResultSequence();
    }
    Owner().OnClickOk();
}

void ResultState_Party::OnExit(IState* next) {
    ResultState::OnExit(next);
    if (const auto sequence = Owner().partyParam.Sequence) sequence->UnloadSes();
}

}
