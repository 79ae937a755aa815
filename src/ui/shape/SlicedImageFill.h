#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// Makes a bar of a sliced image, whose ends keep their form however full it is.
class SlicedImageFillBase : public MeshModifier {
public:
    float FillAmount() const { return fillAmount; }
    void SetFillAmount(float amount) { fillAmount = std::clamp(amount, 0.f, 1.f); }

    void Modify(UiMesh& mesh) const override;

protected:
    virtual int Axis() const = 0;  // 0: from the left, 1: from the bottom

private:
    struct Bar;
    void FillNormal(UiMesh& mesh, const Bar& bar) const;
    void FillInner(UiMesh& mesh, const Bar& bar) const;

    float fillAmount = 1;
    bool innerOnly = false;  // always show both ends; else the bar is cut off

    REFLECT(SlicedImageFillBase, MeshModifier, fillAmount, innerOnly)
};

class SlicedImageFillHorizon : public SlicedImageFillBase {
    int Axis() const override { return 0; }
    REFLECT(SlicedImageFillHorizon, SlicedImageFillBase)
};

class SlicedImageFillVertical : public SlicedImageFillBase {
    int Axis() const override { return 1; }
    REFLECT(SlicedImageFillVertical, SlicedImageFillBase)
};

}
