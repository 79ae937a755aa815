/*
 * Carries the outcome for treasures after a result, in separate lists for the opened ones and for
 * those still kept as UserTreasure.
 */
#pragma once
#include "model/player/IGetCharaData.h"
#include "model/player/Item.h"
#include "model/treasure/UserTreasure.h"
#include "net/Model.h"

namespace Orbwell::Net {

// ResultTreasure names this type before its definition below. A List can be declared with it
// because it holds records by pointer.
struct OpenTreasure;
struct UserTreasure;

struct ResultTreasure : Model<ResultTreasure> {
    std::string HeaderAssetPath;
    std::optional<DateTime> EndAt;
    List<OpenTreasure> OpenTreasures;
    List<UserTreasure> GetTreasures;
    List<UserTreasure> DrawingTreasures;
};

// What was in a treasure: some of an item, or a pomm.
struct OpenTreasure : Model<OpenTreasure>, IGetCharaData {
    std::uint64_t Id = 0;
    // The field has the same name as its type, so the type needs Net:: in front.
    Net::TreasureType TreasureType{};
    Net::TreasureRarity TreasureRarity{};
    ItemType Type{};
    int Amount = 0;
    std::string ModelName;
};

}
