#include "engine/ui/Canvas.h"
#include "engine/GameObject.h"
#include "engine/device/Device.h"

namespace Engine {

Ref<Canvas> Canvas::Above() const {
    const auto parent = Object().Parent();
    return parent ? parent->FindComponentAbove<Canvas>() : nullptr;
}

const Canvas& Canvas::Outermost() const {
    const auto above = Above();
    return above ? above->Outermost() : *this;
}

Ref<Engine::Camera> Canvas::ActiveCamera() const { return Outermost().camera; }

int Canvas::ActiveSortingOrder() const {
    const auto above = overrideSorting ? nullptr : Above();
    return above ? above->ActiveSortingOrder() : sortingOrder;
}

bool Canvas::FillsView() const { return place != Place::World && &Outermost() == this; }

Vec2 Canvas::ViewSize() const {
    const Vec2 screen = Device::I().screenSize;
    return screen / std::min(screen.x / designSize.x, screen.y / designSize.y);
}

Vec2 ScreenToLocal(const RectTransform& rect, Vec2 screen) {
    const auto canvas = rect.Object().FindComponentAbove<Canvas>();
    if (!canvas) return screen;
    const Canvas& outermost = canvas->Outermost();
    const auto& frame = static_cast<const RectTransform&>(outermost.Object().Transform());
    const Vec2 inCanvas = (screen / Device::I().screenSize - Vec2(0.5f)) * outermost.ViewSize();
    return rect.WorldPlacement().Inside(frame.WorldPlacement().At(Vec3(inCanvas, 0)));
}

}
