#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(GachaTicketType, int, Premium = 0)

struct UserGachaTicket : Model<UserGachaTicket> {
    std::uint64_t Id = 0;
    GachaTicketType Type{};
    DateTime ExpireAt;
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
