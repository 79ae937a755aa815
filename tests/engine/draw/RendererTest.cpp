#include "TestWorld.h"
#include "engine/draw/Model.h"
#include "engine/object/Transform.h"

using namespace Engine;

class RendererTest : public TestWorld {
protected:
    // Turned by a quarter, and twice as wide before that.
    template<class T>
    T& AddTurned() {
        auto& renderer = scene.AddChild("Turned").AddComponent<T>();
        renderer.Object().Transform().SetWorldPlacement({{10, 0, 0}, Turned(90), {2, 1, 1}});
        return renderer;
    }

    static void ExpectBox(const Renderer& renderer, Vec3 min, Vec3 max) {
        EXPECT_LT(glm::distance(renderer.Bounds().min, min), 1e-4f);
        EXPECT_LT(glm::distance(renderer.Bounds().max, max), 1e-4f);
    }
};

TEST_F(RendererTest, KnowsTheBoxAroundItInTheWorld) {
    Mesh pyramid;
    pyramid.BecomePlaceholder();
    auto& model = AddTurned<MeshRenderer>();
    ExpectBox(model, {10, 0, 0}, {10, 0, 0});
    model.mesh = pyramid;
    ExpectBox(model, {9, -1, -0.5f}, {10, 1, 0.5f});

    Sprite sprite;
    sprite.size = {300, 100};
    sprite.pivot = {0, 0.5f};
    sprite.pixelsPerUnit = 100;
    auto& picture = AddTurned<SpriteRenderer>();
    picture.sprite = sprite;
    ExpectBox(picture, {9.5f, 0, 0}, {10.5f, 6, 0});
    picture.flipX = true;
    ExpectBox(picture, {9.5f, -6, 0}, {10.5f, 0, 0});
}
