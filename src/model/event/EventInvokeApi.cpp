/*
 * Names the fields of an event's generic call and answer.
 */
#include "model/event/EventInvokeApi.h"

namespace Orbwell::Net {

SERIALIZER(EventInvokeRequest, EventId, IntParams, StringParams)
SERIALIZER(EventInvokeResponse, Badge, IntParams, StringParams)

}
