#pragma once
#include "engine/ui/Graphic.h"

namespace Engine {

// Beside the mask of a list without a frame: where the list goes on beyond its upper or lower end, it fades out there
// in place of being cut.
class SoftEnds : public UiBehaviour, public Drawable {
public:
    Ref<RectTransform> content;
    float depth = 40;

    Drawable* AsDrawable() override { return this; }
    void Draw(DrawList& list) override;
    void DrawAfterChildren(DrawList& list) override;

    // For the graphics below it, while they are drawn.
    static void Fade(std::vector<Vertex>& quads);

private:
    REFLECT(SoftEnds, UiBehaviour, content, depth)
};

}
