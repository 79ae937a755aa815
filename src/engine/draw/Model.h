#pragma once
#include "engine/draw/Renderer.h"

namespace Engine {

struct MeshVertex {
    Vec3 position{0};
    Vec3 normal{0, 0, -1};
    Vec2 uv{0};
    glm::u8vec4 color{255};  // times the material's
    glm::u8vec4 line{255};   // of the outline there, times the material's
    std::array<std::uint8_t, 4> bones{};
    Vec4 weights{0};
};

struct MeshBuffers;

// A shape of triangles, from a model file or made in code.
class Mesh : public Asset {
public:
    std::vector<MeshVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Mat4> bindPoses;  // for a skinned mesh, one for each bone

    // As Mesh::Unpack in Model.cpp reads it.
    void Unpack(std::vector<std::uint8_t> bytes) override;
    void BecomePlaceholder() override;

    // To be called after each change of the vertices or indices.
    void Changed() {
        hasChanged = true;
        bounds.reset();
    }
    const Rect3& Bounds() const;

private:
    friend struct MeshBuffers;
    mutable bool hasChanged = true;
    mutable std::optional<Rect3> bounds;
    mutable std::shared_ptr<MeshBuffers> buffers;  // in the graphics library, from the first use on

    REFLECT(Mesh, Asset)
};

class MeshRenderer : public Renderer {
public:
    Ref<Mesh> mesh;

    void Draw(DrawList& list) override;
    Rect3 Bounds() const override { return mesh ? InWorld(mesh->Bounds()) : Renderer::Bounds(); }
    REFLECT(MeshRenderer, Renderer, Optional(mesh))
};

// Its vertices follow the objects that are its bones.
class SkinnedMeshRenderer : public MeshRenderer {
public:
    std::vector<Ref<GameObject>> bones;

    void Draw(DrawList& list) override;
    REFLECT(SkinnedMeshRenderer, MeshRenderer, bones)
};

// The one directional light, and what lights everything else.
class Light : public Behaviour {
public:
    Color color = WHITE;
    float intensity = 1;
    Color ambient{0.6f, 0.6f, 0.6f, 1};

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    REFLECT(Light, Behaviour, color, intensity, ambient)
};

}
