#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;
struct User;

// A day of the egg, with what it asks for and what it brings.
struct YbUserEgg : Model<YbUserEgg> {
    std::int16_t Day = 0;
    Shared<Item> Reward;
    std::int16_t Status = 0;  // 1 while it may be received, 2 afterwards
    std::optional<std::string> PresentText;
    int ProgressBarTarget = 0;
    int ProgressBarCurrent = 0;
    std::optional<std::string> ProgressBarPssresentText;

    bool IsDone() const { return ProgressBarCurrent >= ProgressBarTarget; }
    bool IsReceived() const { return Status == 2; }
};

struct YbEggEnterRequest : Model<YbEggEnterRequest> {};

struct YbEggEnterResponse : Model<YbEggEnterResponse> {
    int CharaId = 0;       // whom the egg shows
    std::int16_t Day = 0;  // today
    List<YbUserEgg> RewardDatas;
};

struct YbEggReceiveRequest : Model<YbEggReceiveRequest> {
    std::int16_t DayId = 0;
};

struct YbEggReceiveResponse : Model<YbEggReceiveResponse> {
    Shared<Net::User> User;
    List<ResultRewardChara> ResultCharas;
    std::int16_t Reddot = 0;
};

ENDPOINT(YbEggEnterApi, YbEggEnterRequest, YbEggEnterResponse, Get, "/api/yb-egg/enter", authorize)
ENDPOINT(YbEggReceiveApi, YbEggReceiveRequest, YbEggReceiveResponse, Post, "/api/yb-egg/receive", authorize)

}
