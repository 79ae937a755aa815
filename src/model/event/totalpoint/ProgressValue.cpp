/*
 * Names the serialized fields of an event's rewards, stages, challenges and gauges. The few
 * methods here derive what no single field tells: whether a reward is a mission, whom it brings,
 * and how a stage stands. Two of them also read global data, the present event and the clock, so
 * their answers can change while the record stays the same.
 */
#include "model/event/totalpoint/ProgressValue.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Text.h"
#include "model/event/GameEvent.h"

namespace Orbwell::Net {

SERIALIZER(ProgressValue, CurrentValue, PreviousValue, MinValue, MaxValue)
SERIALIZER(TotalPointEventReward, Id, StageId, ChallengeId, RewardType, EventId, Order, Point, ActionTitleText,
           ActionProgressText, Item, IsAcquired, IsPickup, RewardDescription, DirectionAttribute, ConditionItems,
           AggregateRewardItems)
SERIALIZER(ResultTotalPointEventReward, Reward, ResultCharas)
SERIALIZER(TotalPointEventResultPointData, Point, Caption)
SERIALIZER(UserPointEventStatus, Point)
SERIALIZER(TotalPointEventRewardGauge, MaxPoint, CurrentPoint)
SERIALIZER(TotalPointEventStage, Id, StageId, StartAt, EnablePlay)
SERIALIZER(TotalPointEventChallenge, BossId, BossStep, BossName, HpProgressValue, DamageRatio)
SERIALIZER(TotalPointEventSubChallenge, CharaId, StageMission, MissionProgressValue, DamageRatio)

bool TotalPointEventReward::IsMission() const {
    return RewardType == TotalPointEventRewardType::Challenge ||
           RewardType == TotalPointEventRewardType::AggregateChallenge;
}

// Text that can't be read as a number counts as 0 too.
int TotalPointEventReward::DirectionCharaId() const { return ReadNumber<int>(DirectionAttribute).value_or(0); }

std::string TotalPointEventReward::GetRewardMessage() {
    // Without a present event, or with its message left at the default, the text is empty and
    // nothing is looked up.
    const auto& event = Data().CurrentGameEvent;
    return event && event->EventGetRewardMessage != Message() ? TextOf(event->EventGetRewardMessage) : "";
}

TotalPointEventStage::Status TotalPointEventStage::GetStatus() const {
    const auto data = GlobalDataManager::I();
    // Strictly before now: at StartAt itself the stage hasn't started yet, nor has it while there
    // is no GlobalDataManager.
    const bool hasStarted = data && StartAt < data->Now();
    if (hasStarted) return EnablePlay ? Status::Playable : Status::NoPlayable;
    return EnablePlay ? Status::BeforeTime : Status::NoPlayableAndBeforeTime;
}

}
