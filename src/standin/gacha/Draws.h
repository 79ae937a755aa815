#pragma once
#include "net/Model.h"

namespace Orbwell {

namespace Net {
struct GachaCabinet;
struct UserGachaTicket;
}

// What the stand-in for the server remembers of the cabinets, and of what the player pays there with.
struct Draws : Net::Model<Draws> {
    Net::List<Net::GachaCabinet> Cabinets;
    Net::List<Net::UserGachaTicket> Tickets;
    int Count = 0;                  // of all that were drawn
    bool IsFirstDone = false;       // to which a lesson leads
    Net::DateTime DiscountDrawnAt;  // there is one a day
    Net::DateTime CouponGrantedAt;  // by the season pass, which does so each day

    static Draws& I();
};

}
