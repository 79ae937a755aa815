#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct GameHeartbeatRequest : Model<GameHeartbeatRequest> {};
struct GameHeartbeatResponse : Model<GameHeartbeatResponse> {};

// Tells the server that the player is still there.
ENDPOINT(GameHeartbeatApi, GameHeartbeatRequest, GameHeartbeatResponse, Get, "/api/game/heartbeat", ignoreError)

}
