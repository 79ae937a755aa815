#pragma once
#include "core/Game.h"
#include "engine/animation/Curve.h"
#include "engine/ui/Graphic.h"

// Effects that move the vertices of a graphic, and leave its picture as it is.
namespace Orbwell {

// Mirrors its graphic in its own rectangle.
class ReverseGraphic : public MeshModifier {
public:
    bool isReverseX = true;
    bool isReverseY = true;
    void Modify(UiMesh& mesh) const override;
    REFLECT(ReverseGraphic, MeshModifier, isReverseX, isReverseY)
};

// Lets a text rise and fall along a curve over its width.
class TextCurve : public MeshModifier {
public:
    Curve curve;  // from 0 to 1
    float power = 0;
    bool isParallel = false;  // each character stays upright
    void Modify(UiMesh& mesh) const override;
    REFLECT(TextCurve, MeshModifier, curve, power, isParallel)
};

// Bends its graphic around a point below it.
class TextVertexesOnCircumference : public MeshModifier {
public:
    Vec3 originPos{0};  // its height alone counts
    float r = 5;        // degrees from the middle to each side

    void Modify(UiMesh& mesh) const override;

protected:
    Vec3 Bent(Vec3 position) const;

    REFLECT(TextVertexesOnCircumference, MeshModifier, originPos, r)
};

// The same for a sliced bar, whose right end follows how full it is.
class ImageVertexesOnCircumference : public TextVertexesOnCircumference {
public:
    float fillAmount = 1;
    void Modify(UiMesh& mesh) const override;
    REFLECT(ImageVertexesOnCircumference, TextVertexesOnCircumference, fillAmount)
};

}
