#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(ItemType, int, Gold = 1, Coin = 2, Ticket = 3, Chara = 4, Building = 5, Treasure = 6, CharaExp = 7,
     RecoverableTicket = 8, GameEventTicket = 9, CharaStackCountUpItem = 10, BubbleBoxTicket = 11, CameraFrame = 12,
     SupportItem = 13, Deco = 14, TreasureTicket = 15, EventItem = 16, EventPoint = 17, CharaPlusTicket = 18,
     Medal = 19, GachaCoupon = 20, PromotionLotteryTicket = 21, LimitedTermItem = 22, TreasureTransform = 23,
     SpecialParadeTicket = 24, CharaPresentTicket = 25, PaymentPoint = 26, GachaDrawCountCoupon = 27,
     GachaPassport = 28, BoxGachaTicket = 29, GiftBoxPassport = 30, BattlePassScore = 101, InstructionItem = 102)

struct Item : Model<Item> {
    ItemType Type{};
    int Amount = 0;
    std::string Attribute;
    std::string Name;
    std::string Description;
};

}
