/*
 * Shows points as a number that hangs, flies to the header's gauge and raises it. The owner
 * completes a call at once if the gauge is missing or full; otherwise a pooled widget is placed in
 * one of two ways, and both go on in Collect. The header may go while a routine waits, so Collect
 * looks the gauge up again before each use.
 */
#include "town/ui/UI_StreetParadePoint.h"
#include "core/Constant.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/SE_ID.h"
#include "town/street/StreetSounds.h"

namespace Orbwell {

constexpr const char* PointsAnimationKey = "PommExp";
constexpr float PAUSE = 0.5f;
constexpr float VANISH_TIME = 0.15f;
constexpr int GAUGE_FONT_SIZE = 48;
constexpr float GAUGE_FLIGHT = 0.2f;

// Null without a hub. GaugePlace doesn't test for that, so its callers have to.
static Ref<ParadePointWidget> HeaderGauge() {
    return OutGameUI::IsValid() ? OutGameUI::I()->Header()->ParadePoint() : nullptr;
}

void UI_StreetParadePointControl::Show(Ref<Transform> target, Vec3 offset, Vec2 newScreenOffset, int points,
                                       int fontSize, float moveTime, Action<> onComplete) {
    SetUp(points, fontSize);
    screenOffset = newScreenOffset;
    Follow(target, offset);
    StartRoutine(Collect(points, moveTime, std::move(onComplete)));
}

void UI_StreetParadePointControl::ShowFromGaugeOffset(Vec2 offset, int points, int fontSize, float moveTime,
                                                      Action<> onComplete) {
    SetUp(points, fontSize);
    Follow(nullptr);
    // Following has to end before the position is set, or the place of the world would win over
    // it.
    StopFollowing();
    // With the gauge at (300, 500), an offset of (0, -80) starts the number at (300, 420).
    Rectangle().SetAnchoredPosition(GaugePlace() + offset);
    StartRoutine(Collect(points, moveTime, std::move(onComplete)));
}

void UI_StreetParadePointControl::SetUp(int points, int fontSize) {
    paradePointText->largestSize = fontSize;
    paradePointText->text = Format("+{0} ", points);
    // Collect leaves the root shrunk, and a pooled widget is used again.
    rootTrans->scale = Vec3(1);
}

// The header has a camera of its own.
Vec2 UI_StreetParadePointControl::GaugePlace() const {
    const Vec3 place(HeaderGauge()->CurrentParadePointPosition(), 0);
    return ScreenToLocal(RectOf(*Object().Parent()), OutGameUI::I()->UiCamera()->WorldToScreen(place));
}

Routine UI_StreetParadePointControl::Collect(int points, float moveTime, Action<> onComplete) {
    // The animator is on for this one pass; the flight and the shrinking are left to tweens.
    paradePointAnim->SetEnabled(true);
    co_await paradePointAnim->PlayOnce(PointsAnimationKey);
    paradePointAnim->SetEnabled(false);
    co_await Seconds(PAUSE);

    // Comes before the start is read, so that following doesn't pull the number back during its
    // flight.
    StopFollowing();
    const Vec2 start = Rectangle().AnchoredPosition();
    co_await TweenFromTo(this, 0.f, 1.f, moveTime, [this, start](float way) {
        // The goal is worked out at each step, so a gauge that moves is still met. Halfway from
        // (0, 0) to (200, 400) is (100, 200). Without a header the number stays where it is.
        if (HeaderGauge()) Rectangle().SetAnchoredPosition(glm::mix(start, GaugePlace(), way));
    }).SetEase(Ease::OutQuad);

    PlayOnStreet(SE_ID::TOWN_POMM_PARADEPOINT_UP);
    Sequence vanish;
    vanish.Append(ScaleTo(rootTrans, Constant::VECTOR3_SMALL_UI, VANISH_TIME).SetEase(Ease::InBack));
    // The pause makes the sequence 0.15 + 0.5 = 0.65 s long. The callback waits for it and for the
    // gauge, whichever ends last.
    vanish.AppendInterval(PAUSE);
    if (HeaderGauge()) co_await Ask<>([&](auto added) { HeaderGauge()->UpdateParadePoint(points, added); });
    co_await vanish;
    const Action<> whenDone = std::move(onComplete);
    Release();
    whenDone();
}

// ---- All

void UI_StreetParadePoint::Show(Ref<Transform> target, Vec3 offset, Vec2 screenOffset, int points, int fontSize,
                                float moveTime, Action<> onComplete) {
    if (!HeaderGauge() || HeaderGauge()->IsParadePointGaugeMax()) return onComplete();
    paradePointList.Get().Show(target, offset, screenOffset, points, fontSize, moveTime, std::move(onComplete));
}

void UI_StreetParadePoint::ShowFromGaugeOffset(Vec2 offset, int points, int fontSize, float moveTime,
                                               Action<> onComplete) {
    // Has to complete here as well: ShowAtGauge waits for this call and would never go on.
    if (!HeaderGauge() || HeaderGauge()->IsParadePointGaugeMax()) return onComplete();
    paradePointList.Get().ShowFromGaugeOffset(offset, points, fontSize, moveTime, std::move(onComplete));
}

Routine UI_StreetParadePoint::ShowAtGauge(int points, float drop, Vec2 offset) {
    const auto gauge = HeaderGauge();
    // Tested before anything is switched on, so that a full gauge doesn't come down for nothing.
    if (!gauge || gauge->IsParadePointGaugeMax()) co_return;
    canvas->SetEnabled(true);
    co_await Ask<>([&](auto there) { gauge->AppearParadePoint(there, drop); });
    // The number's onComplete resumes this routine, so the gauge leaves only after it has taken
    // the points in.
    co_await Ask<>([&](auto added) { ShowFromGaugeOffset(offset, points, GAUGE_FONT_SIZE, GAUGE_FLIGHT, added); });
    canvas->SetEnabled(false);
    co_await Ask<>([&](auto gone) { gauge->DisappearParadePoint(gone); });
}

}
