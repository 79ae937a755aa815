#include "engine/draw/Drawing.h"
#include "engine/Transform.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"

namespace Engine {

// So far away that nothing of the world comes before the overlay's camera.
constexpr float OVERLAY_DISTANCE = 50000;
constexpr float OVERLAY_DEPTH = 1e6f;

Drawing::Drawing() {
    World::I().onDraw.Add([this] { DrawFrame(); });
}

Camera& Drawing::Overlay() {
    if (overlay) return *overlay;
    GameObject& object = World::I().Kept().AddChild("Overlay");
    object.Transform().position.z = -OVERLAY_DISTANCE;
    overlay = object.AddComponent<Camera>();
    overlay->depth = OVERLAY_DEPTH;
    return *overlay;
}

// ---- A frame

void Drawing::DrawFrame() {
    std::multimap<std::pair<bool, float>, Ref<Camera>> inOrder;  // what fills a texture comes before what may show it
    for (const Ref<Camera>& camera : cameras) inOrder.emplace(std::pair(!camera->target, camera->depth), camera);
    for (const auto& [order, camera] : inOrder)
        if (camera && camera->IsEnabled()) Render(*camera);
}

void Drawing::Render(Camera& camera) {
    camera.onBeforeCull();
    camera.onBeforeRender();
    camera.onAfterRender();
}

// ---- What there is to draw

void Drawing::ListTree() {
    nodes.clear();
    items.clear();
    ListObject(World::I().Root());
}

void Drawing::ListObject(const GameObject& object) {
    if (!object.isLive) return;
    const std::size_t node = nodes.size();
    const std::size_t firstItem = items.size();
    for (const auto& component : object.components)
        if (Drawable* drawable = component->AsDrawable()) {
            const auto* behaviour = dynamic_cast<const Behaviour*>(component.get());
            items.push_back({drawable, !behaviour || behaviour->IsEnabled()});
        }
    if (std::any_of(items.begin() + firstItem, items.end(),
                    [](const Item& item) { return item.drawable->HidesObject(); }))
        return items.resize(firstItem);
    const bool isNode = items.size() > firstItem;
    if (isNode) nodes.push_back({1u << (object.layer & 31), firstItem, items.size()});
    for (const auto& child : object.children) ListObject(*child);
    if (isNode) nodes[node].endOfChildren = nodes.size();
}

void Drawing::Collect(DrawList& list) const { Collect(list, 0, nodes.size()); }

void Drawing::Collect(DrawList& list, std::size_t begin, std::size_t end) const {
    const Camera& camera = list.Camera();
    for (std::size_t i = begin; i < end; i = nodes[i].endOfChildren) {
        const Node& node = nodes[i];
        const std::span own(items.begin() + node.firstDrawable, items.begin() + node.endOfDrawables);
        if (std::ranges::any_of(own, [&](const Item& item) { return item.drawable->HidesObjectFrom(camera); }))
            continue;
        const bool isDrawn = camera.layerMask & node.layerBit;
        for (const Item& item : own)
            if (isDrawn && item.isEnabled) Protect("Draw", [&] { item.drawable->Draw(list); });
        Collect(list, i + 1, node.endOfChildren);
        for (std::size_t k = own.size(); k-- > 0;)
            if (isDrawn && own[k].isEnabled) Protect("Draw", [&] { own[k].drawable->DrawAfterChildren(list); });
    }
}

}
