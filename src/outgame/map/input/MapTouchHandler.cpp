/*
 * Answers touches on an object of the map with a tint, a hook for subclasses and, on a click, the
 * stored action. canClick gates all four touch calls. Whether a collider is on comes from two
 * things kept apart, what callers want and the lock, which ApplyColliders joins.
 */
#include "outgame/map/input/MapTouchHandler.h"
#include "core/util/SceneObjects.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics2D.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

constexpr float TINT_SECONDS = 0.5f;

// ---- Touches

void MapTouchHandler::OnPointerDown() {
    if (!canClick) return;
    FadeSpritesColor(pressColor, TINT_SECONDS);
    OnPointerDownAction();
}

void MapTouchHandler::OnPointerUp() {
    if (!canClick) return;
    FadeSpritesColor(defaultColor, TINT_SECONDS);
    OnPointerUpAction();
}

void MapTouchHandler::OnEngDrag() {
    if (canClick) FadeSpritesColor(defaultColor, TINT_SECONDS);
}

void MapTouchHandler::OnClilck() {
    if (!canClick) return;
    // The copy keeps the running function alive if it calls SetOnClick, which overwrites the
    // field.
    const Action<> action = onClick;  // which may give this icon another one
    action();
    OnClickAction();
    isTapUp = true;
}

// ---- Whether it answers

void MapTouchHandler::SetOnClick(Action<> action) {
    // Without an action the old one and canClick stay as they are.
    if (!action) return;
    onClick = std::move(action);
    canClick = true;
}

void MapTouchHandler::SetColliderEnable(bool enable) {
    SetBoxCollirderEnable(enable);
    SetCircleCollirderEnable(enable);
}

void MapTouchHandler::SetBoxCollirderEnable(bool enable) {
    wantsBox = enable;
    ApplyColliders();
}

void MapTouchHandler::SetCircleCollirderEnable(bool enable) {
    wantsCircle = enable;
    ApplyColliders();
}

void MapTouchHandler::SetLocked(bool locked) {
    isLocked = locked;
    ApplyColliders();
}

void MapTouchHandler::ApplyColliders() {
    // A wish made under a lock is kept: SetBoxCollirderEnable(true) while locked turns nothing on,
    // and SetLocked(false) then does.
    SetEnableCheck(boxCollider, wantsBox && !isLocked);
    SetEnableCheck(circleCollider, wantsCircle && !isLocked);
}

bool MapTouchHandler::IsCollidersEnabled() const {
    return (circleCollider && circleCollider->IsEnabled()) || (boxCollider && boxCollider->IsEnabled());
}

void MapTouchHandler::SetBoxColliderSize(float width, float height) {
    if (boxCollider) boxCollider->size = {width, height};
}

void MapTouchHandler::SetCircleRedius(float radius) {
    if (circleCollider) circleCollider->radius = radius;
}

// ---- Its look

void MapTouchHandler::SetColor(Color color) {
    for (const auto& sprite : sprites)
        if (sprite) sprite->color = color;
}

// The fade before is completed, so that a quick tap still shows the whole of the tint.
void MapTouchHandler::FadeSpritesColor(Color target, float duration) {
    if (sprites.empty()) return;
    const std::string tweenerId = fmt::format("ScaleAnim_{}", Object().InstanceId());
    // Has to come before the new tweens read their start colour. With the default colours, a
    // release 0.1 s after the press jumps to grey 0.5 and fades from there to white in 0.5 s. The
    // id is this object's own, so the fades of other icons go on.
    KillTweens(tweenerId, true);
    for (const auto& sprite : sprites)
        if (sprite) TweenField(*sprite, sprite->color, target, duration).SetId(tweenerId);
}

void MapTouchHandler::ShiftOrder(int by) {
    for (const auto& sprite : sprites)
        if (sprite) sprite->sortingOrder += by;
    for (const auto& renderer : renderers)
        if (renderer) renderer->sortingOrder += by;
}

}
