#pragma once
#include <span>
#include "engine/draw/Model.h"

namespace Engine {

struct FlatVertex;

// Makes these the vertices to draw from, until the next call.
void UseFlat(std::span<const FlatVertex> vertices, std::span<const std::uint32_t> indices);

// Goes back to them after a model.
void UseFlatAgain();

// A mesh in the graphics library.
struct MeshBuffers {
    // Makes the mesh the one to draw from. Uploads what has changed.
    static void Use(const Mesh& mesh);
    static void LetGo(const Mesh& mesh) { mesh.buffers = nullptr; }

    // What its bones do to it.
    static void SetJoints(std::span<const Mat4> joints);

    MeshBuffers();
    ~MeshBuffers();
    MeshBuffers(const MeshBuffers&) = delete;

private:
    unsigned array = 0;
    std::array<unsigned, 2> buffers{};
};

}
