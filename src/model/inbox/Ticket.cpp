/*
 * Names the two fields of a ticket request to the serializer.
 */
#include "model/inbox/Ticket.h"

namespace Orbwell::Net {

SERIALIZER(TicketRequest, Id, ExpireAt)

}
