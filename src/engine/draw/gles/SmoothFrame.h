#pragma once
#include "engine/draw/Texture.h"

namespace Engine {

class SortedList;

// Draws with four samples for each pixel, and joins them in the target. Targets of one size share one.
class SmoothFrame {
public:
    static bool Suits(const SortedList& list);

    static SmoothFrame& For(const RenderTexture& target);
    void JoinInto(const RenderTexture& target, glm::ivec2 corner, glm::ivec2 end) const;

    // At the end of each frame. They are large, so none outlives its use by long.
    static void DropUnused();

    SmoothFrame(int width, int height);
    ~SmoothFrame();
    SmoothFrame(const SmoothFrame&) = delete;

    unsigned frame = 0;

private:
    const glm::ivec2 size;
    unsigned buffers[2]{};  // colours, and depth with stencil
    int idleFrames = 0;
};

}
