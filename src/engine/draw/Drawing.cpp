/*
 * Draws a frame whenever the world's onDraw fires. The object tree is first flattened into nodes
 * and items, which all cameras of the frame share; then the cameras are put in order, and each one
 * still enabled and not painted over is rendered. Render collects the drawables of the camera's
 * layers into a sorted list, paints it and applies the filter. Cameras and lights enter and leave
 * their lists themselves.
 */
#include "engine/draw/Drawing.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/draw/gles/Painter.h"
#include "engine/draw/gles/TextureStore.h"
#include "engine/flow/Guard.h"
#include "engine/object/Transform.h"

namespace Engine {

// So far away that nothing of the world comes before the overlay's camera.
constexpr float OVERLAY_DISTANCE = 50000;
// High enough to come after cameras of ordinary depth.
constexpr float OVERLAY_DEPTH = 1e6f;

Drawing::Drawing() {
    World::I().onDraw.Add([this] { DrawFrame(); });
}

Drawing::~Drawing() = default;

// Made at the first request, so a program that puts nothing above the rest has no such camera.
Camera& Drawing::Overlay() {
    if (overlay) return *overlay;
    GameObject& object = World::I().Kept().AddChild("Overlay");
    object.Transform().position.z = -OVERLAY_DISTANCE;
    overlay = object.AddComponent<Camera>();
    overlay->depth = OVERLAY_DEPTH;
    return *overlay;
}

// ---- A frame

// Whether nothing of what the other one draws is seen in the end.
static bool PaintsOver(const Camera& later, const Camera& earlier) {
    // The later one must fill its background with colour, on the same target, over at least the
    // same area. A full viewport covers the right half, but not the other way round.
    return later.background == Camera::Background::Color && later.target == earlier.target &&
           glm::all(glm::lessThanEqual(later.viewport.min, earlier.viewport.min)) &&
           glm::all(glm::greaterThanEqual(later.viewport.max, earlier.viewport.max));
}

void Drawing::DrawFrame() {
    if (HasGraphics()) AwaitLastFrame();
    TextureStore::UploadAhead();
    if (!HasGraphics()) return;
    calls = 0;
    ListTree();
    isInFrame = true;
    // Resets the flag however the frame ends, or later calls of Render would go on using an old
    // tree.
    const Guard end([this] { isInFrame = false; });
    Screen().Clear({0, 0, 0, 1});

    // false sorts before true, so cameras with a target come first, then lower depths. Equal keys
    // keep the order in which the cameras were enabled. Being a copy, it also survives hooks that
    // change `cameras`.
    std::multimap<std::pair<bool, float>, Ref<Camera>> inOrder;  // what fills a texture comes before what may show it
    for (const Ref<Camera>& camera : cameras) inOrder.emplace(std::pair(!camera->target, camera->depth), camera);
    const auto isOn = [&](const Ref<Camera>& camera) {  // another one's hook may have ended it
        return std::ranges::find(cameras, camera) != cameras.end();
    };
    for (auto next = inOrder.begin(); next != inOrder.end();) {
        // Steps on before drawing, so that `next` to the end are just the cameras that come later
        // and might paint over this one.
        const Ref<Camera> camera = (next++)->second;
        const auto isOver = [&](const auto& later) { return isOn(later.second) && PaintsOver(*later.second, *camera); };
        if (isOn(camera) && std::none_of(next, inOrder.end(), isOver)) Render(*camera);
    }
    SendFrame();
}

RenderTexture& Drawing::Screen() {
    const glm::ivec2 size = Device::I().screenSize;
    // A new size replaces the texture, so don't keep the reference from one frame to the next.
    if (!screen || size != glm::ivec2(screen->Width(), screen->Height()))
        screen = std::make_unique<RenderTexture>(size.x, size.y);
    return *screen;
}

void Drawing::Render(Camera& camera) {
    if (!HasGraphics()) return;
    // Within a frame the tree is already listed. Objects added by a hook during the frame
    // therefore appear only after the next listing.
    if (!isInFrame) ListTree();
    camera.onBeforeCull();
    SortedList list(camera);
    Collect(list, 0, nodes.size());
    list.Sort();

    camera.onBeforeRender();
    RenderTexture& target = camera.target ? *camera.target : Screen();
    calls += Paint(list, target, CurrentLighting());
    camera.onAfterRender();
    if (camera.filter) Filter(camera, target);
}

// Only the light that was enabled first counts. It shines along its z axis, and the negated axis
// points back towards it.
Lighting Drawing::CurrentLighting() const {
    if (lights.empty()) return {};
    const Light& light = *lights.front();
    const Vec3 away = light.Object().Transform().WorldPlacement().rotation * Vec3(0, 0, 1);
    return {-away, light.color * light.intensity, light.ambient};
}

void Drawing::Filter(const Camera& camera, RenderTexture& target) {
    const Vec2 whole(target.Width(), target.Height());
    // Whole pixels. Cameras that share an edge round it alike, so no gap or overlap arises between
    // them.
    const Rect part{glm::round(camera.viewport.min * whole), glm::round(camera.viewport.max * whole)};
    if (part.Size().x < 1 || part.Size().y < 1) return;
    RenderTexture source(int(part.Size().x), int(part.Size().y));
    RenderTexture result(source.Width(), source.Height());
    // The filter reads a copy, since a texture can't dependably be read while it is drawn into.
    TextureStore::CopyPart(target, part, source);
    Protect("a camera's filter", [&] { camera.filter(source, result); });
    TextureStore::CopyBack(result, target, part);
}

// ---- What there is to draw

void Drawing::ListTree() {
    nodes.clear();
    items.clear();
    ListObject(World::I().Root());
}

// Parents come before their children, so all below a node follows it directly, up to
// endOfChildren. An object without drawables gets no node, and what lies below it counts towards
// the nearest node above.
void Drawing::ListObject(const GameObject& object) {
    if (!object.isLive) return;
    const std::size_t node = nodes.size();
    const std::size_t firstItem = items.size();
    for (const auto& component : object.components)
        if (Drawable* drawable = component->AsDrawable()) {
            const auto* behaviour = dynamic_cast<const Behaviour*>(component.get());
            // A drawable that is no Behaviour can't be disabled and counts as enabled.
            items.push_back({drawable, !behaviour || behaviour->IsEnabled()});
        }
    // Returning before the children leaves out the whole branch; the items just added are taken
    // back.
    if (std::any_of(items.begin() + firstItem, items.end(),
                    [](const Item& item) { return item.drawable->HidesObject(); }))
        return items.resize(firstItem);
    const bool isNode = items.size() > firstItem;
    if (isNode) nodes.push_back({1u << (object.layer & 31), firstItem, items.size()});
    for (const auto& child : object.children) ListObject(*child);
    // Looked up again by its index, because the children may have made the vector move. Node 0
    // with two nodes below it gets 3.
    if (isNode) nodes[node].endOfChildren = nodes.size();
}

void Drawing::Collect(DrawList& list, std::size_t begin, std::size_t end) const {
    const Camera& camera = list.Camera();
    // Jumps from sibling to sibling; the call inside takes what lies between. A layer that the
    // camera leaves out doesn't hide the children, which have layers of their own.
    for (std::size_t i = begin; i < end; i = nodes[i].endOfChildren) {
        const Node& node = nodes[i];
        const std::span own(items.begin() + node.firstItem, items.begin() + node.endOfItems);
        const bool isDrawn = camera.layerMask & node.layerBit;
        for (const Item& item : own)
            if (isDrawn && item.isEnabled) Protect("Draw", [&] { item.drawable->Draw(list); });
        Collect(list, i + 1, node.endOfChildren);
        // Backwards, so that what the components open in Draw, such as nested masks, is closed in
        // the opposite order.
        for (std::size_t k = own.size(); k-- > 0;)
            if (isDrawn && own[k].isEnabled) Protect("Draw", [&] { own[k].drawable->DrawAfterChildren(list); });
    }
}

}
