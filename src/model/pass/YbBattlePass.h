#pragma once
#include "model/mission/Mission.h"
#include "model/pass/SeasonPass.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct User;
struct UserUpdateResource;

struct YbBattlePassListRequest : Model<YbBattlePassListRequest> {};

// The whole season, and how far the player has come. The screens change it in place.
struct YbBattlePassListResponse : Model<YbBattlePassListResponse> {
    Shared<Net::PassManage> PassManage;
    List<PassLevel> PassLevels;
    List<PassProduct> PassProducts;
    List<WeekMission> WeekMissions;
    int WeekNum = 0;

    bool IsPaid() const { return PassManage->PassRank != 1; }

    // Towards the next level. Null, where all are reached.
    struct Progress {
        int score = 0;
        int needed = 0;
    };
    std::optional<Progress> NextLevel() const;

    // What waits to be received.
    int AchievedMissions() const;
    int ReachedRewards() const;

    // Those of the luxury track only for whoever has bought it.
    void MarkReceived(const List<int>& rewardIds);
};

struct YbBattlePassReceiveRewardRequest : Model<YbBattlePassReceiveRewardRequest> {
    int YbBattlePassLevelId = 0;  // of a PassSimpleLevel
};

struct YbBattlePassReceiveRewardResponse : Model<YbBattlePassReceiveRewardResponse> {
    bool ReceiveResult = false;
    int YbBattlePassLevelId = 0;
    Shared<Net::User> User;
    Shared<Net::UserUpdateResource> UserUpdateResource;
};

struct YbBattlePassReceiveAllRewardRequest : Model<YbBattlePassReceiveAllRewardRequest> {};

struct YbBattlePassReceiveAllRewardResponse : Model<YbBattlePassReceiveAllRewardResponse> {
    List<int> YbBattlePassLevelIds;
    Shared<Net::User> User;
    Shared<Net::UserUpdateResource> UserUpdateResource;
};

ENDPOINT(YbBattlePassListApi, YbBattlePassListRequest, YbBattlePassListResponse, Get, "/api/yb-battle-pass/list",
         authorize)
ENDPOINT(YbBattlePassReceiveRewardApi, YbBattlePassReceiveRewardRequest, YbBattlePassReceiveRewardResponse, Get,
         "/api/yb-battle-pass/receive-reward", authorize, isDeed)
ENDPOINT(YbBattlePassReceiveAllRewardApi, YbBattlePassReceiveAllRewardRequest, YbBattlePassReceiveAllRewardResponse,
         Get, "/api/yb-battle-pass/receive-all-reward", authorize, isDeed)

}
