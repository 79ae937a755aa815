#include "engine/ui/Graphic.h"
#include "engine/GameObject.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"

namespace Engine {

void UiMesh::AddQuad(const Rect& place, const Rect& uv, Color color) {
    vertices.push_back({{place.min, 0}, uv.min, color});
    vertices.push_back({{place.min.x, place.max.y, 0}, {uv.min.x, uv.max.y}, color});
    vertices.push_back({{place.max, 0}, uv.max, color});
    vertices.push_back({{place.max.x, place.min.y, 0}, {uv.max.x, uv.min.y}, color});
}

std::vector<Vertex> UiMesh::Triangles() const {
    std::vector<Vertex> triangles;
    for (std::size_t quad = 0; quad + 3 < vertices.size(); quad += 4)
        for (const int corner : {0, 1, 2, 2, 3, 0}) triangles.push_back(vertices[quad + corner]);
    return triangles;
}

void UiMesh::SetTriangles(std::span<const Vertex> triangles) {
    vertices.clear();
    while (triangles.size() >= 3) {
        const bool isQuad = triangles.size() >= 6 && triangles[2] == triangles[3] && triangles[5] == triangles[0];
        for (const int corner : {0, 1, 2, isQuad ? 4 : 2}) vertices.push_back(triangles[corner]);
        triangles = triangles.subspan(isQuad ? 6 : 3);
    }
}

Ref<Engine::Canvas> Graphic::Canvas() const { return Object().FindComponentAbove<Engine::Canvas>(); }

Material& Graphic::OwnMaterial() {
    if (!ownMaterial) ownMaterial = material ? material->Copy() : std::make_unique<Material>();
    material = *ownMaterial;
    return *ownMaterial;
}

Surface Graphic::Look() const { return {.texture = nullptr, .material = material}; }

void Graphic::Draw(DrawList& list) {
    const auto canvas = Canvas();
    if (!IsEnabled() || !canvas || !canvas->IsEnabled()) return;
    UiMesh mesh;
    Build(mesh);
    for (const auto& component : Object().Components())
        if (const auto modifier = Ref<MeshModifier>::From(component)) modifier->Modify(mesh);
    Finish(mesh);
    const Placement place = Object().Transform().WorldPlacement();
    for (Vertex& vertex : mesh.vertices) {
        vertex.position = place.At(vertex.position);
        vertex.color.a *= rendererAlpha;
    }
    list.Quads({.sortingOrder = canvas->ActiveSortingOrder()}, Look(), mesh.vertices);
}

bool Graphic::IsHit(Vec2 point) const { return Rectangle().LocalRect().Contains(point); }

}
