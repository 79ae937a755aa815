#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Camera;
class Label;
class SpriteRenderer;
}

namespace Orbwell {

// A sign that stays over something in the scenery of an event: a name, a balloon.
class UIFollowTransformObject : public UiBehaviour {
public:
    void SetUpFollowObject(Ref<Camera> camera, Ref<Transform> target);
    Vec2 offset{0};

private:
    void OnWake() override { SetUpFollowObject(modelCamera, targetRoot); }
    void OnLateFrame() override;
    Vec2 TargetPlace() const;

    Ref<Camera> modelCamera;  // that sees the scenery
    Ref<Transform> targetRoot;
    bool autoOffset = false;  // it keeps the distance that the template has given it

    REFLECT(UIFollowTransformObject, UiBehaviour, offset, Optional(modelCamera), Optional(targetRoot), autoOffset)
};

// A name for such a sign. One as wide as that stands in two rows, the first narrower than `firstRowWidth`.
std::string InRows(const Label& label, const std::string& name, float width, float firstRowWidth);

// A flat shadow that stays on the ground below somebody. Whoever owns it shows it.
class EventCharaShadow : public Behaviour {
public:
    void SetRootOrder(Ref<Transform> root) { rootOrder = root; }
    void SetEnableFollowPosZ(bool enabled) { isFollowPosZ = enabled; }

private:
    void OnWake() override;
    void OnLateFrame() override;

    Vec3 position{0}, scale{1};
    Ref<SpriteRenderer> spriteRenderer;
    float mulDistAlpha = 0;  // how much it pales for each unit that it comes nearer
    Ref<Transform> rootOrder;
    bool isFollowPosZ = true;

    REFLECT(EventCharaShadow, Behaviour, position, scale, spriteRenderer, mulDistAlpha)
};

}
