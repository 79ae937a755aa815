/*
 * Presents a new guide and flies its picture to the guide button. Open sets the path, the text and
 * the picture and starts Present, which ends by activating the OK button; that button being active
 * is also the sign that closing is allowed. EscapeClose then starts Fly, which closes the dialog
 * after the landing.
 */
#include "outgame/map/dialog/GuideReleaseDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "outgame/map/MapFromAfar.h"
#include "outgame/map/SE_ID.h"

namespace Orbwell {

constexpr float START_HEIGHT = 200;
constexpr Vec3 PICTURE_SCALE{0.65f, 0.65f, 1};
constexpr Vec3 ARRIVAL_SCALE{0.001f, 0.001f, 1};

constexpr float SHINE_TIME = 1;
constexpr float BEFORE_PICTURE = 0.25f;
constexpr float PICTURE_TIME = 0.3f;
constexpr float INFO_TIME = 0.25f;
constexpr float FLIGHT_TIME = 1;
constexpr float ARRIVAL_TIME = 0.25f;

void GuideReleaseDialog::Open(const std::string& assetSuffix, Vec3 buttonWorldPosition, Action<> onClosed) {
    if (!OpenDialog(true, {}, std::move(onClosed))) return;
    // The world position is turned into this dialog's own space, where the curve moves the
    // picture.
    const Vec3 button = Object().Transform().WorldPlacement().Inside(buttonWorldPosition);
    // The middle point has the button's x but the starting height, so the picture moves sideways
    // at first and then turns towards the button.
    curve = BezierCurve({{0, START_HEIGHT, 0}, {button.x, START_HEIGHT, 0}, {button.x, button.y, 0}});
    message->text = TextOf(Message::GUIDE_OPEN_NEW);
    guideImage->Load(MapFromAfar::GuideAssetPath(assetSuffix), {}, [] {}, false, true);
    PlaySE(SE_ID::NEW_MAP_OPEN);
    StartRoutine(Present());
}

Routine GuideReleaseDialog::Present() {
    // The dialog may be opened again, so what Fly changed the last time is set back first.
    moveRoot->SetAnchoredPosition(curve.Evaluate(0));
    guideImage->Rectangle().scale = PICTURE_SCALE;
    guideImage->color.a = 0;
    infoGroup->alpha = 0;
    okButtonObj->SetActive(false);
    endEffect->SetActive(false);
    shinneyGuide->SetActive(true);

    co_await Seconds(SHINE_TIME);
    if (!guideImage->IsEnabled()) guideImage->Unload();  // it would pop up in mid-flight
    co_await Seconds(BEFORE_PICTURE);
    co_await FadeTo(guideImage->color, *guideImage, 1, PICTURE_TIME);
    co_await TweenField(*infoGroup, infoGroup->alpha, 1, INFO_TIME);
    okButtonObj->SetActive(true);
}

void GuideReleaseDialog::OnClickOk() {
    PlayCloseSE();
    PlaySE(SE_ID::NEW_MAP_OPEN_OVER);
    EscapeClose();
}

void GuideReleaseDialog::EscapeClose() {
    if (IsOpened() && okButtonObj->IsActive()) StartRoutine(Fly());
}

Routine GuideReleaseDialog::Fly() {
    // Hiding the button first makes EscapeClose ignore further presses during the flight.
    okButtonObj->SetActive(false);
    shinneyGuide->SetActive(false);
    co_await TweenField(*infoGroup, infoGroup->alpha, 0, INFO_TIME);

    const auto step = [this](const float& way) {
        moveRoot->SetAnchoredPosition(curve.Evaluate(way));
        // At a way of 0.5 the scale is (0.65 + 0.001) / 2 = 0.3255, and at the end it is 0.001,
        // not 0.
        guideImage->Rectangle().scale = glm::mix(PICTURE_SCALE, ARRIVAL_SCALE, way);
    };
    co_await TweenFromTo(this, 0.f, 1, FLIGHT_TIME, step).SetEase(Ease::InOutSine);
    endEffect->SetActive(true);
    co_await Seconds(ARRIVAL_TIME);
    CloseDialog();
}

}
