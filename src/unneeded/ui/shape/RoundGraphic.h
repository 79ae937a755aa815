#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// Gives its graphic round corners. The texture is spread over the whole, whatever part of it the graphic would show.
class RoundGraphic : public MeshModifier {
public:
    float radius = 20;
    int cornerVertices = 8;  // triangles in each corner

    void Modify(UiMesh& mesh) const override;

    REFLECT(RoundGraphic, MeshModifier, radius, cornerVertices)
};

}
