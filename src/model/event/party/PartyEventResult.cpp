/*
 * Works out what a result shows after a party play: the mission step that all have reached
 * together, the points of this play, and the gauge's way past the rewards. The gauge starts at the
 * player's total less the points of this play, so UserPartyEventStatus must already include them.
 */
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/puzzle/PartyProgress.h"

namespace Orbwell::Net {

SERIALIZER(PartyEventResult, UiLayoutAssetName, UiResourceAssetName, PartyLobbyInfo, Friends, PartyProgress,
           PointResults, UserPartyEventStatus, PrevPartyEventReward, AcquirePartyEventRewards, NextPartyEventReward,
           ResultCharas)
SERIALIZER(PartyEventPointResult, Caption, BackgroundColor, Point)

MissionStep PartyEventResult::GetMissionStep() const {
    MissionStep reached = MissionStep::Fail;
    if (!PartyLobbyInfo || !PartyLobbyInfo->PartyEventMission) return reached;
    const int sum = PartyProgress ? PartyProgress->MissionValueSum() : 0;
    // The highest step wins, whatever their order. With targets 10, 20 and 30 for Success1 to
    // Success3, a sum of 25 gives Success2.
    for (const PartyEventMissionStep& step : PartyLobbyInfo->PartyEventMission->MissionSteps)
        if (step.TargetValue <= sum) reached = std::max(reached, step.Step);
    return reached;
}

int PartyEventResult::TotalEarnedPoint() const {
    int total = 0;
    for (const PartyEventPointResult& source : PointResults) total += source.Point;
    return total;
}

std::vector<PartyEventResult::GaugeDirectionParam> PartyEventResult::CreateGaugeDirectionParams() const {
    std::vector<GaugeDirectionParam> segments;
    if (!UserPartyEventStatus) return segments;
    const int total = UserPartyEventStatus->Point;
    int lower = PrevPartyEventReward ? PrevPartyEventReward->Point : 0;
    // Each segment begins where the one before ends, so the rewards must come in rising order. A
    // total of 120 with 50 earned now, and rewards at 50 (previous), 100 and 200, gives 50 to 100
    // filled from 70 to 100, then 100 to 200 filled from 100 to 120.
    const auto aimAt = [&](const PartyEventReward& reward) {
        const int from = segments.empty() ? total - TotalEarnedPoint() : lower;
        segments.push_back({lower, reward.Point, from, std::min(total, reward.Point), reward.Items});
        lower = reward.Point;
    };
    for (const PartyEventReward& reward : AcquirePartyEventRewards) aimAt(reward);
    if (NextPartyEventReward) aimAt(*NextPartyEventReward);
    return segments;
}

}
