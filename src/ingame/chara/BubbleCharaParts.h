#pragma once
#include "core/Game.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics2D.h"

// What sits on the children of a pomm's bubble.
namespace Orbwell {

class BubbleChara;

// The glow of a bubble that is worth a look: a picture that stands still, and a light that runs round it.
class AppealEffect : public Behaviour {
public:
    void Show() { Object().SetActive(true); }
    void Hide() { Object().SetActive(false); }
    void SetMaterial(Ref<Material> material) { uvScrollRenderer->sharedMaterials = {material}; }
    void SetStableSprite(Ref<Sprite> sprite) { stableSprite->sprite = sprite; }

protected:
    void OnLateFrame() override;

private:
    Ref<SpriteRenderer> stableSprite;
    Ref<SpriteRenderer> uvScrollRenderer;

    REFLECT(AppealEffect, Behaviour, stableSprite, uvScrollRenderer)
};

// While it is enabled, a bubble that is squeezed against walls for too long loses one of its characters.
class BubbleCharaDetectStuck : public Behaviour, public ITrigger2D {
public:
    static constexpr float PreserveTime = 3;  // against one wall; against two, half of it

protected:
    void OnEnable() override { Watch(true); }
    void OnDisable() override { Watch(false); }
    void OnTriggerEnter(const Contact2D& contact) override;
    void OnTriggerExit(const Contact2D& contact) override;
    void OnFrame() override;

private:
    void Watch(bool watches);

    Ref<BubbleChara> parent;
    Ref<CircleCollider2D> detectCollider2D;
    int touchCount = 0;
    float preserveRemainingTime = PreserveTime;

    REFLECT(BubbleCharaDetectStuck, Behaviour, Optional(parent), Own(detectCollider2D))
};

}
