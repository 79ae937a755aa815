/*
 * Reads the outcome of a play and answers what can be shown or done next. Each test checks first
 * that its optional part is there, so a missing one gives false; only CanRetry gives absence a
 * meaning of its own.
 */
#include "model/stage/AttractionResult.h"
#include "model/event/EventItemResult.h"
#include "model/treasure/ResultTreasure.h"

namespace Orbwell::Net {

SERIALIZER(AttractionResult, BaseScore, Coin, Treasure, ClearStarAmount, PrevClearStarAmount, EventItemResult,
           ScoreAttackResult, EventResult, EnableRetry, KoloTimeLine)

bool AttractionResult::IsOpenTreasure() const { return Treasure && !Treasure->OpenTreasures.empty(); }

bool AttractionResult::HasEventItems() const {
    return EventItemResult && !EventItemResult->CaptionAssetSuffix.empty() &&
           !EventItemResult->FrameAssetSuffix.empty() && !EventItemResult->Items.empty();
}

bool AttractionResult::IsEventEnd() const { return EventResult && (EventResult->IsExpire() || EventResult->IsEnd); }
bool AttractionResult::CanAquireReward() const { return EventResult && EventResult->CanAcquire; }

bool AttractionResult::CanRetry() const {
    // With an event, both the flag and a running event are needed. Without one, EnableRetry
    // matters only if there is a score attack result.
    if (EventResult) return EnableRetry && !IsEventEnd();
    return EnableRetry || !ScoreAttackResult;
}

}
