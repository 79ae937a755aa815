#pragma once
#include "engine/object/Behaviour.h"
#include "engine/object/Transform.h"

namespace Engine {

class Canvas;

// A rectangle of the UI. It hangs between two anchors of its parent's rectangle; `position` is measured from there to
// its own pivot. All is worked out when asked for, also under what is hidden or inactive.
class RectTransform : public Transform {
public:
    Vec2 anchorMin{0.5f};  // 0 to 1 of the parent's rectangle
    Vec2 anchorMax{0.5f};
    Vec2 pivot{0.5f};     // 0 to 1 of this one
    Vec2 sizeDelta{100};  // how much larger it is than the anchors are apart

    Vec2 AnchoredPosition() const { return position; }
    void SetAnchoredPosition(Vec2 place) { position = {place, position.z}; }

    Vec2 Size() const;
    void SetSize(Vec2 size);
    Rect LocalRect() const;  // as seen from the pivot

    // From the lower left anchor to the lower left corner, and from the upper right to the upper right.
    Vec2 OffsetMin() const;
    Vec2 OffsetMax() const;
    void SetOffsets(Vec2 min, Vec2 max);

    // From the bottom left, around to the bottom right.
    std::array<Vec3, 4> WorldCorners() const;

    Ref<Canvas> OwnCanvas() const { return canvas; }
    const RectTransform* AsRect() const override { return this; }

protected:
    Vec3 Origin() const override;
    bool IsHeld() const override;
    Placement HeldPlacement() const override;

private:
    friend class Canvas;
    Ref<RectTransform> Parent() const;
    Vec2 ParentSize() const;

    Ref<Canvas> canvas;  // on the same object

    REFLECT(RectTransform, Transform, anchorMin, anchorMax, pivot, sizeDelta)
};

// The rectangle of an object, which gets one if it has none yet.
RectTransform& RectOf(GameObject& object);

// A component that works on its object's rectangle.
class UiBehaviour : public Behaviour {
public:
    RectTransform& Rectangle() const { return RectOf(Object()); }

protected:
    void OnAdd() override { Rectangle(); }

private:
    REFLECT(UiBehaviour, Behaviour)
};

}
