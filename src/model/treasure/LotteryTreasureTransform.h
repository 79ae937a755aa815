/*
 * Describes a change of look and message for treasures, with the scenes it is for and the time in
 * which it holds.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

/* The scenes are single bits, and Any is all of them together: 1 + 2 + 4 = 7. */
ENUM(LotteryTreasureTransformScene, int, Any = 7, ScoreAttack = 1, Attraction = 2, Event = 4)

struct LotteryTreasureTransform : Model<LotteryTreasureTransform> {
    int Id = 0;
    LotteryTreasureTransformScene Scene{};
    std::string AttractionTopAssetName;
    std::string RewardAssetName;
    std::string DialogMessage;
    DateTime ExpiredAt;
    DateTime NextActiveAt;

    bool HasActivated() const;
    bool HasExpired() const;
    /* Both ends are left out: from 10:00 to 12:00 it is false at exactly 10:00 and at exactly
       12:00. */
    bool IsActiveNow() const { return HasActivated() && !HasExpired(); }
};

}
