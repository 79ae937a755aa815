#pragma once
#include "core/Game.h"
#include "engine/draw/Renderer.h"

namespace Orbwell {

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

}
