#include "ingame/player/LaunchPad.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Tween.h"
#include "engine/draw/Renderer.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/player/BallisticGuide.h"
#include "ingame/player/PlayerManager.h"

namespace Orbwell {

constexpr Vec3 SEAT{0, 0.4f, 0};
constexpr float APPEAR_SECONDS = 0.15f;
constexpr float MAX_PULL = 0.7f;  // that the rope shows
constexpr float MAX_ARM_ANGLE = 35;
constexpr float SELECT_AFTER = 5;  // seconds of rest until the field shows where a shot would do good

constexpr std::uint32_t SE_PULL = 200122;
constexpr std::uint32_t SE_SHOT = 200021;
constexpr std::uint32_t SE_ARROW = 200107;

void LaunchPad::OnFirstFrame() {
    restPlace = pouch->Transform().WorldPosition();
    status = Status::Ready;
}

void LaunchPad::OnLateFrame() {
    if (band && band->points.size() == 3) band->points[1] = pouch->Transform().LocalPosition();
}

// ---- Who rides

void LaunchPad::SetBubbleChara(Ref<BubbleChara> chara) {
    KillTweens(chara, true);  // it may still be on its way to the bench
    ridingBubbleChara = chara;
    chara->RideToLaunchPad(*pouch);
    chara->CachedTransform().SetLocalPosition(SEAT);
    PlayerManager::I()->SetCurrentBubbleChara(chara);
    ResetSelect();
    status = Status::Appearing;
    const Vec3 scale = Vec3(BubbleObject::GetScale(chara->InnerCount()));
    chara->CachedTransform().scale = Vec3(0.001f);
    ScaleTo(chara->CachedTransform(), scale, APPEAR_SECONDS)
        .SetEase(Ease::Linear)
        .SetId(chara)
        .OnComplete({this, [this] {
                         PlayVibration();
                         if (status == Status::Appearing) status = Status::Idle;
                     }});
}

void LaunchPad::ReturnBubbleChara() {
    const auto chara = std::exchange(ridingBubbleChara, nullptr);
    if (!chara) return;
    KillTweens(chara, true);
    PlayerManager::I()->AddFirstBubbleChara(chara);
    PlayerManager::I()->SetCurrentBubbleChara(nullptr);
    PlayerManager::I()->SetCurrentSelectedBubbleChara(nullptr);
    guide->Hide();
    PutRope(Vec2(0), 0);
    status = Status::Ready;
}

void LaunchPad::ResetSelect() {
    PlayerManager::I()->SetCurrentSelectedBubbleChara(nullptr);
    RestartRoutine(selectRoutine, ShowSelectChara());
}

Routine LaunchPad::ShowSelectChara() {
    co_await Until([] { return FieldManager::I()->IsSteady(); });
    co_await Seconds(SELECT_AFTER);
    PlayerManager::I()->SetCurrentSelectedBubbleChara(ridingBubbleChara);
}

// ---- Aiming

void LaunchPad::StartTouch() {
    status = Status::Aim;
    guide->SetBubbleChara(ridingBubbleChara);
    selectRoutine.Stop();
    PlayerManager::I()->SetCurrentSelectedBubbleChara(ridingBubbleChara);
    hasPlayedPull = false;
}

// Left is below 0. A pull of no length goes nowhere, and so counts as straight up.
static float AngleFromDown(Vec2 pull) { return pull == Vec2(0) ? 180 : glm::degrees(std::atan2(pull.x, -pull.y)); }

static Vec2 DirectionOf(float angleFromDown) {
    return {std::sin(glm::radians(angleFromDown)), -std::cos(glm::radians(angleFromDown))};
}

bool LaunchPad::Drag(Vec2 touch) {
    const Vec2 pull = touch - Vec2(restPlace);
    const float length = glm::length(pull);
    float angle = AngleFromDown(pull);
    if (length >= DragCancelMinMagnitude && std::abs(angle) >= DragCancelAngle) return false;

    const bool shoots = length >= ShootableMinMagnitude && std::abs(angle) <= ShootableMaxAngle;
    angle = std::clamp(angle, -DraggableMaxAngle, DraggableMaxAngle);
    if (shoots) {
        guide->Show(ridingBubbleChara->CachedTransform().WorldPosition(), angle);
        if (!std::exchange(hasPlayedPull, true)) PlaySE(SE_PULL);
    } else {
        guide->Hide();
    }
    PutRope(length > 0 ? DirectionOf(angle) * std::max(length, DraggableMinMagnitude) : Vec2(0), angle);
    return true;
}

void LaunchPad::EndTouch(Vec2 touch) {
    const Vec2 pull = touch - Vec2(restPlace);
    if (glm::length(pull) < ShootableMinMagnitude || std::abs(AngleFromDown(pull)) > ShootableMaxAngle)
        return ResetTouch();
    Shot(-glm::normalize(pull));
    ResetTouch();
    StartRoutine(CoolTime(0));
}

void LaunchPad::ResetTouch() {
    PutRope(Vec2(0), 0);
    PlayVibration();
    guide->Hide();
    if (ridingBubbleChara) status = Status::Idle;
    ResetSelect();
}

void LaunchPad::PutRope(Vec2 offset, float angle) {
    KillTweens(Ref<LaunchPad>(this), true);
    const float length = glm::length(offset);
    const Vec2 shown = length > MAX_PULL ? offset / length * MAX_PULL : offset;
    pouch->Transform().SetWorldPosition(restPlace + Vec3(shown, 0));
    pouch->Transform().SetEulerAngles({0, 0, angle});
    if (arms) arms->Transform().SetEulerAngles({0, 0, std::clamp(angle, -MAX_ARM_ANGLE, MAX_ARM_ANGLE)});
}

void LaunchPad::PlayVibration() {
    KillTweens(Ref<LaunchPad>(this), true);
    PunchPosition(pouch->Transform(), {0, -0.1f, 0}, 1, 3).SetId(Ref<LaunchPad>(this));
}

// ---- Off it goes

void LaunchPad::Shot(Vec2 direction) {
    const auto chara = std::exchange(ridingBubbleChara, nullptr);
    chara->Shot(direction, FieldManager::I()->PlayerSpeed(), BubbleChara::ShotBuff::None);
    onShotBubbleChara(chara);
    if (chara->GetCurrentShotBuff() == BubbleChara::ShotBuff::Arrow) PlaySE(SE_ARROW);
    PlayerManager::I()->SetCurrentBubbleChara(nullptr);
    PlaySE(SE_SHOT);
}

Routine LaunchPad::CoolTime(float seconds) {
    status = Status::CoolTime;
    co_await Seconds(seconds);
    status = Status::Ready;
}

}
