#pragma once
#include "engine/draw/DrawList.h"
#include "engine/draw/Model.h"
#include "engine/draw/Shaders.h"

namespace Engine {

// As the graphics library gets it, in 32 bytes.
struct FlatVertex {
    Vec3 position{0};
    Vec2 uv{0};
    std::uint32_t color = 0xffffffff;
    std::uint32_t added = 0;
    std::uint8_t layer = 0;       // of the texture array
    std::uint8_t isAdditive = 0;  // 255: adds its light to what is behind
    std::uint8_t growth = 0;      // of text: 255 is as far as its distance field reaches
    std::uint8_t isPlain = 0;     // 255: without a texture
};

// What the vertices of one batch have in common.
struct Look {
    const Shader* shader = nullptr;  // of the three that most things share, or named by the material
    unsigned textures = 0;           // an array; 0 for plain colour, which goes with any
    bool isSmooth = true;
    bool repeats = false;
    bool isOutsideMasks = false;
    bool isSimple = true;         // all of it is textured, and adds no light
    Ref<Material> material = {};  // where it has a shader of its own
};

// Indices in a row.
struct Part {
    std::size_t first = 0;
    std::size_t count = 0;
};

constexpr int NO_MASK = -1;

struct MaskShape {
    Look look = {};
    Part part = {};
    int around = NO_MASK;  // the mask that this one lies in
    int depth = 1;         // how many masks there are with this one
};

struct ModelShape {
    Ref<const Mesh> mesh;
    Ref<Material> material;
    Mat4 place;
    std::vector<Mat4> joints;
};

struct Batch {
    Look look = {};
    Part part = {};
    Rect area = {};  // that it may cover, of a view from -1 to 1
    int mask = NO_MASK;
    int model = -1;                                          // or a flat part
    std::optional<std::uint64_t> depthOrder = std::nullopt;  // of models: equal ones share a part of the depth range
};

// Takes what one camera draws, puts it in order and merges what looks alike, unless that would change the picture.
class SortedList final : public DrawList {
public:
    explicit SortedList(const Engine::Camera& camera);

    const Engine::Camera& Camera() const override { return camera; }
    void Triangles(const DrawOrder& order, const Surface& surface, std::span<const Vertex> vertices,
                   std::span<const std::uint32_t> indices) override;
    void Quads(const DrawOrder& order, const Surface& surface, std::span<const Vertex> vertices) override;
    void Model(const DrawOrder& order, const Mesh& mesh, Ref<Material> material, const Mat4& place,
               std::span<const Mat4> joints) override;
    void BeginMask(const DrawOrder& order, const Surface& surface, std::span<const Vertex> quads) override;
    void EndMask() override;

    void Sort();

    // Valid after Sort.
    Mat4 view;  // from the world to what the camera shows
    std::vector<FlatVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Batch> batches;
    std::vector<MaskShape> masks;
    std::vector<ModelShape> models;

private:
    struct Item {
        std::uint64_t order;  // near the front of the screen last
        float distance;
        Batch batch;
    };

    // Nothing when the camera sees none of it.
    std::optional<Batch> AddVertices(const Surface& surface, std::span<const Vertex> added);
    std::optional<Batch> AddTriangles(const Surface& surface, std::span<const Vertex> corners,
                                      std::span<const std::uint32_t> cornerIndices);
    void AddItem(const DrawOrder& order, Batch batch);
    void AddSmallModel(const DrawOrder& order, const Mesh& mesh, Ref<Material> material, const Mat4& place);

    using Members = std::vector<const Batch*>;  // of a batch, as they came
    std::size_t FindBatch(const Batch& next, std::span<const Members> members);

    const Engine::Camera& camera;
    std::vector<Item> items;
    std::vector<std::uint32_t> unsortedIndices;
    int mask = NO_MASK;
};

}
