#pragma once

#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class BoxCollider2D;
class CircleCollider2D;
class Renderer;
class SpriteRenderer;
}

namespace Orbwell {

// What can be tapped in the world of the map. Its colliders are on its own object, and its sprites darken under the
// finger.
class MapTouchHandler : public Behaviour {
public:
    // ---- From the map's input

    void OnPointerDown();
    void OnPointerUp();
    void OnEngDrag();
    void OnClilck();

    // ---- Whether it answers

    void SetOnClick(Action<> action);  // which lets it, unless there is none
    void SetClickEnabled(bool enabled) { canClick = enabled; }

    void SetColliderEnable(bool enable);
    void SetBoxCollirderEnable(bool enable);
    void SetCircleCollirderEnable(bool enable);
    void SetLocked(bool locked);  // by a tutorial: both are off meanwhile, whatever else is said of them
    bool IsCollidersEnabled() const;
    void SetBoxColliderSize(float width, float height);
    void SetCircleRedius(float radius);

    // Stays after a click, for tutorials to see.
    bool IsTapUp() const { return isTapUp; }
    void ResetIsTapUp() { isTapUp = false; }

    // ---- What it is drawn with: sprites take the tint, and both the order

    void SetSprites(std::vector<Ref<SpriteRenderer>> newSprites) { sprites = std::move(newSprites); }
    void SetParticles(std::vector<Ref<Renderer>> newRenderers) { renderers = std::move(newRenderers); }

    void SetColor(Color color);
    void FadeSpritesColor(Color target, float duration);

    // Nothing below 1.
    void AddOrderInLayer(int n) { ShiftOrder(std::max(n, 0)); }
    void SubOrderInLayer(int n) { ShiftOrder(-std::max(n, 0)); }

    Transform& CachedTransform() const { return Object().Transform(); }

    // ---- Only other editions call these

    void UnsetSprites() { sprites.clear(); }
    Color DefaultColor() const { return defaultColor; }
    Color PressColor() const { return pressColor; }

protected:
    virtual void Init() {}  // when it wakes
    virtual void OnClickAction() {}
    virtual void OnPointerDownAction() {}
    virtual void OnPointerUpAction() {}

    bool canClick = false;

private:
    void OnWake() final { Init(); }
    void ApplyColliders();
    void ShiftOrder(int by);

    Color defaultColor = WHITE;
    Color pressColor{0.5f, 0.5f, 0.5f, 1};
    Ref<BoxCollider2D> boxCollider;
    Ref<CircleCollider2D> circleCollider;

    Action<> onClick;
    std::vector<Ref<SpriteRenderer>> sprites;
    std::vector<Ref<Renderer>> renderers;
    bool wantsBox = true, wantsCircle = true, isLocked = false;
    bool isTapUp = false;

    REFLECT(MapTouchHandler, Behaviour, defaultColor, pressColor, Optional(boxCollider), Optional(circleCollider))
};

}
