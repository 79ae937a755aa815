#pragma once
#include "core/Game.h"

namespace Engine {
class SpriteRenderer;
}

namespace Orbwell {

// The shadow below a model: it follows a bone, and shrinks and fades as that rises.
class CharaModelShadowControl : public Behaviour {
public:
    float HeightToScaleDown = 0.5f;
    float HeightToAlphaDown = 0.5f;
    bool IsChaseY = false;    // it goes up and down with the model, as on a slope
    float DefaultChaseY = 0;  // how far below the bone it then is
    Vec3 BaseScale{1};        // on the ground
    Color BaseColor = WHITE;

    // Takes its present size and colour for those on the ground.
    void SetShadowRenderer(Ref<SpriteRenderer> renderer);
    Ref<SpriteRenderer> ShadowRenderer() const { return shadowRenderer; }

    // For another model, or one that has been moved to another parent.
    void Rebind(GameObject& root);

    void ShowShadow();
    void HideShadow();
    void SetDefaultChaseY();

    // ---- Only other editions call these

    void SetEnableChaseY() { IsChaseY = true; }
    void SetDisableChaseY() { IsChaseY = false; }

protected:
    void OnWake() override;
    virtual void UpdateShadow();

private:
    void OnLateFrame() override { UpdateShadow(); }

    Ref<SpriteRenderer> shadowRenderer;
    Ref<GameObject> moveTransformTarget;

    REFLECT(CharaModelShadowControl, Behaviour, Optional(shadowRenderer), HeightToScaleDown, HeightToAlphaDown,
            IsChaseY)
};

}
