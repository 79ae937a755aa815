/*
 * Plays the find of a hidden mark: a cheer over the mark, then the points that fly into the gauge.
 * Celebrate leads, and has FindOut ask the server while the cheer already runs. Both share the
 * total, which must be in before FlyIntoGauge compares it with what the gauge shows.
 */
#include "events/totalpoint/edition10012/ui/UIEventTotalPoint10012EffectFindHiddenMarkParts.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGHiddenMark.h"
#include "events/totalpoint/edition10012/ui/RingParts.h"
#include "model/event/EventInvokeApi.h"
#include "model/player/Badge.h"
#include "net/call/WaitForApi.h"
#include "town/SE_ID.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float PAUSE = 0.5f, FLIGHT = 0.5f, VANISH = 0.15f;

// Looked up anew each time, since the layout may have changed during a wait.
static Ref<UIEventTotalPoint10012CollectedPointParts> Gauge() {
    const auto layout = EventTotalPointTopManager10012::I()->EventTopUiManager()->CurrentUiLayout();
    return layout ? layout->Find<UIEventTotalPoint10012CollectedPointParts>() : nullptr;
}

// Where points lead nowhere any more, or the server knows nothing of it, the mark only vanishes.
Routine UIEventTotalPoint10012EffectFindHiddenMarkParts::Celebrate(Ref<EventTop10012RoundBGHiddenMark> mark) {
    if (!Gauge()) co_return mark->Vanish();
    // Held until the whole routine is over, so touches stay covered during the flight too.
    const Guard covered = Waiting::Covered();
    const auto camera = EventTotalPointTopManager10012::I()->EventTopModelManager()->CurrentDirectionCamera();
    for (const auto& widget : {cheer, points}) widget->SetUpFollowObject(camera, mark->Object().Transform());
    PlaySE(SE_ID::TOWN_HIDE_TOBBIN_FIND);
    const RoutineHandle asked = StartRoutine(FindOut());
    cheer->Object().SetActive(true);
    co_await cheerAnim->PlayOnce("Show");
    co_await Seconds(PAUSE);
    // The answer may take longer than the cheer. Without this wait the flight could start with a
    // total that isn't there yet.
    co_await asked;
    // Asked again, as the mark may have gone during the waits.
    if (mark) mark->Vanish();
    co_await cheerAnim->PlayOnce("Hide");
    cheer->Object().SetActive(false);
    co_await FlyIntoGauge();
}

Routine UIEventTotalPoint10012EffectFindHiddenMarkParts::FindOut() {
    // Cleared first, so that a failed call leaves 0 and no points fly.
    total = 0;
    Net::EventInvokeApi api;
    api.Param.EventId = EventTotalPointTopManager10012::I()->EventID();
    const auto answer = co_await WaitForApi(api, &Waiting::Plain);
    if (!answer) co_return;
    if (!answer.value.IntParams.empty()) total = answer.value.IntParams[0];
    if (answer.value.Badge) Badges().SetMissionClearCount(answer.value.Badge->MissionClearCount);
}

Routine UIEventTotalPoint10012EffectFindHiddenMarkParts::FlyIntoGauge() {
    const auto gauge = Gauge();
    if (!gauge || total <= gauge->CurrentPoint()) co_return;
    Transform& body = points->Object().Transform();
    // The server tells the total, so the gain is the difference: 250 against 200 on the gauge
    // gives "+50". It isn't cut at the gauge's maximum, though the gauge stops there.
    pointText->text = Format("+{0}", total - gauge->CurrentPoint());
    // The last flight left it shrunk and no longer following, so both are put back.
    body.scale = Vec3(1);
    points->SetEnabled(true);
    points->Object().SetActive(true);
    co_await pointsAnim->PlayOnce("PommExp");
    co_await Seconds(PAUSE);
    points->SetEnabled(false);  // it no longer stays over the mark
    co_await MoveTo(body, gauge->Object().Transform().WorldPosition(), FLIGHT).SetEase(Ease::OutQuad);
    // Not awaited: it shrinks while the gauge grows. The wait for VANISH further down lets it
    // finish even if the gauge has nothing to fill.
    ScaleTo(body, Vec3(0.001f, 0.001f, 1), VANISH).SetEase(Ease::InBack);
    Guard ticking = PlayCountUpSound();
    co_await gauge->PlayTweenGrowCurrentPoint(total);
    // Given back here, so that the ticking ends with the gauge and not only with the routine.
    ticking.GiveBack();
    co_await Seconds(VANISH);
    points->Object().SetActive(false);
}

}
