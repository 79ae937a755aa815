#pragma once
#include <span>
#include "engine/base/Math.h"

namespace Engine {

class Camera;
class Material;
class Mesh;
class Texture;

struct Vertex {
    Vec3 position{0};  // in the world
    Vec2 uv{0};        // 0 to 1 of the texture
    Color color = WHITE;
    float edge = 0;  // for text: by how many pixels of the font's own size the shape grows; 0 is the plain face

    friend bool operator==(const Vertex&, const Vertex&) = default;
};

// What neighbours must share to be drawn in one go.
struct Surface {
    enum class Kind : std::uint8_t { Picture, Text };

    Ref<Texture> texture;  // none: plain colour
    Kind kind = Kind::Picture;
    bool isAdditive = false;
    Ref<Material> material;       // neighbours merge as long as it names no shader
    bool isOutsideMasks = false;  // shown where the masks around it hide all else
};

// Orders all that one camera draws: UI, sprites, particles and models in one sequence.
struct DrawOrder {
    int sortingLayer = 0;
    int sortingOrder = 0;
    float distance = 0;  // far first; a canvas shares one
};

// What is drawn in this frame. Equal orders keep the order of the object tree.
class DrawList {
public:
    virtual ~DrawList() = default;

    // The camera that it is for.
    virtual const Engine::Camera& Camera() const = 0;

    virtual void Triangles(const DrawOrder& order, const Surface& surface, std::span<const Vertex> vertices,
                           std::span<const std::uint32_t> indices) = 0;

    // Four vertices each, around the edge.
    virtual void Quads(const DrawOrder& order, const Surface& surface, std::span<const Vertex> vertices) = 0;

    // `joints` for a skinned mesh, one for each of its bones: they lead from the mesh to the world, and `place` only
    // tells where the model is.
    virtual void Model(const DrawOrder& order, const Mesh& mesh, Ref<Material> material, const Mat4& place,
                       std::span<const Mat4> joints) = 0;

    // From now on only inside this shape, until the matching EndMask. Masks nest.
    virtual void BeginMask(const DrawOrder& order, const Surface& surface, std::span<const Vertex> quads) = 0;
    virtual void EndMask() = 0;
};

// A component that draws something. Asked once a frame and camera while it is enabled and its object is active, in the
// order of the tree.
class Drawable {
public:
    virtual ~Drawable() = default;
    virtual void Draw(DrawList& list) = 0;
    virtual void DrawAfterChildren(DrawList&) {}

    // Whether nothing on and below its object is to be drawn. Asked before all else, also of a disabled component.
    virtual bool HidesObject() const { return false; }
};

}
