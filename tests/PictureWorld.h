#pragma once
#include "TestWorld.h"
#include "engine/app/Window.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/object/Transform.h"

// Drawing takes most of a frame here, so only the tests that look at pictures have graphics.
struct Graphics {
    Graphics() { Engine::Window::KeepOffscreen(); }
    ~Graphics() { Engine::Window::LeaveOffscreen(); }
};

// A world that is seen: by one camera, on a tiny screen of 8 x 8 pixels, where each is one unit of the world. The lower
// left one lies at (0, 0).
class PictureWorld : Graphics, public TestWorld {
protected:
    static constexpr int SIZE = 8;

    PictureWorld() {
        Engine::Device::I().screenSize = Engine::Vec2(SIZE);
        camera.Object().Transform().position = {SIZE / 2, SIZE / 2, -10};
        camera.orthographicSize = SIZE / 2;
    }

    // Letters for pixels, from the top row down: red, green, blue, yellow, magenta, cyan, white, "." for black, and "?"
    // for anything between.
    static std::string Letters(const Engine::Picture& picture) {
        std::string text;
        for (int y = picture.height; y-- > 0; text += '\n')
            for (int x = 0; x < picture.width; ++x) {
                const std::uint8_t* pixel = &picture.pixels[std::size_t(y * picture.width + x) * 4];
                const auto isMixed = [](int value) { return value > 20 && value < 235; };
                const int color = (pixel[0] > 127) + (pixel[1] > 127) * 2 + (pixel[2] > 127) * 4;
                text += std::any_of(pixel, pixel + 3, isMixed) ? '?' : ".RGYBMCW"[color];
            }
        return text;
    }

    std::string Show() {
        Frames(1);
        return "\n" + Letters(Engine::Drawing::I().Screen().Read());
    }

    Engine::Camera& camera = scene.AddChild("Eye").AddComponent<Engine::Camera>();
};
