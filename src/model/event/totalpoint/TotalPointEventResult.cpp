/*
 * Works out where points lie on the row of rewards after a play, and what the player had and has
 * of it. GetRewardIndex is the base: the points of the neighbouring rewards come from its count.
 * It needs Rewards sorted by Point, since it stops at the first one ahead.
 */
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell::Net {

SERIALIZER(TotalPointEventResult, Point, PreviousPoint, NextPoint, AcquirePoint, ChallengeMissionProgressValues,
           Rewards, ResultRewards, ChanceTime, BackgroundAssetChanged, AcquiredPoints, UserEventItems, ChallengeMission,
           ChallengeClearMission, TeamPoints, TeamBonus, NextRewardId, NextCharaId, EventChallenge, EventSubChallenges,
           IntParams, StringParams)

int TotalPointEventResult::GetRewardIndex(int targetPoint, bool isIncludeRewardType) const {
    // With places at 100, 200 and 300, 200 points give 2. If the one at 200 is of another type
    // than Point and isIncludeRewardType is set, they give 1.
    int index = 0;
    for (const TotalPointEventReward& reward : Rewards) {
        const bool isRightThere = reward.Point == targetPoint && reward.RewardType != TotalPointEventRewardType::Point;
        if (reward.Point > targetPoint || (isIncludeRewardType && isRightThere)) break;
        ++index;
    }
    return index;
}

int TotalPointEventResult::GetPrevPoint(int targetPoint) const {
    // The count is also the index of the next reward, so the one before it is the last one behind:
    // 250 points give 2, and Rewards[1] is at 200.
    const int next = GetRewardIndex(targetPoint, false);
    return next == 0 ? 0 : Rewards[std::size_t(next) - 1].Point;
}

int TotalPointEventResult::GetNextPoint(int targetPoint) const {
    // Past the end the index is cut to the last reward: 350 points count 3, which becomes 2, so
    // the answer is 300.
    return Rewards[std::min(std::size_t(GetRewardIndex(targetPoint, false)), Rewards.size() - 1)].Point;
}

int TotalPointEventResult::GetPrevNextRewardIndex() const {
    // Counts the acquired rewards at the front and steps back by those that the play brought: 5
    // acquired, 2 of them new, give 3.
    int next = 0;
    while (std::size_t(next) < Rewards.size() && Rewards[std::size_t(next)].IsAcquired) ++next;
    const int before = next - int(ResultRewards.size());
    return std::size_t(next) == Rewards.size() || before < 1 ? 0 : before;
}

int TotalPointEventResult::GetSpecialMissionClearCount() const {
    return int(std::ranges::count_if(Rewards, [](const TotalPointEventReward& reward) {
        // Narrower than TotalPointEventReward::IsMission: an AggregateChallenge isn't counted.
        return reward.RewardType == TotalPointEventRewardType::Challenge && reward.IsAcquired;
    }));
}

List<TotalPointEventSubChallenge> TotalPointEventResult::GetProgressSubChallenges() const {
    List<TotalPointEventSubChallenge> open;
    // The value before the play decides, so a challenge that this play completed is still in the
    // list.
    for (const auto& challenge : SharesOf(EventSubChallenges))
        if (challenge->MissionProgressValue->PreviousValue != challenge->MissionProgressValue->MaxValue)
            open.Add(challenge);
    return open;
}

}
