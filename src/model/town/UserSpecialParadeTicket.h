/*
 * Holds a parade ticket that can expire, and a point count that is measured against the points a
 * parade requires.
 */
#pragma once
#include "model/player/ILimitDateItem.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct UserSpecialParadeTicket : Model<UserSpecialParadeTicket>, ILimitDateItem {
    std::uint64_t Id = 0;
    int TicketId = 0;

    std::uint64_t GetKey() const { return Id; }
    ItemType LimitItemType() const override { return ItemType::SpecialParadeTicket; }
};

struct UserParadePoint : Model<UserParadePoint> {
    int Point = 0;
    int RequirePoint = 0;

    // Reaching the requirement exactly is enough.
    bool IsParadeReady() const { return Point >= RequirePoint; }
    // 30 of 40 points give 0.75 and 50 give 1.25, as nothing caps it here. A requirement of 0
    // gives 0 instead of a division by zero.
    float PointRate() const { return RequirePoint > 0 ? float(Point) / float(RequirePoint) : 0; }
    void AddPoint(int points);  // never beyond those that the player has
};

}
