/*
 * Gives shape tests a sliced bar and hands them its mesh after an effect has changed it, without
 * drawing it.
 */
#pragma once
#include "TestWorld.h"
#include "engine/ui/Graphic.h"

// A bar of 200 x 20 around the origin, whose ends are 20 long.
class ShapeWorld : public TestWorld {
protected:
    ShapeWorld() {
        // Ends of 20 in a sprite 60 wide make three equal parts, so each slice takes a third of
        // the texture.
        sprite.size = sprite.area.max = {60, 20};
        sprite.border = {20, 0, 20, 0};
        image.sprite = sprite;
        Engine::RectOf(object).SetSize({200, 20});
    }

    Engine::UiMesh Modified(const Engine::MeshModifier& effect) {
        Engine::UiMesh mesh;
        for (const float edges : {0, 1, 2}) {
            constexpr float PLACES[] = {-100, -80, 80, 100};
            const int i = int(edges);
            // For i = 1 this is the middle, from -80 to 80, with a texture range from 1/3 to 2/3.
            mesh.AddQuad({{PLACES[i], -10}, {PLACES[i + 1], 10}}, {{edges / 3, 0}, {(edges + 1) / 3, 1}},
                         Engine::WHITE);
        }
        effect.Modify(mesh);
        return mesh;
    }

    Engine::Sprite sprite;
    // Has to stay above the image, whose initializer uses it.
    Engine::GameObject& object = scene.AddChild("bar");
    Engine::Image& image = object.AddComponent<Engine::Image>();
};
