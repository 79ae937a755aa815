#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(StandbyBonusTargetType, int, MyPomm = 1, AllMember = 2)

// What a character may bring who is expected at a stage. The stage's parameters fill its texts.
struct StandbyBonus : Model<StandbyBonus> {
    int Id = 0;
    std::string BonusTextFormat;
    std::int16_t TargetType = 0;
    std::string AssetSuffix;
    std::string TeamBonusEffectTextFormat;

    int GetKey() const { return Id; }
};

struct StandbyBonusParam : Model<StandbyBonusParam> {
    int Id = 0;
    List<std::string> Params;
};

struct StandbyChara : Model<StandbyChara> {
    int CharaId = 0;
    List<StandbyBonusParam> StandyBonusParams;
};

}
