#pragma once
#include "model/player/ILimitDateItem.h"
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(TreasureType, int, Chara = 1, Coin = 2, DefinedChara = 3, Ticket = 4, PickupChara = 5, TutorialChara = 99)

ENUM(TreasureRarity, int, Rarity1 = 1, Rarity2 = 2, Rarity3 = 3)

ENUM(UserTreasureStatus, int, NotProgress = 0, Accepted = 1, UserDelete = 2, GoldOpen = 3, GoldOpenAll = 4)

struct UserTreasure : Model<UserTreasure> {
    std::uint64_t Id = 0;
    TreasureType Type{};
    TreasureRarity Rarity{};
    std::string Attribute;
    int CharaId = 0;
    UserTreasureStatus Status{};
    DateTime ExpireDate;
    std::string ModelName;

    std::uint64_t GetKey() const { return Id; }
    bool IsExpire() const;  // odd, but so it is told: true while it is still good
};

bool IsCharaBubble(TreasureType type);  // those that cost gold to open

struct UserTreasureTicket : Model<UserTreasureTicket>, ILimitDateItem {
    std::uint64_t Id = 0;

    ItemType LimitItemType() const override { return ItemType::TreasureTicket; }
    bool IsExpire() const { return !HasExpired(); }  // as above
};

}
