/*
 * Switches between the normal gauge, the special gauge and the notice of a new mission, and offers
 * the steps of a result as routines that derived gauges can await one after another. Points and
 * rewards are read through Result(), and each motion is handed to the base's Play.
 */
#include "events/totalpoint/result/UIEventResultMissionGauge.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr float BEFORE_GAUGE_GOES = 0.2f;

void UIEventResultMissionGauge::HideGauge() {
    normalGaugeRoot->SetActive(false);
    specialGaugeRoot->SetActive(false);
    Utility::SetActiveSceneObject(occurGaugeRoot, false);
    detailPanel->Hide();
}

void UIEventResultMissionGauge::ShowGauge(bool isSpecial) {
    normalGaugeRoot->SetActive(!isSpecial);
    specialGaugeRoot->SetActive(isSpecial);
    Utility::SetActiveSceneObject(occurGaugeRoot, false);
}

Routine UIEventResultMissionGauge::ShowDetail(float staysFor, std::uint32_t finishSEId) {
    // Without points the routine ends here, so neither the finishing sound nor the rest of
    // staysFor takes place.
    if (Result().AcquiredPoints.empty()) co_return;
    co_await Play(detailPanel->Play(Result().AcquiredPoints, CountUpDuration()), {}, false);
    // An id of 0, the default, means no sound.
    if (finishSEId != 0) PlaySE(finishSEId);
    co_await Rest(staysFor);
}

Routine UIEventResultMissionGauge::OccurSpecialMission(std::uint32_t seId) {
    normalGaugeRoot->SetActive(false);
    specialGaugeRoot->SetActive(false);
    co_await Play(occurGaugeRoot->Play(seId), {}, false);
}

Routine UIEventResultMissionGauge::GivePointReward(std::size_t index, std::string headerFormat, Ref<Sprite> icon) {
    // A place beyond the last reward ends quietly, so a caller needn't count them first.
    if (index >= Result().ResultRewards.size()) co_return;
    const auto& reward = Result().ResultRewards[index].Reward;
    // An entry without a reward record is told as 0 points.
    const std::string header = Format(headerFormat, reward ? reward->Point : 0);
    co_await Play(GiveReward(index, {.headerText = header, .headerSprite = itemGetSprite, .iconSprite = icon}), {},
                  false);
}

Routine UIEventResultMissionGauge::GiveMissionReward(bool isDimmed) {
    PlaySE(SE_ID::EVENT_RESULT_SPECIAL_MISSION_GET);
    co_await Play(GiveReward(0, {.headerEffect = specialGetEffectTemplate->Object(), .isFade = isDimmed}), {}, false);
}

static Routine SoundAtTheEnd() {
    // The sound waits 0.2 seconds from the start of the routine.
    co_await Seconds(BEFORE_GAUGE_GOES);
    PlaySE(SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE);
}

// Not a coroutine itself: it passes on the routine of Play, for the caller to await.
Routine UIEventResultMissionGauge::EndShort() { return Play(SoundAtTheEnd()); }

}
