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
    std::shared_ptr<ResultTreasure> Treasure;
    int ClearStarAmount = 0;
    int PrevClearStarAmount = 0;
    std::shared_ptr<Net::EventItemResult> EventItemResult;
    std::shared_ptr<Net::ScoreAttackResult> ScoreAttackResult;
    std::shared_ptr<Net::EventResult> EventResult;
    bool EnableRetry = false;
    std::shared_ptr<Net::KoloTimeLine> KoloTimeLine;

    bool IsOpenTreasure() const;
    bool HasEventResult() const { return bool(EventResult); }
    bool HasScoreAttackResult() const { return bool(ScoreAttackResult); }
    bool HasEventItems() const;
    bool IsEventEnd() const;
    bool CanAquireReward() const;
    bool CanRetry() const;  // a stage of the map always can
};

}
