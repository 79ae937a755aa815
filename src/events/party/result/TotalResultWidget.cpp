/*
 * Shows a party's mission and fills a gauge up to the value its members reached together. Prepare
 * has to run first: it takes the stars' thresholds from the mission and turns the members' shares
 * into cumulative bar ends, and ProgressGauge then animates what was stored. The stars carry the
 * scale, since each ties a mission value to a place on the gauge, and both the bars and the
 * lighting of the stars go by it.
 */
#include "events/party/result/TotalResultWidget.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/cache/StageData.h"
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
#include "result/SE_ID.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr float gaugeProgressDelay = 0.5f, afterGaugeProgressInterval = 0.5f;
constexpr float totalFillDuration = 1.5f;  // of all bars together
constexpr float gaugeProgressInterval = 0.3f;

// ---- The panel

void TotalResultWidget::Prepare(const Resource& resource, const Net::PartyEventResult& result) {
    frameImage->sprite = resource.FrameSprite;
    missionText->color = resource.MissionTextColor;
    missionText->outlineColor = resource.MissionTextOutlineColor;
    if (const auto mission = result.PartyLobbyInfo->PartyEventMission->StageMission) {
        // The text from the stage mission data goes first, and the ShortText that came with the
        // result stands in where that has no such mission.
        const auto known = Data<StageMissionData>().Get(mission->Id);
        missionText->text = known ? known->OutGameText : mission->ShortText;
    }
    gauge->Prepare(result);
}

Routine TotalResultWidget::ProgressGauge() {
    co_await Seconds(gaugeProgressDelay);
    co_await gauge->Progress();
    co_await Seconds(afterGaugeProgressInterval);
}

// ---- The gauge

void TotalResultGauge::Prepare(const Net::PartyEventResult& result) {
    const Net::PartyEventMission& mission = *result.PartyLobbyInfo->PartyEventMission;
    // Cut to the shorter of the two lists, so that one index fits both.
    borderStars.resize(std::min(borderStars.size(), mission.MissionSteps.size()));
    for (std::size_t i = 0; i < borderStars.size(); ++i)
        borderStars[i].BorderValue = mission.MissionSteps[i].TargetValue;

    const auto& members = result.PartyLobbyInfo->PartyEventUsers;
    sum = result.PartyProgress->MissionValueSum();
    for (std::size_t seat = 0, given = 0; seat < eachUserBars.size(); ++seat) {
        eachUserBars[seat]->SetFillAmount(0);
        if (seat >= members.size() || sum <= 0) continue;
        // A member without progress adds nothing: his target equals the one before, and his bar
        // takes no time.
        if (const auto own = result.PartyProgress->FindTargetUsersMissionProgress(members[seat].UserId))
            given += std::size_t(own->MissionValue);
        // With stars at 10 (place 0.5) and 30 (place 1), a sum of 20 lies at 0.75. Two members who
        // gave 5 and 15 then get the targets 0.1875 and 0.75.
        targets.push_back(ParseMissionValueToFillRate(sum) * (float(given) / float(sum)));
    }
}

// Interpolates between the stars on either side of the value, counting from 0 at place 0, and
// stays at the last star's place beyond it. The stars must stand in ascending order of
// BorderValue, which also keeps the divisor above zero.
float TotalResultGauge::ParseMissionValueToFillRate(int value) const {
    TotalResultMissionBorderStar below;
    for (const TotalResultMissionBorderStar& star : borderStars) {
        if (value < star.BorderValue)
            return std::lerp(below.fillRateValue, star.fillRateValue,
                             float(value - below.BorderValue) / float(star.BorderValue - below.BorderValue));
        below = star;
    }
    return below.fillRateValue;
}

Routine TotalResultGauge::Progress() {
    if (!targets.empty() && targets.back() > 0) {
        const Guard ticking = PlayCountUpSound();
        Sequence bars;
        for (std::size_t seat = 0; seat < targets.size(); ++seat) {
            const float from = seat > 0 ? targets[seat - 1] : 0;
            // Each bar sets out from the end of the previous one and gets time by its length:
            // targets of 0.1875 and 0.75 take 0.375 and 1.125 seconds. The pauses come on top of
            // that.
            bars.Append(TweenFromTo(this, from, targets[seat],
                                    (targets[seat] - from) / targets.back() * totalFillDuration,
                                    [this, seat](const float& rate) { ShowFill(seat, rate); })
                            .SetEase(Ease::Linear));
            bars.AppendInterval(gaugeProgressInterval);
        }
        co_await Until([&] { return !bars.IsActive() || Input::I().IsPointerDown(); });
        bars.Kill(true);
    }
    // Settled by the whole-number sum instead of the float fill, and reached also when no bar had
    // to move.
    for (const TotalResultMissionBorderStar& star : borderStars) star.lit->SetActive(sum >= star.BorderValue);
}

void TotalResultGauge::ShowFill(std::size_t seat, float rate) {
    eachUserBars[seat]->SetFillAmount(rate);
    for (const TotalResultMissionBorderStar& star : borderStars) {
        // Passing over a lit star keeps its sound from playing again at each further step of the
        // tween.
        if (star.lit->IsActive() || rate < star.fillRateValue) continue;
        star.lit->SetActive(true);
        PlaySE(SE_ID::RESULT_CLEAR_STAR);
    }
}

}
