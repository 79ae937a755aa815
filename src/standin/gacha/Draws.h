#pragma once
#include "net/Model.h"

namespace Orbwell {

namespace Net {
struct GachaCabinet;
}

// What the stand-in for the server remembers of the cabinets.
struct Draws : Net::Model<Draws> {
    Net::List<Net::GachaCabinet> Cabinets;
    int Count = 0;                // of all that were drawn
    bool IsFirstDone = false;     // to which a lesson leads
    bool IsDiscountUsed = false;  // today
    bool HasHadCoupon = false;    // today, from the season pass
    Net::DateTime NextDay;        // when all can be drawn from anew

    static Draws& I();
};

}
