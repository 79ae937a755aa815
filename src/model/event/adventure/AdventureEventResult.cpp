/*
 * Works out the points won in an adventure event and where a number of points stands between
 * rewards and stages. The two gauge methods build on each other: one finds the next reward, the
 * other takes the bounds from it. Both read StageInfo without a check, so it has to be there, and
 * they rely on rewards sorted by rising points.
 */
#include "model/event/adventure/AdventureEventResult.h"
#include "core/util/Collections.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell::Net {

SERIALIZER(AdventureEventResult, StageInfo, AcquiredPointInfoList, AcquiredRewards, StageProgresses, BeforeStage,
           NextCharaId, UserEventItems, IsBeforeSpecial, IsCurrentSpecial, Behaviours, IntParams, StringParams)
SERIALIZER(AdventureEventStageInfo, Rewards, Stages, CurrentStage, StageMissionText, StageProgressText,
           CurrentStageProgress)
SERIALIZER(AdventureEventResultPointInfo, Caption, Point)
SERIALIZER(AdventureEventStageReward, AdventureEventStageRewardType, Id, Stage, RequirePoints, Item, ResultRewardCharas,
           IsAcquired)
SERIALIZER(AdventureEventStageProgress, Stage, StageProgress, IntParams, StringParams)

int AdventureEventResult::TotalAcquiredPoint() const {
    int total = 0;
    for (const AdventureEventResultPointInfo& info : AcquiredPointInfoList) total += int(info.Point);
    return total;
}

int AdventureEventResult::GetNormalProgressLevel(int points) const {
    const auto& rewards = StageInfo->Rewards;
    // A reward whose points are just reached no longer counts as next. With normal rewards at 100
    // and 300 and a special one between them, 100 points give place 2, and 300 give -1.
    for (std::size_t i = 0; i < rewards.size(); ++i)
        if (rewards[i].AdventureEventStageRewardType != AdventureEventStageRewardType::Special &&
            rewards[i].RequirePoints > points)
            return int(i);
    return -1;
}

std::pair<int, int> AdventureEventResult::GetNormalProgressMaxMinPointValue(int points) const {
    const int level = GetNormalProgressLevel(points);
    if (level < 0) return {0, 0};
    const auto& rewards = StageInfo->Rewards;
    // Stays 0 before the first normal reward, so the gauge then starts from nothing.
    int reached = 0;
    // The last normal reward before the next one sets the lower bound. In the example above, 100
    // points give {100, 300}, and 50 give {0, 100}.
    for (std::size_t i = 0; i < std::size_t(level); ++i)
        if (rewards[i].AdventureEventStageRewardType != AdventureEventStageRewardType::Special)
            reached = rewards[i].RequirePoints;
    return {reached, rewards[std::size_t(level)].RequirePoints};
}

Shared<AdventureEventStageProgress> AdventureEventResult::GetStageProgress(int points) const {
    return Find(StageProgresses, [=](const AdventureEventStageProgress& each) {
        // The upper bound is left out, so that a shared border belongs to one stage: with 0 to 100
        // and 100 to 200, 100 points lie in the second.
        return each.StageProgress && each.StageProgress->MinValue <= points && points < each.StageProgress->MaxValue;
    });
}

Shared<AdventureEventStageReward> AdventureEventStageInfo::NextReward() const {
    // Null where the next stage has no reward, as may be so at the last stage.
    return Find(Rewards, [this](const AdventureEventStageReward& each) { return each.Stage == CurrentStage + 1; });
}

}
