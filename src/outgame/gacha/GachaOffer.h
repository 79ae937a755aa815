#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct Gacha;
struct GachaCabinet;
}

// What the player asks a cabinet for.
struct GachaOrder {
    Shared<Net::GachaCabinet> cabinet;
    Shared<Net::Gacha> gacha;
    bool useTicket = false;
    bool isDiscount = false;
};

// What the keys of a cabinet say to a player with so much in his pockets.
struct GachaOffer {
    struct Key {
        Shared<Net::Gacha> gacha;  // none: the key isn't there
        std::string price;         // red where he has less
        std::string priceBefore;   // while it is cheaper
        std::string leaveTimes;    // how often he may still
    };
    Key once, onceTicket, multi, discountOnce;

    std::string balloon;          // over the draw of several pomms
    std::string coupons;          // a line for each kind
    std::string discount;         // why that one is cheaper
    bool isDiscountLeft = false;  // today

    // A tutorial gives the single draw for free.
    static GachaOffer Of(const Net::GachaCabinet& cabinet, int ticketCount, bool isFreeLottery);
};

}
