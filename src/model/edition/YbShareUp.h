#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct YbShareUpRequest : Model<YbShareUpRequest> {
    std::int16_t Position = 0;  // what was shared
};

struct YbShareUpResponse : Model<YbShareUpResponse> {
    std::optional<std::string> Res;
};

// A share has gone out, and may be rewarded.
ENDPOINT(YbShareUpApi, YbShareUpRequest, YbShareUpResponse, Post, "/api/yb-share/up", authorize)

}
