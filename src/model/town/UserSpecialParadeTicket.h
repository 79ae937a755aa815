#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct UserSpecialParadeTicket : Model<UserSpecialParadeTicket> {
    std::uint64_t Id = 0;
    int TicketId = 0;
    DateTime ExpireAt;
};

struct UserParadePoint : Model<UserParadePoint> {
    int Point = 0;
    int RequirePoint = 0;
};

}
