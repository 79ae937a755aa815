#pragma once
#include "engine/draw/Model.h"

namespace Engine {

// What a mesh's file holds. A scenery has 100 000 vertices, so it is read on any thread, before there is a mesh.
class MeshFile {
public:
    // Throws what is wrong with it.
    explicit MeshFile(std::span<const std::uint8_t> bytes);

    void MoveInto(Mesh& mesh);

private:
    std::vector<MeshVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Mat4> bindPoses;
};

}
