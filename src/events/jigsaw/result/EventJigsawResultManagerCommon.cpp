/*
 * Answers the questions by which the result graph of a jigsaw chooses its next state, and carries
 * data from the result into a retry. The answers come from the event result and from the charge
 * state, which moves on piece by piece; either can be missing, and most questions have a set
 * answer for that. Prepare and OnSetUp pass on the next assistants and the next member.
 */
#include "events/jigsaw/result/EventJigsawResultManagerCommon.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "events/framework/result/NextMember.h"
#include "events/jigsaw/result/JigsawCharges.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/EventItemResult.h"
#include "model/event/GameEvent.h"
#include "model/event/jigsaw/JigsawEventResult.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "model/event/team/UserEventTeam.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"
#include "ui/treasure/DizuDadDialog.h"

namespace Orbwell {

Shared<Net::JigsawEventResult> EventJigsawResultManagerCommon::Result() const {
    return ResultData().EventResult ? ResultData().EventResult->JigsawEventResult : nullptr;
}

// ---- What a retry begins with

void EventJigsawResultManagerCommon::Prepare() {
    const auto host = SceneInGame::Current();
    const auto stage = host ? host->ParamAs<InGameParam>() : nullptr;
    // Written into the running stage's own parameters; without a scene, a stage or event
    // parameters it is left out.
    if (Result() && stage && stage->eventParam) stage->eventParam->jigsawSupportUsers = Result()->NextAssistantUsers;
}

Routine EventJigsawResultManagerCommon::OnSetUp() {
    if (Result()) OfferNextMember(Owner(), Result()->NextCharaId);
    return {};
}

// ---- What its graph asks

bool EventJigsawResultManagerCommon::HasProgresses() const { return Result() && !Result()->StageProgresses.empty(); }
bool EventJigsawResultManagerCommon::IsLastPieceCharged() const { return Charge() && Charge()->IsLastPieceCharged(); }
bool EventJigsawResultManagerCommon::IsChargeOver() const { return Charge() && Charge()->IsChargeOver(); }
bool EventJigsawResultManagerCommon::IsEventComplete() const {
    // No progress at all counts as complete. Otherwise it is up to the charge, which must have a
    // target piece.
    return !HasProgresses() || (Charge() && Charge()->HasTargetPiece());
}
bool EventJigsawResultManagerCommon::IsEventEnd() const { return ResultData().EventResult->IsEnd; }

bool EventJigsawResultManagerCommon::IsEventCompleteBeforeChargePoint() const {
    if (HasProgresses()) return false;
    // Without a result or a status the answer is yes, so the graph doesn't head for a charge that
    // has nothing to fill.
    return !Result() || !Result()->UserJigsawEventStatus || Result()->UserJigsawEventStatus->IsComplete;
}

bool EventJigsawResultManagerCommon::IsEventCompleteAfterChargePoint() const {
    if (!HasProgresses() || !Result()->UserJigsawEventStatus) return false;
    const auto& progresses = Result()->StageProgresses;
    // True if the player's stage is still the last one that got points. If that was stage 9 and he
    // now stands at 9, nothing came after it; at 10 he has moved on.
    return progresses[progresses.size() - 1].Stage == Result()->UserJigsawEventStatus->Stage;
}

bool EventJigsawResultManagerCommon::HasAssistantUsers() const { return Result() && !Result()->Friends.empty(); }

}
