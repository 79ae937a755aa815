#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// A look for several texts, as content gives it.
class OutlineAndShadowSetting : public Asset {
public:
    Color OutlineColor{0, 0, 0, 1};
    float OutlineDistance = 0;
    bool UseShadow = false;
    Color ShadowColor{0, 0, 0, 1};
    float ShadowDistanceX = 0;
    float ShadowDistanceY = 0;

    REFLECT(OutlineAndShadowSetting, Asset, OutlineColor, OutlineDistance, UseShadow, ShadowColor, ShadowDistanceX,
            ShadowDistanceY)
};

// Draws its graphic again around and below itself.
class OutlineAndShadow : public MeshModifier {
public:
    float OutlineDistance = 1;
    Color OutlineColor{0, 0, 0, 1};
    bool UseShadow = false;
    Vec2 ShadowDistance{0, -1};
    Color ShadowColor{0, 0, 0, 1};

    // Without one there is no outline.
    void SetFromOutlineSettingAsset(Ref<OutlineAndShadowSetting> setting);

    void Modify(UiMesh& mesh) const override;

    REFLECT(OutlineAndShadow, MeshModifier, OutlineDistance, OutlineColor, UseShadow, ShadowDistance, ShadowColor)
};

// An outline that changes its color from the top to the bottom of each character.
class GradientOutline : public MeshModifier {
public:
    Color topColor = WHITE;
    Color bottomColor = WHITE;
    Vec2 distance{0};

    void Modify(UiMesh& mesh) const override;

    REFLECT(GradientOutline, MeshModifier, topColor, bottomColor, distance)
};

}
