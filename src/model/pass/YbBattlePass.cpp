/*
 * Serializes the battle pass messages and derives progress and counts from the list response.
 * PassManage and the rewards of the levels are read directly, so the response must be filled
 * before these methods are called. MarkReceived writes into the same reward objects that
 * ReachedRewards reads, so the count falls after it.
 */
#include "model/pass/YbBattlePass.h"
#include <algorithm>
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"

namespace Orbwell::Net {

SERIALIZER(YbBattlePassListRequest)
SERIALIZER(YbBattlePassListResponse, PassManage, PassLevels, PassProducts, WeekMissions, WeekNum)
SERIALIZER(YbBattlePassReceiveRewardRequest, YbBattlePassLevelId)
SERIALIZER(YbBattlePassReceiveRewardResponse, ReceiveResult, YbBattlePassLevelId, User, UserUpdateResource)
SERIALIZER(YbBattlePassReceiveAllRewardRequest)
SERIALIZER(YbBattlePassReceiveAllRewardResponse, YbBattlePassLevelIds, User, UserUpdateResource)

std::optional<YbBattlePassListResponse::Progress> YbBattlePassListResponse::NextLevel() const {
    const int reached = PassManage->LevelNumUser;
    // At the last level there is nothing left to progress towards.
    if (reached >= int(PassLevels.size())) return {};
    // Scores are totals, so the reached level's score is the base. With levels at 100 and 250, a
    // player on level 1 with 180 has 80 of 150.
    const int start = reached > 0 ? PassLevels[std::size_t(reached - 1)].Score : 0;
    return Progress{PassManage->ScoreUser - start, PassLevels[std::size_t(std::max(reached, 0))].Score - start};
}

// Missions already received have another state and so drop out.
int YbBattlePassListResponse::AchievedMissions() const {
    int count = 0;
    for (const WeekMission& week : WeekMissions)
        count += int(std::ranges::count(week.Missions, MissionState::Achieved, &Mission::State));
    return count;
}

int YbBattlePassListResponse::ReachedRewards() const {
    int count = 0;
    for (const PassLevel& level : PassLevels) {
        // Relies on the levels ascending: the first one out of reach ends the count.
        if (level.Level > PassManage->LevelNumUser) break;
        // Adds 0, 1 or 2 for a level; the luxury reward isn't touched unless the pass is paid.
        count += !level.PassNormalLevel->IsReceived + (IsPaid() && !level.PassLuxuryLevel->IsReceived);
    }
    return count;
}

void YbBattlePassListResponse::MarkReceived(const List<int>& rewardIds) {
    const auto mark = [&](PassSimpleLevel& reward) {
        // Ids that match no reward are passed over, and a mark is never taken back.
        if (std::ranges::count(rewardIds, reward.Id)) reward.IsReceived = 1;
    };
    // The level is const, but the rewards behind its pointers can still be changed.
    for (const PassLevel& level : PassLevels) {
        mark(*level.PassNormalLevel);
        if (IsPaid()) mark(*level.PassLuxuryLevel);
    }
}

}
