#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// Lets its graphic fade away where it leaves another rectangle to the left or right.
class ParentRectClip : public MeshModifier {
public:
    Ref<RectTransform> Parent;  // none: the one around it

    void Modify(UiMesh& mesh) const override;

protected:
    void OnLateFrame() override;

private:
    float exclusiveDistance = 50;  // over which it fades
    float lastPlace = 0;

    REFLECT(ParentRectClip, MeshModifier, Optional(Parent), exclusiveDistance)
};

}
