#pragma once
#include "engine/draw/gles/SortedList.h"

namespace Engine {

// What lights models: without a light, all sides alike.
struct Lighting {
    Vec3 toLight{0, 0, -1};
    Color color{0};
    Color ambient = WHITE;
};

// Draws what a camera sees into its part of the target. Gives the number of draw calls.
int Paint(const SortedList& list, const RenderTexture& target, const Lighting& lighting);

}
