#pragma once
#include "engine/draw/DrawList.h"

namespace Engine {

// Bands that turn their face to the camera: lines, trails.
class Band {
public:
    explicit Band(const Camera& camera);

    struct Look {
        float startWidth = 0.1f;
        float endWidth = 0.1f;
        Color startColor = WHITE;
        Color endColor = WHITE;
        float tile = 0;  // the length of one copy of the texture; 0 stretches it over the whole
    };

    // Less than two different points are no band.
    void Add(std::span<const Vec3> path, const Look& look);

    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;

private:
    Vec3 ToEdge(std::span<const Vec3> path, std::size_t point) const;

    const Vec3 sight;
};

}
