/*
 * Shows a picture above a pomm's head that follows him, pops in and out, and swells under a
 * finger. Whether a balloon is wanted (isEnableInHide) is kept apart from whether it is drawn, so
 * Hide and Show can follow the owner without losing what it says. SetUp has to come before
 * ShowEmotion, which asks isOwnerShown.
 */
#include "town/pomm/TownPommEmotion.h"
#include "core/Constant.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics3D.h"

namespace Orbwell {

constexpr float SHOW_DURATION = 0.35f;
constexpr float HIDE_DURATION = 0.2f;

void TownPommEmotion::OnWake() {
    defaultScale = Object().Transform().scale;
    spriteRenderer->Object().SetActive(false);
}

void TownPommEmotion::SetUp(Ref<Transform> newTarget, std::function<bool()> isShown) {
    followTarget = newTarget;
    isOwnerShown = std::move(isShown);
}

void TownPommEmotion::Follow() {
    if (!followTarget) return;
    Object().Transform().SetWorldPosition(followTarget->WorldPosition() + Vec3(Offset(), 0));
}

// ---- What it says

void TownPommEmotion::ShowEmotion(Type type, bool isTap, float lifeTime) {
    isEnableInHide = true;
    isTappable = isTap;
    TakeTaps(isTappable && isOwnerShown());
    // For the type already shown only the tapping changes: its timer runs on, and the new lifeTime
    // is ignored.
    if (type == std::exchange(currentType, type)) return;
    spriteRenderer->sprite = emotionSprites.at(std::size_t(type));
    // With a hidden owner only the sprite is set; a later Show brings it up.
    if (isOwnerShown()) Show();
    end.Kill();
    if (lifeTime > 0) end = Engine::CallLater(this, lifeTime, {this, &TownPommEmotion::HideEmotion});
}

void TownPommEmotion::HideEmotion() {
    if (!std::exchange(isEnableInHide, false)) return;
    // Without this, the same type could not be shown again, as ShowEmotion would take it for
    // current.
    currentType = Type::NONE;
    end.Kill();
    Hide();
}

// ---- Coming and going

void TownPommEmotion::TakeTaps(bool isTaken) {
    if (emotionCollider) emotionCollider->SetEnabled(isTaken);
}

void TownPommEmotion::Show() {
    if (!isEnableInHide) return;
    TakeTaps(isTappable);
    GameObject& picture = spriteRenderer->Object();
    showHide.Kill();
    picture.SetActive(true);
    picture.Transform().scale = Constant::VECTOR3_SMALL_UI;
    showHide = ScaleTo(picture.Transform(), Vec3(1), SHOW_DURATION).SetEase(Ease::OutBack);
    Follow();
}

void TownPommEmotion::Hide() {
    TakeTaps(false);
    GameObject& picture = spriteRenderer->Object();
    showHide.Kill();
    // The picture is switched off only when it has shrunk. Show kills this tween, so a late
    // completion can't switch off a balloon that is back. The id lets TownPommParts::Hide complete
    // it at once.
    showHide = ScaleTo(picture.Transform(), Constant::VECTOR3_SMALL_UI, HIDE_DURATION)
                   .SetEase(Ease::InOutCubic)
                   .SetId(Ref<TownPommEmotion>(this))
                   .OnComplete({this, [this] { spriteRenderer->Object().SetActive(false); }});
}

void TownPommEmotion::OnTapDown() {
    tap.Kill();
    Object().Transform().scale = defaultScale;
    tap = ScaleTo(Object().Transform(), defaultScale * SWELL, 0.06f).SetEase(Ease::OutCubic);
}

void TownPommEmotion::OnTapLeave() {
    tap.Kill();
    tap = ScaleTo(Object().Transform(), defaultScale, 0.1f).SetEase(Ease::OutCubic);
}

}
