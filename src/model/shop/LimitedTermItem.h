#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(LimitedTermItemType, int, ScoreAttack = 1)

struct LimitedTermItem : Model<LimitedTermItem> {
    int Id = 0;
    LimitedTermItemType Type{};
    std::string AttractionTopAssetName;
    std::string RewardAssetName;
    std::string DialogMessage;
    DateTime ExpiredAt;
    DateTime NextActiveAt;

    bool IsActiveNow() const;
};

}
