/*
 * Shows the points towards a parade as a gauge and swaps it for the start button when they are
 * complete. UpdateParadePoint adds points and animates the gauge; at the end OnCollected hands
 * them to the street or, where there is none, starts the swap itself. playedParadePointMaxSequence
 * tells which of the two states holds, and keeps the swap from playing twice until ShowParadePoint
 * derives it anew.
 */
#include "outgame/hub/header/ParadePointWidget.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "outgame/hub/Features.h"
#include "town/SE_ID.h"
#include "town/street/StreetManager.h"
#include "town/ui/StreetUIManager.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

constexpr float SLIDE_WAY = 540;
constexpr float POINTS_SLIDE_TIME = 0.2f;
constexpr float SWELL = 1.05f;
constexpr float SWELL_TIME = 0.15f;
constexpr float MAX_TIME = 1;

static Net::UserParadePoint& Points() {
    // Created on first use and kept in the shared data, so that points added through the reference
    // stay there.
    auto& points = Data().UserParadePoint;
    if (!points) points = std::make_shared<Net::UserParadePoint>();
    return *points;
}

// On the street the player sees fewer than he has, until they have flown to the gauge.
static Net::UserParadePoint& ShownPoints() {
    const auto street = StreetManager::I();
    return street && street->UI() ? *street->UI()->NowParadePoint() : Points();
}

// ---- Coming and going

void ParadePointWidget::ShowParadePoint() {
    // Goes by the player's real points, not by those shown on the street, and sets all four parts
    // directly, without the animation.
    playedParadePointMaxSequence = Points().IsParadeReady();
    for (const auto& part : {paradeGaugeObj, paradeGaugeButton}) part->SetActive(!playedParadePointMaxSequence);
    for (const auto& part : {paradeStartButtonObj, paradeStartButton}) part->SetActive(playedParadePointMaxSequence);
    SetParadePointGauge(Points().PointRate());
    Object().SetActive(true);
}

void ParadePointWidget::HideParadePoint() {
    // Callbacks that are still waiting are dropped, not called.
    paradePointCollectSequenceCompleteActionList.RemoveAll();
    Object().SetActive(false);
}

void ParadePointWidget::AppearParadePoint(Action<> onComplete, float offsetY) {
    // DisappearParadePoint returns to this position, so it needs this call before it. Called again
    // while the widget is down, this would take the lowered place for the origin. An offsetY of 40
    // makes the way 40 - 540 = -500.
    paradePointRootOriginPosition = RectOf(Object()).AnchoredPosition();
    AnchoredMoveTo(RectOf(Object()), paradePointRootOriginPosition + Vec2(0, offsetY - SLIDE_WAY), POINTS_SLIDE_TIME)
        .OnComplete(std::move(onComplete));
}

void ParadePointWidget::DisappearParadePoint(Action<> onComplete) {
    AnchoredMoveTo(RectOf(Object()), paradePointRootOriginPosition, POINTS_SLIDE_TIME)
        .OnComplete(std::move(onComplete));
}

void ParadePointWidget::StartHighLightParadePoint(int order) {
    paradePointCanvas->overrideSorting = true;
    paradePointCanvas->sortingOrder = order;
}

void ParadePointWidget::EndHighLightParadePoint() { paradePointCanvas->overrideSorting = false; }

// ---- Collecting

void ParadePointWidget::SetParadePointGauge(float rate) { paradePointGauge->fillAmount = rate; }

Vec2 ParadePointWidget::CurrentParadePointPosition() const { return paradePointGauge->Rectangle().WorldPosition(); }

void ParadePointWidget::UpdateParadePoint(int points, Action<> onComplete) {
    paradePointCollectSequenceCompleteActionList.Add(std::move(onComplete));
    // Stops the old sequence where it stands. Its callback is still in the list, so it is called
    // with the new one when the new sequence ends.
    paradePointCollectSequence.Kill();
    ShownPoints().AddPoint(points);

    // Longer ways take longer: from 0.25 to 0.75 it is 0.5 * 2 + 0.3 = 1.3 seconds, and never less
    // than 0.3.
    const float time = std::abs(ShownPoints().PointRate() - paradePointGauge->fillAmount) * 2 + 0.3f;
    Sequence collect;
    collect.Append(ScaleTo(Object().Transform(), Vec3(SWELL), SWELL_TIME).SetEase(Ease::OutCubic));
    collect.Append(TweenField(*paradePointGauge, paradePointGauge->fillAmount, ShownPoints().PointRate(), time)
                       .SetEase(Ease::InOutSine));
    // Join lets the shrinking run beside the filling; the swelling is over before both.
    collect.Join(ScaleTo(Object().Transform(), Vec3(1), SWELL_TIME).SetEase(Ease::InCubic));
    paradePointCollectSequence = collect.OnComplete({this, &ParadePointWidget::OnCollected});
}

void ParadePointWidget::OnCollected() {
    if (const auto street = StreetManager::I()) street->ApplyParadePoint(ShownPoints());
    else if (Points().IsParadeReady()) ParadePointMaxSequence();
    // The list is emptied before the calls, so a callback that adds points again registers in a
    // fresh list.
    std::exchange(paradePointCollectSequenceCompleteActionList, {})();
}

// A widget that is hidden shows the button when it comes back.
void ParadePointWidget::ParadePointMaxSequence() {
    // The flag is set even if nothing is played. IsParadePointGaugeMax is therefore true from here
    // on, IsParadeButtonReady only at the end of PlayMax.
    if (!std::exchange(playedParadePointMaxSequence, true) && Object().IsActiveInHierarchy()) StartRoutine(PlayMax());
}

Routine ParadePointWidget::PlayMax() {
    // Off at once, while paradeStartButton comes on last, so both are off as long as the effects
    // play.
    paradeGaugeButton->SetActive(false);
    PlaySE(SE_ID::TOWN_PARADE_POINT_MAX);
    maxEffect->Play();
    co_await Seconds(MAX_TIME);

    paradeGaugeObj->SetActive(false);
    paradeStartButtonObj->SetActive(true);
    PunchScale(paradeStartButtonObj->Transform(), Vec3(0.3f), startButtonEffect->LifeTime(), 5);
    startButtonEffect->Play();
    co_await Until([this] { return !startButtonEffect->IsPlaying(); });
    paradeStartButton->SetActive(true);
}

void ParadePointWidget::OnClickParadePoint() {
    if (HasFeature(Feature::ParadePoint)) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OpenFeature(Feature::ParadePoint, {playedParadePointMaxSequence});
}

}
