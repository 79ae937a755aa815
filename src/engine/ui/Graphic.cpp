/*
 * Turns a graphic into quads for a DrawList. Draw gets place, order and alpha from CanvasPass, and
 * Shape moves a copy of the mesh there once Refresh has brought it up to date. Refresh runs Build,
 * then the modifiers, then Finish. Mask hands the same shape to BeginMask, and ends it in
 * DrawAfterChildren.
 */
#include "engine/ui/Graphic.h"
#include "engine/object/GameObject.h"
#include "engine/ui/SoftEnds.h"
#include "engine/ui/UiScope.h"

namespace Engine {

// ---- Meshes

void UiMesh::AddQuad(const Rect& place, const Rect& uv, Color color) {
    vertices.push_back({{place.min, 0}, uv.min, color});
    vertices.push_back({{place.min.x, place.max.y, 0}, {uv.min.x, uv.max.y}, color});
    vertices.push_back({{place.max, 0}, uv.max, color});
    vertices.push_back({{place.max.x, place.min.y, 0}, {uv.max.x, uv.min.y}, color});
}

// ---- Drawing

Ref<Engine::Canvas> Graphic::Canvas() const { return Object().FindComponentAbove<Engine::Canvas>(); }

Material& Graphic::OwnMaterial() {
    // Also true when material has been set to another since: that one is then copied, so that
    // changes don't reach a shared original.
    if (!ownMaterial || material != ownMaterial.get()) {
        ownMaterial = material ? material->Copy() : std::make_unique<Material>();
        material = *ownMaterial;
    }
    return *ownMaterial;
}

Surface Graphic::Look() const { return {.texture = nullptr, .material = material}; }

void Graphic::Refresh() {
    // A modifier that has gone leaves a null here, and the list is then collected anew, in the
    // order of the components.
    if (!isBuilt || std::ranges::any_of(modifiers, [](const auto& modifier) { return !modifier; })) {
        modifiers.clear();
        watch.Clear();
        watch.Add(*this);
        for (const Ref<Component>& component : Object().Components())
            if (MeshModifier* modifier = CastTo<MeshModifier>(*component)) {
                modifiers.push_back(modifier);
                watch.Add(*modifier);
            }
    }
    const Rect rect = Rectangle().LocalRect();
    const bool hasChanged = watch.HasChanged();
    // isBuilt is set whatever the rest says. Rebuild clears it, which forces both a new list and a
    // new mesh.
    if (std::exchange(isBuilt, true) && !hasChanged && rect == builtFor) return;
    builtFor = rect;
    mesh.vertices.clear();
    Build(mesh);
    for (const Ref<MeshModifier>& modifier : modifiers) modifier->Modify(mesh);
    Finish(mesh);
}

std::vector<Vertex> Graphic::Shape(const Placement& place, Color tint) {
    Refresh();
    const Vec3 right = place.rotation * Vec3(place.scale.x, 0, 0);
    const Vec3 up = place.rotation * Vec3(0, place.scale.y, 0);
    const Vec3 front = place.rotation * Vec3(0, 0, place.scale.z);
    // A copy, since the kept mesh stays untinted and in the rectangle's own space: a graphic that
    // only moves or fades needs no new Build.
    std::vector<Vertex> shape = mesh.vertices;
    for (Vertex& vertex : shape) {
        const Vec3 own = vertex.position;
        vertex.position = place.position + right * own.x + up * own.y + front * own.z;
        vertex.color *= tint;
    }
    return shape;
}

void Graphic::Draw(DrawList& list) {
    const UiScope scope = CanvasPass::I().Of(Object(), list);
    const float alpha = rendererAlpha * scope.alpha;
    if (!scope.canvas || !scope.isShown || alpha <= 0) return;
    // Mask::Draw asks for the shape itself, so a hidden graphic still cuts.
    if (const auto mask = Object().GetComponent<Mask>(); mask && mask->IsEnabled() && !mask->showsGraphic) return;
    std::vector<Vertex> shape = Shape(scope.place, tint * Color(1, 1, 1, alpha));
    SoftEnds::Fade(shape);
    list.Quads(scope.order, Look(), shape);
}

bool Graphic::IsHit(Vec2 point) const { return Rectangle().LocalRect().Contains(point); }

void MeshModifier::OnAdd() {
    UiBehaviour::OnAdd();
    // Without this, Refresh could keep its old list, which doesn't hold the new modifier.
    if (const auto graphic = Object().GetComponent<Graphic>()) graphic->Rebuild();
}

// ---- Masks

void Mask::Draw(DrawList& list) {
    const UiScope scope = CanvasPass::I().Of(Object(), list);
    isOpen = scope.canvas && scope.isShown;
    if (!isOpen) return;
    const auto graphic = Object().GetComponent<Graphic>();
    const bool hasShape = graphic && graphic->IsEnabled() && !CastTo<TouchArea>(*graphic);
    UiMesh mesh;
    if (hasShape) {
        mesh.vertices = graphic->Shape(scope.place, WHITE);
        for (Vertex& vertex : mesh.vertices) vertex.color = WHITE;  // also what can't be seen cuts
    } else {
        mesh.AddQuad(Rectangle().LocalRect(), {}, WHITE);
        for (Vertex& vertex : mesh.vertices) vertex.position = scope.place.At(vertex.position);
    }
    list.BeginMask(scope.order, hasShape ? graphic->Look() : Surface(), mesh.vertices);
}

void Mask::DrawAfterChildren(DrawList& list) {
    // Ends only what Draw has begun: where that returned early, isOpen is false.
    if (std::exchange(isOpen, false)) list.EndMask();
}

}
