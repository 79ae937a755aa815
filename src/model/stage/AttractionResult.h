/*
 * Carries the score, coins and stars of a play together with parts that may be null. The Has, Is
 * and Can methods test those pointers, so callers can ask them before they read a part.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct EventItemResult;
struct EventResult;
struct KoloTimeLine;
struct ResultTreasure;
struct ScoreAttackResult;

struct AttractionResult : Model<AttractionResult> {
    int BaseScore = 0;
    int Coin = 0;
    Shared<ResultTreasure> Treasure;
    int ClearStarAmount = 0;
    int PrevClearStarAmount = 0;
    // The Net:: is needed, as the member has the name of its type and hides it inside the struct.
    Shared<Net::EventItemResult> EventItemResult;
    Shared<Net::ScoreAttackResult> ScoreAttackResult;
    Shared<Net::EventResult> EventResult;
    bool EnableRetry = false;
    Shared<Net::KoloTimeLine> KoloTimeLine;

    bool IsOpenTreasure() const;
    bool HasEventResult() const { return bool(EventResult); }
    bool HasEventItems() const;
    bool IsEventEnd() const;
    bool CanAquireReward() const;
    bool CanRetry() const;  // a stage of the map always can

    // ---- Only other editions call these

    bool HasScoreAttackResult() const { return bool(ScoreAttackResult); }
};

}
