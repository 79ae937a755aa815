#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct YbUserShare : Model<YbUserShare> {
    std::int16_t GiftType = 0;
    std::int16_t Times = 0;
    std::int16_t First = 0;
    std::int16_t Left = 0;
};

struct YbUserCharaReward : Model<YbUserCharaReward> {
    std::int16_t Status = 0;
    DateTime EndTime;
};

struct YbShareInitRequest : Model<YbShareInitRequest> {};

struct YbShareInitResponse : Model<YbShareInitResponse> {
    Shared<Net::YbUserShare> YbUserShare;
};

ENDPOINT(YbShareInitApi, YbShareInitRequest, YbShareInitResponse, Get, "/api/yb-share/init", authorize)

}
