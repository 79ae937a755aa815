/*
 * Takes the sling through one shot after another: a character is seated, grows in, can be pulled,
 * and flies off opposite to the pull. The status leads from Ready through Appearing, Idle and Aim
 * to CoolTime and back to Ready, which is what LaunchSite waits for before it brings the next
 * character. A touch is StartTouch, then Drag for each new place, then EndTouch or ResetTouch.
 * Pulls are measured from the rope's resting place, so drawing, aiming and shooting agree on them.
 */
#include "ingame/player/LaunchPad.h"
#include "core/resource/ParticleEffect.h"
#include "core/sound/PlaySE.h"
#include "ingame/SE_ID.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/player/BallisticGuide.h"
#include "ingame/player/LaunchPadRope.h"
#include "ingame/player/LaunchSite.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/scenery/StageManager.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

constexpr Vec3 SEAT{0, 0.4f, 0};
constexpr float MAX_ARM_ANGLE = 35;
constexpr float SELECT_AFTER = 5;  // seconds of rest until the field shows where a shot would do good

void LaunchPad::Init(LaunchSite& site, const AttractionPuzzleStage& stage) {
    parentLaunchSite = site;
    bodyRenderer->sprite = stage.launchPadBodySprite;
    standRenderer->sprite = stage.launchPadStandSprite;
    leftArmRenderer->sprite = rightArmRenderer->sprite = stage.launchPadArmSprite;
    leftRopeRenderer->sprite = rightRopeRenderer->sprite = stage.launchPadRopeSprite;
    status = Status::Ready;
}

Ref<BallisticGuide> LaunchPad::Guide() const { return parentLaunchSite->BallisticGuide(); }

// ---- Who rides

void LaunchPad::SetBubbleChara(Ref<BubbleChara> chara) {
    // PlayAppear takes the scale it finds as the size to grow to, so a half-grown character would
    // stay small.
    CompleteTweens(chara);  // it may still be on its way to the bench
    ridingBubbleChara = chara;
    chara->RideToLaunchPad(rope->RidingTransform().Object());
    chara->CachedTransform().SetLocalPosition(SEAT);
    PlayerManager::I()->SetCurrentBubbleChara(chara);
    ResetSelect();
    rope->PlayAppear(chara->CachedTransform(), {this, &LaunchPad::OnAppeared});
    // Set after PlayAppear, which first completes the motion before it and may thereby call
    // OnAppeared, turning Appearing into Idle too early. A pull in progress keeps Aim.
    if (!IsAiming()) status = Status::Appearing;
}

void LaunchPad::OnAppeared() {
    playerAppearEffect->Play();
    rope->PlayVibration();
    if (status == Status::Appearing) status = Status::Idle;
}

void LaunchPad::ReturnBubbleChara() {
    if (!ridingBubbleChara) return;
    ResetTouch();
    // ResetTouch has just started this wait anew through ResetSelect, so it can be stopped only
    // after that.
    selectCor.Stop();
    PlayerManager::I()->AddFirstBubbleChara(std::exchange(ridingBubbleChara, nullptr));
    PlayerManager::I()->SetCurrentBubbleChara(nullptr);
    status = Status::Ready;
}

void LaunchPad::ResetSelect() {
    PlayerManager::I()->SetCurrentSelectedBubbleChara(nullptr);
    RestartRoutine(selectCor, ShowSelectChara());
}

Routine LaunchPad::ShowSelectChara() {
    co_await Until([] {
        const auto tutorial = TutorialManager::I();
        return FieldManager::I()->IsSteady() && !(tutorial && tutorial->IsTutorialPlaying);
    });
    co_await Seconds(SELECT_AFTER);
    PlayerManager::I()->SetCurrentSelectedBubbleChara(ridingBubbleChara);
}

// ---- Aiming

void LaunchPad::StartTouch() {
    // Aim is set before Rest, which may complete the appearing and call OnAppeared; that then
    // leaves the status alone.
    status = Status::Aim;
    rope->Rest();
    Guide()->SetBubbleChara(ridingBubbleChara);
    PlayerManager::I()->SetCurrentSelectedBubbleChara(ridingBubbleChara);
    isPlayPullPommSE = false;
}

