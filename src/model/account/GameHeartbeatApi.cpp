/*
 * Registers the heartbeat request and its answer, neither of which has fields.
 */
#include "model/account/GameHeartbeatApi.h"

namespace Orbwell::Net {

SERIALIZER(GameHeartbeatRequest)
SERIALIZER(GameHeartbeatResponse)

}
