/*
 * Answers how far the player has come on an event's whole way of rewards, or on the part that
 * belongs to one stage. Both checks for completeness go through HasLast, which relies on the order
 * of the list.
 */
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell::Net {

SERIALIZER(TotalPointEventTop, CurrentStageId, UserPointEventStatus, Rewards, NextReward, NextRewardProgressValues,
           ChallengeMission, ChallengeClearMission, EnableResetChallengeMission, PrevEventChallenge,
           PrevEventSubChallenges, PrevClearedCharaId, EventChallenge, EventSubChallenges, NextEventChallenge,
           EventParam)
SERIALIZER(TotalPointEventParam, ShopId, ResetCoinAmount, CharaIntervalInfo, DirectionCharaIds, LockedCharaIds)

static bool HasLast(const List<TotalPointEventReward>& rewards) {
    // Looks at the last entry alone, not at those before it. An empty list counts as complete, and
    // so does a stage without rewards.
    return rewards.empty() || rewards[rewards.size() - 1].IsAcquired;
}

bool TotalPointEventTop::isCompleteReward() const { return HasLast(Rewards); }

int TotalPointEventTop::GetRewardIndex(int targetPoint) const {
    // A reward right at targetPoint is behind: with 100, 200 and 300, 200 points give 2. Beyond
    // the last one the result is the size of the list, so check it before using it as an index.
    int index = 0;
    while (std::size_t(index) < Rewards.size() && Rewards[std::size_t(index)].Point <= targetPoint) ++index;
    return index;
}

List<TotalPointEventReward> TotalPointEventTop::GetStageReward(const TotalPointEventStage& stage) const {
    // Compares StageId, not the stage's Id, and keeps the order of Rewards, on which HasLast
    // depends.
    List<TotalPointEventReward> rewards;
    for (const auto& reward : SharesOf(Rewards))
        if (reward->StageId == stage.StageId) rewards.Add(reward);
    return rewards;
}

bool TotalPointEventTop::IsCompleteStageReward(const TotalPointEventStage& stage) const {
    return HasLast(GetStageReward(stage));
}

}