// Left is below 0. A pull of no length goes nowhere, and so counts as straight up.
static float AngleFromDown(Vec2 pull) { return pull == Vec2(0) ? 180 : glm::degrees(std::atan2(pull.x, -pull.y)); }

static Vec2 DirectionOf(float angleFromDown) {
    return {std::sin(glm::radians(angleFromDown)), -std::cos(glm::radians(angleFromDown))};
}

// The guide shows exactly when letting go would shoot.
static bool Shoots(Vec2 pull) {
    return glm::length(pull) >= LaunchPad::ShootableMinMagnitude &&
           std::abs(AngleFromDown(pull)) <= LaunchPad::ShootableMaxAngle;
}

bool LaunchPad::Drag(Vec2 touch) {
    const Vec2 pull = touch - Vec2(rope->InitialRopePosition());
    const float length = glm::length(pull);
    const float fullAngle = AngleFromDown(pull);
    // A pull of no length counts as 180 degrees but is too short to be refused here. A refusal
    // leaves rope and guide as they are, so the caller still has to end the touch.
    if (length >= DragCancelMinMagnitude && std::abs(fullAngle) >= DragCancelAngle) return false;

    // Above the rope's rest only the way to the side counts.
    const float angle = std::clamp(fullAngle, -DraggableMaxAngle, DraggableMaxAngle);
    const float stretched = length > 0 ? std::max(length, DraggableMinMagnitude) : 0;
    // A pull of 0.8 at 150 degrees is drawn at 85.1 degrees with 0.8 * sin(150) = 0.4, and one
    // straight up leaves the pouch at rest.
    rope->SetPosition(DirectionOf(angle) * stretched * (angle == fullAngle ? 1 : std::abs(DirectionOf(fullAngle).x)));
    Turn(angle);
    if (!Shoots(pull)) {
        HideAim();
        return true;
    }
    const Vec2 chara = ridingBubbleChara->CachedTransform().WorldPosition();
    Guide()->Show(chara, angle);
    // The jelly stretches along its own upward axis, so half a turn more points it down the pull:
    // 0 degrees becomes 180.
    parentLaunchSite->ShowPullControl(chara, touch, length, angle + 180);
    if (!std::exchange(isPlayPullPommSE, true)) PlaySE(SE_ID::PULL_LAUNCH_PAD);
    return true;
}

void LaunchPad::EndTouch(Vec2 touch) {
    const Vec2 pull = touch - Vec2(rope->InitialRopePosition());
    if (!Shoots(pull)) return ResetTouch();
    // Shoots has ruled out a pull shorter than 0.5, so there is a length to divide by.
    Shot(-glm::normalize(pull));
    ResetTouch();
    // Shot has emptied the pad, so ResetTouch did not go back to Idle; this routine is what leads
    // on to Ready.
    StartRoutine(CoolTime(0));
}

void LaunchPad::ResetTouch() {
    rope->PlayVibration();
    Turn(0);
    HideAim();
    if (ridingBubbleChara) status = Status::Idle;
    ResetSelect();
}

// The pouch turns all the way, the arms only up to their limit: at 60 degrees they stop at 35.
void LaunchPad::Turn(float degrees) {
    rope->SetRotation({0, 0, degrees});
    armTransform->SetEulerAngles({0, 0, std::clamp(degrees, -MAX_ARM_ANGLE, MAX_ARM_ANGLE)});
}

void LaunchPad::HideAim() {
    Guide()->Hide();
    parentLaunchSite->HidePullControl();
}

// ---- The shot

void LaunchPad::Shot(Vec2 direction) {
    const auto chara = std::exchange(ridingBubbleChara, nullptr);
    chara->Shot(direction, FieldManager::I()->PlayerSpeed(), BubbleChara::ShotBuff::None);
    onShotBubbleChara(chara);
    // Asked only after the event, because PlayerManager gives the character its queued buff while
    // handling it.
    if (chara->GetCurrentShotBuff() == BubbleChara::ShotBuff::Arrow) PlaySE(SE_ID::HIT_ARROW_BUBBLE);
    PlayerManager::I()->SetCurrentBubbleChara(nullptr);
    PlaySE(SE_ID::SHOOT);
}

Routine LaunchPad::CoolTime(float seconds) {
    status = Status::CoolTime;
    co_await Seconds(seconds);
    status = Status::Ready;
}

}
