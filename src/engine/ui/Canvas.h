#pragma once
#include "engine/draw/Renderer.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

class Camera;
struct Ray;

// Shows what is on and below its object while it is enabled; what is hidden goes on running. An outermost canvas stands
// in front of its camera and fills the view, where 100 UI units are one unit of the world. An inner one shares the
// order of the outer one unless it overrides it.
class Canvas : public UiBehaviour, public Drawable {
public:
    MEMBER_ENUM(Place, int, Overlay, Camera, World)

    static constexpr float UNITS = 100;  // UI units in one unit of the world

    Place place = Place::Camera;  // an overlay is above all cameras
    Ref<Engine::Camera> camera;   // none: the nearest above, else the main one
    float planeDistance = 100;
    bool overrideSorting = false;
    SortingLayer sortingLayer = SortingLayer::Default;
    int sortingOrder = 0;

    // The smallest area, in UI units, that must be seen whatever the screen's shape. A camera that fills only a part of
    // the screen sees a part of it, at the same size.
    Vec2 designSize{640, 1136};

    Ref<Canvas> Above() const;  // the one that this is in, if any
    const Canvas& Outermost() const;
    bool IsShown() const;  // it and all above it are enabled, on active objects

    // For the whole of an outermost canvas.
    Ref<Engine::Camera> ActiveCamera() const;
    bool IsSeenBy(const Engine::Camera& viewer) const;

    // The one that gives this one its sorting layer and order.
    const Canvas& Sorting() const;
    int ActiveSortingOrder() const { return Sorting().sortingOrder; }

    // An outermost canvas that isn't an object of the world has the size, in UI units, and the place of the view.
    bool FillsView() const { return place != Place::World && !Above(); }
    Vec2 ViewSize() const;
    Placement ViewPlacement() const;

    // From the eye through a point of the screen.
    Ray ScreenRay(Vec2 screen) const;

    Drawable* AsDrawable() override { return this; }
    void Draw(DrawList& list) override;
    void DrawAfterChildren(DrawList& list) override;
    bool HidesObject() const override { return !IsEnabled(); }

protected:
    void OnAdd() override;
    void OnEnable() override;
    void OnFrame() override { FillView(); }

private:
    void FillView();

    REFLECT(Canvas, UiBehaviour, place, Optional(camera), planeDistance, overrideSorting, sortingLayer, sortingOrder,
            designSize)
};

// Fades and switches everything on and below its object.
class CanvasGroup : public Behaviour {
public:
    float alpha = 1;
    bool isInteractable = true;
    bool blocksTouches = true;
    bool ignoresParents = false;

    REFLECT(CanvasGroup, Behaviour, alpha, isInteractable, blocksTouches, ignoresParents)
};

// Where a ray meets the plane of a rectangle at that place.
Vec3 MeetPlane(const Ray& ray, const Placement& place);

// Where a screen point lies in a rectangle's own space, seen by the camera of its canvas.
Vec2 ScreenToLocal(const RectTransform& rect, Vec2 screen);

}
