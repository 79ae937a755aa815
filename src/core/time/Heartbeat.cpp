/*
 * Sends a request to the server at a fixed interval, from a routine that has no end of its own.
 */
#include "core/time/Heartbeat.h"
#include "model/account/GameHeartbeatApi.h"
#include "net/NetworkManager.h"

namespace Orbwell {

constexpr float SendIntervalSeconds = 240;

Routine Heartbeat::Send() {
    Net::GameHeartbeatApi heartbeatApi;
    while (true) {
        // The wait comes first, so nothing is sent in the first 240 seconds.
        co_await RealSeconds(SendIntervalSeconds);
        Net::NetworkManager::I()->Request(heartbeatApi);
    }
}

}
