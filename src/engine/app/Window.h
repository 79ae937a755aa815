#pragma once
#include <memory>
#include "engine/Math.h"

struct SDL_Window;

namespace Engine {

// What the game is drawn with, and where it shows. There is one at a time.
class Window {
public:
    enum class Kind { Shown, Offscreen };

    // Throws where the machine has no OpenGL ES 3.
    Window(Kind kind, Vec2 size);
    ~Window();

    // Shows what was drawn in this frame, and waits for the display.
    void Show();

    // For tests and tools: one that nobody sees, and that stays to the end of the program.
    static void KeepOffscreen();

private:
    const Kind kind;
    SDL_Window* window = nullptr;
    void* context = nullptr;
};

}
