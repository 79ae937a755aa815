#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(ItemType, int, Gold = 1, Coin = 2, Ticket = 3, Chara = 4, Building = 5, Treasure = 6, CharaExp = 7,
     RecoverableTicket = 8, GameEventTicket = 9, CharaStackCountUpItem = 10, BubbleBoxTicket = 11, CameraFrame = 12,
     SupportItem = 13, Deco = 14, TreasureTicket = 15, EventItem = 16, EventPoint = 17, CharaPlusTicket = 18,
     Medal = 19, GachaCoupon = 20, PromotionLotteryTicket = 21, LimitedTermItem = 22, TreasureTransform = 23,
     SpecialParadeTicket = 24, CharaPresentTicket = 25, PaymentPoint = 26, GachaDrawCountCoupon = 27,
     GachaPassport = 28, BoxGachaTicket = 29, GiftBoxPassport = 30, BattlePassScore = 101, InstructionItem = 102)

// What an icon of an item shows.
struct IItemIconData {
    ItemType Type{};
    int Amount = 0;
    std::string Attribute;
    std::string Name;

    bool GivesChara() const { return Type == ItemType::Chara || Type == ItemType::CharaStackCountUpItem; }
};

// Something that is given, sold or asked for. What its attribute says depends on the type: "id", "id,grade" and so on.
struct Item : Model<Item>, IItemIconData {
    std::string Description;

    int CharaId() const;  // 0 where there is none
    bool IsPossessionChara() const;

    // 0 for items of other types.
    int GetBuildingGrade() const { return Grade(ItemType::Building); }
    int GetDecoGrade() const { return Grade(ItemType::Deco); }
    bool IsBuildingGradeMax() const { return GetBuildingGrade() == 8; }

private:
    int Grade(ItemType type) const;
};

}
