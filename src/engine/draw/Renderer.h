#pragma once
#include "engine/draw/DrawList.h"
#include "engine/draw/Texture.h"
#include "engine/object/Behaviour.h"

namespace Engine {

// Sorting layers from back to front.
ENUM(SortingLayer, int, Default, Balloon, Overlay)

// The base of what draws in the world.
class Renderer : public Behaviour, public Drawable {
public:
    SortingLayer sortingLayer = SortingLayer::Default;
    int sortingOrder = 0;

    // Shared with all who use it; a change shows everywhere.
    std::vector<Ref<Material>> sharedMaterials;

    // This renderer's own copy, made at the first call. Another shared material takes its place.
    Material& OwnMaterial(int index = 0);

    Drawable* AsDrawable() override { return this; }

    // The box in the world around its sprite or mesh, the latter without the motions of its bones. Of others, only
    // where they are.
    virtual Rect3 Bounds() const { return InWorld({}); }

protected:
    Rect3 InWorld(const Rect3& own) const;
    DrawOrder Order(const DrawList& list) const;

    // Its own copy if there is one, else the shared one, or nothing.
    Ref<Material> MaterialInUse(int index = 0) const;

private:
    struct OwnMaterialOf {
        Ref<Material> shared;
        std::unique_ptr<Material> copy;
    };
    std::map<int, OwnMaterialOf> ownMaterials;

    REFLECT(Renderer, Behaviour, sortingLayer, sortingOrder, sharedMaterials)
};

class SpriteRenderer : public Renderer {
public:
    Ref<Sprite> sprite;
    Color color = WHITE;
    bool flipX = false;
    bool flipY = false;
    bool isAdditive = false;
    Vec2 slicedSize{0};  // in world units; 0 draws the sprite at its own size

    void Draw(DrawList& list) override;
    Rect3 Bounds() const override;
    REFLECT(SpriteRenderer, Renderer, Optional(sprite), color, flipX, flipY, isAdditive, slicedSize)
};

// A band through points: ropes, beams, aiming lines.
class LineRenderer : public Renderer {
public:
    std::vector<Vec3> points;
    bool isInWorld = true;
    float startWidth = 0.1f;
    float endWidth = 0.1f;
    Color startColor = WHITE;
    Color endColor = WHITE;
    Ref<Texture> texture;
    bool repeatsTexture = false;

    void Draw(DrawList& list) override;
    REFLECT(LineRenderer, Renderer, points, isInWorld, startWidth, endWidth, startColor, endColor, Optional(texture),
            repeatsTexture)
};

}
