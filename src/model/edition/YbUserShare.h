/*
 * Holds the player's share state and a chara reward that becomes due at a set time, with the calls
 * that fetch the one and receive the other. The reward moves from counting to receivable as the
 * clock passes EndTime, without a new answer from the server.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;
struct UserUpdateResource;

struct YbUserShare : Model<YbUserShare> {
    std::int16_t GiftType = 0;
    std::int16_t Times = 0;
    std::int16_t First = 0;
    std::int16_t Left = 0;
};

struct YbUserCharaReward : Model<YbUserCharaReward> {
    // With a value other than 1, IsCounting and CanReceive are both false.
    std::int16_t Status = 0;  // 1 while something waits
    DateTime EndTime;

    // By the clock of the device.
    bool IsCounting() const { return Status == 1 && !CanReceive(); }
    // True from EndTime itself on, because a remainder of zero counts as over.
    bool CanReceive() const;
    std::string LastTimeStr() const;  // how long it still takes
};

struct YbUserCharaRewardReceiveRequest : Model<YbUserCharaRewardReceiveRequest> {};

struct YbUserCharaRewardReceiveResponse : Model<YbUserCharaRewardReceiveResponse> {
    List<Item> TreasuresReward;
    List<ResultRewardChara> ResultCharas;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    std::string DialogMessage;  // instead of showing the rewards
};

struct YbShareInitRequest : Model<YbShareInitRequest> {};

struct YbShareInitResponse : Model<YbShareInitResponse> {
    // Net:: is needed because the member bears the name of its own type.
    Shared<Net::YbUserShare> YbUserShare;
};

ENDPOINT(YbShareInitApi, YbShareInitRequest, YbShareInitResponse, Get, "/api/yb-share/init", authorize)
ENDPOINT(YbUserCharaRewardReceiveApi, YbUserCharaRewardReceiveRequest, YbUserCharaRewardReceiveResponse, Post,
         "/api/yb-user-chara-reward/receive", authorize)

}
