#include "model/town/UserSpecialParadeTicket.h"

namespace Orbwell::Net {

SERIALIZER(UserSpecialParadeTicket, Id, TicketId, ExpireAt)
SERIALIZER(UserParadePoint, Point, RequirePoint)

}
