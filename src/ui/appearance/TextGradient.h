#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// Colors each character of a text from its top to its bottom, in place of the text's own color.
class TextGradient : public MeshModifier {
public:
    float Offset = 0;  // 1 moves the top color down to the bottom
    Color TopColor = WHITE;
    Color BottomColor = WHITE;

    void Modify(UiMesh& mesh) const override;

    REFLECT(TextGradient, MeshModifier, Offset, TopColor, BottomColor)
};

}
