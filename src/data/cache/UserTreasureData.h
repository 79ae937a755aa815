#pragma once
#include "core/Constant.h"
#include "data/ServerDataModel.h"
#include "model/treasure/UserTreasure.h"

namespace Orbwell {

// The treasure bubbles on the player's shelf.
class UserTreasureData : public ServerDataModel<Net::UserTreasure, std::uint64_t> {
public:
    int GetAvailableCount() const;  // of those that can be opened
    int TreasureEmptyCount() const { return Constant::MAX_TREASURE_BUBBLE_COUNT - GetAvailableCount(); }
    bool HasMaxTreasure() const { return TreasureEmptyCount() == 0; }

    // ---- By what is inside

    int NormalCount() const;
    int RainbowCount() const;

    // ---- Only other editions call these

    int DefinedCount() const { return CountOf(Net::TreasureType::DefinedChara); }
    int TutorialCount() const { return CountOf(Net::TreasureType::TutorialChara); }
    int CoinCount() const { return CountOf(Net::TreasureType::Coin); }

private:
    int CountOf(Net::TreasureType type, std::optional<Net::TreasureRarity> rarity = {}) const;
};

}
