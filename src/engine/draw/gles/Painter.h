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

// The graphics library works on one frame while the game makes the next, and on no more. Left alone, it would gather
// frames for as long as nobody looks at them, and keep all that they are drawn from.
void SendFrame();
void AwaitLastFrame();

}
