#pragma once
#include "model/player/Item.h"
#include "model/player/UserChara.h"
#include "model/treasure/UserTreasure.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct OpenTreasure;
struct UserTreasure;

struct ResultTreasure : Model<ResultTreasure> {
    std::string HeaderAssetPath;
    std::optional<DateTime> EndAt;
    List<OpenTreasure> OpenTreasures;
    List<UserTreasure> GetTreasures;
    List<UserTreasure> DrawingTreasures;
};

struct OpenTreasure : Model<OpenTreasure> {
    std::uint64_t Id = 0;
    Net::TreasureType TreasureType{};
    Net::TreasureRarity TreasureRarity{};
    ItemType Type{};
    int Amount = 0;
    int CharaId = 0;
    bool IsNew = false;
    int PrevStackCount = 0;
    int CurrentStackCount = 0;
    int PrevSkillExp = 0;
    int CurrentSkillExp = 0;
    int PrevScore = 0;
    int CurrentScore = 0;
    CharaCrown PrevCharaCrown{};
    CharaCrown CurrentCharaCrown{};
    std::string ModelName;
};

}
