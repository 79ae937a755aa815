#include "engine/ui/Canvas.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/object/GameObject.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/UiScope.h"

namespace Engine {

void Canvas::OnAdd() { Rectangle().canvas = this; }

void Canvas::OnEnable() {
    EventSystem::I();  // listens from now on
    FillView();
}

// ---- Canvases in canvases

Ref<Canvas> Canvas::Above() const {
    for (auto above = Object().Parent(); above; above = above->Parent())
        if (const RectTransform* rect = above->Transform().AsRect(); rect && rect->canvas) return rect->canvas;
    return nullptr;
}

const Canvas& Canvas::Outermost() const {
    const auto above = Above();
    return above ? above->Outermost() : *this;
}

const Canvas& Canvas::Sorting() const {
    const auto above = overrideSorting ? nullptr : Above();
    return above ? above->Sorting() : *this;
}

bool Canvas::IsShown() const {
    if (!IsEnabled() || !Object().IsActiveInHierarchy()) return false;
    const auto above = Above();
    return !above || above->IsShown();
}

// ---- Before a camera

Ref<Engine::Camera> Canvas::ActiveCamera() const {
    const Canvas& outermost = Outermost();
    if (outermost.place == Place::Overlay) return Drawing::I().Overlay();
    if (outermost.camera) return outermost.camera;
    if (const auto above = outermost.Object().FindComponentAbove<Engine::Camera>()) return above;
    return Engine::Camera::Main();
}

bool Canvas::IsSeenBy(const Engine::Camera& viewer) const {
    const auto own = Outermost().place == Place::World ? nullptr : ActiveCamera();
    return !own || own == &viewer;
}

Vec2 Canvas::ViewSize() const {
    const auto viewer = ActiveCamera();
    const Vec2 pixels = viewer ? viewer->PixelSize() : Device::I().screenSize;
    const Vec2 whole = viewer ? pixels / viewer->viewport.Size() : pixels;
    return pixels / std::min(whole.x / designSize.x, whole.y / designSize.y);
}

Placement Canvas::ViewPlacement() const {
    const auto viewer = ActiveCamera();
    if (!viewer) return {.scale = Vec3(1 / UNITS)};
    const Placement eye = viewer->Object().Transform().WorldPlacement();
    const float halfHeight = viewer->isOrthographic ? viewer->orthographicSize
                                                    : planeDistance * std::tan(glm::radians(viewer->fieldOfView) / 2);
    return {eye.position + eye.rotation * Vec3(0, 0, planeDistance), eye.rotation, Vec3(2 * halfHeight / ViewSize().y)};
}

// For those who read the fields of its rectangle.
void Canvas::FillView() {
    if (!FillsView()) return;
    RectTransform& rect = Rectangle();
    rect.anchorMin = rect.anchorMax = rect.pivot = Vec2(0.5f);
    rect.sizeDelta = ViewSize();
    rect.SetWorldPlacement(ViewPlacement());
}

void Canvas::Draw(DrawList& list) {
    if (!Above()) CanvasPass::I().Begin(list.Camera());
}

void Canvas::DrawAfterChildren(DrawList&) {
    if (!Above()) CanvasPass::I().End();
}

// ---- Touches

Ray Canvas::ScreenRay(Vec2 screen) const {
    if (const auto viewer = ActiveCamera()) return viewer->ScreenRay(screen);
    const Vec2 fromMiddle = screen / Device::I().screenSize - Vec2(0.5f);
    return {Vec3(fromMiddle * Outermost().ViewSize() / UNITS, -1), Vec3(0, 0, 1)};
}

Vec3 MeetPlane(const Ray& ray, const Placement& place) {
    const Vec3 front = place.rotation * Vec3(0, 0, 1);
    const float slope = glm::dot(front, ray.direction);
    return ray.At(slope != 0 ? glm::dot(front, place.position - ray.origin) / slope : 0);
}

Vec2 ScreenToLocal(const RectTransform& rect, Vec2 screen) {
    const auto canvas = rect.Object().FindComponentAbove<Canvas>();
    if (!canvas) return screen;
    const Placement place = rect.WorldPlacement();
    return place.Inside(MeetPlane(canvas->ScreenRay(screen), place));
}

}
