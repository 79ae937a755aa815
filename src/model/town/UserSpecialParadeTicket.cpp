/*
 * Ties two records to the fields that travel, and adds parade points.
 */
#include "model/town/UserSpecialParadeTicket.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"

namespace Orbwell::Net {

SERIALIZER(UserSpecialParadeTicket, Id, TicketId, ExpireAt)
SERIALIZER(UserParadePoint, Point, RequirePoint)

void UserParadePoint::AddPoint(int points) {
    Point += points;
    // With 3 points, adding 5 gives 8, cut to 6 if the player's record holds 6. Without that
    // record nothing is cut.
    if (const auto& own = Data().UserParadePoint) Point = std::min(Point, own->Point);
}

}
