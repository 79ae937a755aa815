/*
 * Turns the mission values of a party into one gauge and plays it. Prepare gives the stars their
 * values and turns the running total of the members into the end rate of each bar. Progress then
 * moves the bars one after another through ShowFill, which also counts the number up and lights
 * the stars. The bars overlap from the left end, so each end rate includes those before it.
 * Prepare has to come first.
 */
#include "events/party/TotalResultGauge.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/device/Input.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/StageClearMission.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr float gaugeProgressDelay = 0.5f, afterGaugeProgressInterval = 0.5f;
constexpr float totalFillDuration = 1.5f;  // of all bars together
constexpr float gaugeProgressInterval = 0.3f;

void TotalResultGauge::Prepare(const Net::PartyEventResult& result, const std::vector<Color>& seatColors) {
    const Net::PartyEventMission& mission = *result.PartyLobbyInfo->PartyEventMission;
    if (mission.StageMission) {
        const auto known = GlobalDataManager::I()->Data.StageMission.Get(mission.StageMission->Id);
        missionText->text = known ? known->OutGameText : mission.StageMission->ShortText;
    }
    // Stars without a mission step drop out of the list, and steps without a star are ignored.
    borderStars.resize(std::min(borderStars.size(), mission.MissionSteps.size()));
    for (std::size_t i = 0; i < borderStars.size(); ++i)
        borderStars[i].BorderValue = mission.MissionSteps[i].TargetValue;

    const auto& members = result.PartyLobbyInfo->PartyEventUsers;
    sum = result.PartyProgress->MissionValueSum();
    // given runs on across the seats. With values 30, 50 and 20, and a sum that reaches rate 0.8,
    // the targets become 0.24, 0.64 and 0.8.
    for (std::size_t seat = 0, given = 0; seat < eachUserBars.size(); ++seat) {
        eachUserBars[seat]->SetFillAmount(0);
        eachUserBars[seat]->Object().GetComponent<Image>()->color = seatColors.at(seat);
        if (seat >= members.size() || sum <= 0) continue;
        if (const auto own = result.PartyProgress->FindTargetUsersMissionProgress(members[seat].UserId))
            given += std::size_t(own->MissionValue);
        // A member without progress still gets a target, equal to the one before, so that the
        // index in targets stays the seat.
        targets.push_back(ParseMissionValueToFillRate(sum) * (float(given) / float(sum)));
    }
}

// Interpolates between the stars on either side, which have to be in ascending order. With stars
// at 100 for rate 0.5 and 300 for rate 1, the value 200 gives 0.75. Below the first star it starts
// from value 0 at rate 0, and past the last it stays at that star's rate.
float TotalResultGauge::ParseMissionValueToFillRate(int value) const {
    BorderStar below;
    for (const BorderStar& star : borderStars) {
        if (value < star.BorderValue)
            return std::lerp(below.fillRateValue, star.fillRateValue,
                             float(value - below.BorderValue) / float(star.BorderValue - below.BorderValue));
        below = star;
    }
    return below.fillRateValue;
}

Routine TotalResultGauge::Progress() {
    co_await Seconds(gaugeProgressDelay);
    // The last target is the divisor here and in ShowFill. Where it is 0 or missing, only the
    // final state is shown.
    if (!targets.empty() && targets.back() > 0) {
        const Guard ticking = PlayCountUpSound();
        Sequence bars;
        for (std::size_t seat = 0; seat < targets.size(); ++seat) {
            const float from = seat > 0 ? targets[seat - 1] : 0;
            // Each bar starts where the one before ended and takes its share of the time: targets
            // of 0.24, 0.64 and 0.8 last 0.45, 0.75 and 0.3 seconds.
            bars.Append(TweenFromTo(this, from, targets[seat],
                                    (targets[seat] - from) / targets.back() * totalFillDuration,
                                    [this, seat](const float& rate) { ShowFill(seat, rate); })
                            .SetEase(Ease::Linear));
            bars.AppendInterval(gaugeProgressInterval);
        }
        co_await Until([&] { return !bars.IsActive() || Input::I().IsPointerDown(); });
        bars.Kill(true);
    }
    // Sets the exact end state, also where no bar has moved. The stars now go by the points and
    // not by the fill rate.
    totalText->text = Utility::FormatNumber(sum);
    for (const BorderStar& star : borderStars) star.lit->SetActive(sum >= star.BorderValue);
    co_await Seconds(afterGaugeProgressInterval);
}

void TotalResultGauge::ShowFill(std::size_t seat, float rate) {
    eachUserBars[seat]->SetFillAmount(rate);
    totalText->text = Utility::FormatNumber(std::llround(double(sum) * rate / targets.back()));
    for (const BorderStar& star : borderStars) {
        // A star that is already lit is passed over, so its sound plays once and not on each step
        // of the tween.
        if (star.lit->IsActive() || rate < star.fillRateValue) continue;
        star.lit->SetActive(true);
        PlaySE(SE_ID::RESULT_CLEAR_STAR);
    }
}

}
