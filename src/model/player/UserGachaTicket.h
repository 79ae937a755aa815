#pragma once
#include "model/player/ILimitDateItem.h"
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(GachaTicketType, int, Premium = 0)

// Pays for a draw.
struct UserGachaTicket : Model<UserGachaTicket>, ILimitDateItem {
    std::uint64_t Id = 0;
    GachaTicketType Type{};

    std::uint64_t GetKey() const { return Id; }

    // Lists of tickets show it as a premium ticket.
    ItemType LimitItemType() const override { return ItemType::BubbleBoxTicket; }
    std::string GetExpireText() const override { return {}; }  // lists write their own
};

struct UserGachaCoupon : Model<UserGachaCoupon> {
    int GachaCouponId = 0;
    int DiscountValue = 0;
    int Amount = 0;
};

struct UserGachaDrawCountCoupon : Model<UserGachaDrawCountCoupon> {
    int GachaDrawCountCouponId = 0;
    int DrawCount = 0;
    int Amount = 0;
};

}
