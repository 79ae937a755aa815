/*
 * Sends steps of the player to the server's log, several in one request if need be.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

// A step of the player, and what he did there.
struct YbClientData : Model<YbClientData> {
    int Id = 0;
    // Parameters that a step doesn't use stay 0.
    std::int64_t Param1 = 0;
    std::int64_t Param2 = 0;
    std::int64_t Param3 = 0;
    std::int64_t Param4 = 0;
};

struct YbClientDataLogLogRequest : Model<YbClientDataLogLogRequest> {
    List<YbClientData> Data;
};

struct YbClientDataLogLogResponse : Model<YbClientDataLogLogResponse> {
    // Optional, so a missing result differs from an empty one.
    std::optional<std::string> Res;
};

ENDPOINT(YbClientDataLogLogApi, YbClientDataLogLogRequest, YbClientDataLogLogResponse, Post,
         "/api/yb-client-data-log/log", authorize)

}
