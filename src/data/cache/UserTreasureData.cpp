/*
 * Counts the treasures in this table, either those that can still be opened or those of one type
 * and rarity.
 */
#include "data/cache/UserTreasureData.h"
#include "data/GlobalDataManager.h"

namespace Orbwell {

using Net::TreasureRarity;
using Net::TreasureType;
using Net::UserTreasure;

int UserTreasureData::GetAvailableCount() const {
    const DateTime now = GlobalDataManager::I()->Now();
    const auto count = std::count_if(begin(), end(), [&](const UserTreasure& treasure) {
        return treasure.Status == Net::UserTreasureStatus::NotProgress && treasure.ExpireDate > now;
    });
    // The cap keeps TreasureEmptyCount from falling below 0 when more treasures can be opened than
    // the shelf holds.
    return std::min(int(count), Constant::MAX_TREASURE_BUBBLE_COUNT);
}

int UserTreasureData::NormalCount() const { return CountOf(TreasureType::Chara, TreasureRarity::Rarity1); }
int UserTreasureData::RainbowCount() const { return CountOf(TreasureType::Chara, TreasureRarity::Rarity2); }

// Without a rarity the type alone decides. Unlike GetAvailableCount, this looks at neither status
// nor expiry.
int UserTreasureData::CountOf(TreasureType type, std::optional<TreasureRarity> rarity) const {
    return int(std::count_if(begin(), end(), [&](const UserTreasure& treasure) {
        return treasure.Type == type && (!rarity || treasure.Rarity == rarity);
    }));
}

}
