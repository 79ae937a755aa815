#pragma once
#include "engine/base/Text.h"
#include "model/treasure/UserTreasure.h"

namespace Orbwell {

// Which treasure bubble an item brings. The first field of its attribute says nothing about that.
struct ItemTreasure {
    explicit ItemTreasure(const std::string& attribute) {
        const std::vector<std::string> fields = Split(attribute + ",,,,");
        const auto number = [&](std::size_t i) { return ReadNumber<int>(fields[i]).value_or(0); };
        type = Net::TreasureType(number(1));
        rarity = Net::TreasureRarity(number(2));
        charaId = number(3);
        modelName = fields[4];
    }

    Net::TreasureType type;
    Net::TreasureRarity rarity;
    int charaId;
    std::string modelName;
};

}
