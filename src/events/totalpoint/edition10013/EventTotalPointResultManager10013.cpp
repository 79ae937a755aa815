/*
 * Reads the adventure out of a play's result, stores the pieces that it has won, and answers the
 * yes-or-no questions of the graph. Result() is the gate to it: an adventure without StageInfo
 * counts as none, so whoever gets one may read StageInfo unchecked. Set-up ends early without it.
 * The answers are worked out from the result or the charge state at each call, and nothing is kept
 * here between them.
 */
#include "events/totalpoint/edition10013/EventTotalPointResultManager10013.h"
#include "events/framework/result/NextMember.h"
#include "events/jigsaw/JigsawSaveData.h"
#include "events/jigsaw/result/JigsawCharges.h"
#include "model/event/EventItemResult.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/stage/AttractionResult.h"

namespace Orbwell {

Shared<Net::AdventureEventResult> EventTotalPointResultManager10013::Result() const {
    const auto adventure = ResultData().EventResult ? ResultData().EventResult->AdventureEventResult : nullptr;
    return adventure && adventure->StageInfo ? adventure : nullptr;
}

Routine EventTotalPointResultManager10013::OnSetUp() {
    if (!Result()) return {};
    OfferNextMember(Owner(), Result()->NextCharaId);
    SaveJigsaw(*Result());
    return {};
}

// Leaves the save data alone when there is no first parameter to store under, no current progress,
// or no piece won.
void EventTotalPointResultManager10013::SaveJigsaw(const Net::AdventureEventResult& result) {
    if (result.IntParams.empty() || !result.StageInfo->CurrentStageProgress) return;
    const int points = result.StageInfo->CurrentStageProgress->CurrentValue;
    int picture = 0;
    std::vector<int> won;
    for (const Net::AdventureEventStageProgress& piece : result.StageProgresses) {
        // A piece is won once its MaxValue is reached: with 250 points, those that end at 100 and
        // 200 count and one at 300 doesn't. The size check must come before both parameters are
        // read below: the picture, then the piece.
        if (!piece.StageProgress || piece.IntParams.size() < 2 || piece.StageProgress->MaxValue > points) continue;
        if (won.empty()) picture = piece.IntParams[0];
        if (piece.IntParams[0] == picture) won.push_back(piece.IntParams[1]);
    }
    if (!won.empty()) JigsawSaveData::SaveJigsawIndex(result.IntParams[0], picture, won);
}

// ---- What its graph asks

Ref<JigsawPieceCharge> EventTotalPointResultManager10013::Charge() const { return GetTargetState<JigsawPieceCharge>(); }

bool EventTotalPointResultManager10013::IsLastPieceCharged() const {
    return Charge() && Charge()->IsLastPieceCharged();
}
bool EventTotalPointResultManager10013::IsChargeOver() const { return Charge() && Charge()->IsChargeOver(); }

bool EventTotalPointResultManager10013::IsEventComplete() const {
    const auto result = Result();
    if (!result || result->StageProgresses.empty() || !result->StageInfo->CurrentStageProgress) return true;
    // Looks up the stage by the points from before this play, so a play that only now enters the
    // last stage isn't complete yet. If no stage is found, the answer is no.
    const auto begun = result->GetStageProgress(result->StageInfo->CurrentStageProgress->PreviousValue);
    return begun && result->StageInfo->IsLast(begun->Stage);
}

bool EventTotalPointResultManager10013::IsEventEnd() const {
    return ResultData().EventResult && ResultData().EventResult->IsEnd;
}

bool EventTotalPointResultManager10013::IsEventCompleteBeforeChargePoint() const {
    return !Result() || Result()->StageInfo->IsLast(Result()->BeforeStage);
}
bool EventTotalPointResultManager10013::IsEventCompleteAfterChargePoint() const {
    return !Result() || Result()->StageInfo->IsLast(Result()->StageInfo->CurrentStage);
}

}
