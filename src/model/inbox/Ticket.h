/*
 * Defines the kinds of mission, and a ticket request with its expiry.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

/* The numbers skip 2, so they can't serve as positions in a list. */
ENUM(MissionType, int, None = 0, Daily = 1, Special = 3, Event = 4, Advertisement = 5, EventSpecial = 6)

struct TicketRequest : Model<TicketRequest> {
    int Id = 0;
    DateTime ExpireAt;
};

}
