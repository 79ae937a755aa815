/*
 * Places rectangles by their anchors, pivot and corners, tests whether a screen point lies in one,
 * and spells out an object's path. The functions keep no state and change just the rectangle they
 * are given. Those for corners share PutCorner, which turns the place of a corner into that of the
 * pivot.
 */
#include "ui/fit/RectLayout.h"
#include "core/util/Utility.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"

namespace Orbwell {

// ---- Anchors

void RectLayout::SetAnchor(RectTransform& rect, RectAnchor anchor, float size) {
    // One row for each RectAnchor, in the order of that enum, whose value is the index. A change
    // to one needs the same change to the other.
    static constexpr struct {
        Vec2 min, max, pivot;
    } PLACES[] = {
        {{0, 0}, {0, 1}, {0, 0.5f}}, {{1, 0}, {1, 1}, {1, 0.5f}}, {{0, 1}, {1, 1}, {0.5f, 1}},
        {{0, 0}, {1, 0}, {0.5f, 0}}, {{0, 1}, {0, 1}, {0, 1}},    {{1, 1}, {1, 1}, {1, 1}},
        {{0, 0}, {0, 0}, {0, 0}},    {{1, 0}, {1, 0}, {1, 0}},
    };
    const auto& [min, max, pivot] = PLACES[int(anchor)];
    rect.anchorMin = min;
    rect.anchorMax = max;
    rect.pivot = pivot;
    rect.SetAnchoredPosition(Vec2(0));
    // TopFit with a size of 80 spans the width and is 80 high; TopLeft becomes 80 by 80. Without a
    // size above 0, an axis that does not stretch keeps its length.
    for (int axis = 0; axis < 2; ++axis) {
        if (min[axis] != max[axis]) rect.sizeDelta[axis] = 0;  // as long as the edge
        else if (size > 0) rect.sizeDelta[axis] = size;
    }
}

void RectLayout::SetPivotAndAnchors(RectTransform& rect, Vec2 place) {
    rect.pivot = rect.anchorMin = rect.anchorMax = place;
}

void RectLayout::SetPivot(RectTransform& rect, Vec2 pivot) {
    // The position is that of the pivot, so it has to move along: from 0.5 to 1 on a width of 200
    // is 100 to the right. It is worked out before the pivot changes.
    const Vec2 shift = (pivot - rect.pivot) * rect.Size();
    const Vec3 place = rect.LocalPosition() + Vec3(shift, 0);
    rect.pivot = pivot;
    rect.SetLocalPosition(place);
}

// ---- Corners

static void PutCorner(RectTransform& rect, Vec2 corner, Vec2 place) {
    // For a centred pivot and a size of 200 by 100, the top right corner puts the pivot 100 to the
    // left of the place and 50 below it.
    rect.SetLocalPosition({place + (rect.pivot - corner) * rect.Size(), rect.LocalPosition().z});
}

void RectLayout::SetBottomLeftPosition(RectTransform& rect, Vec2 place) { PutCorner(rect, {0, 0}, place); }
void RectLayout::SetTopLeftPosition(RectTransform& rect, Vec2 place) { PutCorner(rect, {0, 1}, place); }
void RectLayout::SetBottomRightPosition(RectTransform& rect, Vec2 place) { PutCorner(rect, {1, 0}, place); }
void RectLayout::SetRightTopPosition(RectTransform& rect, Vec2 place) { PutCorner(rect, {1, 1}, place); }

// ---- The screen

void RectLayout::AddSafeAreaAnchoredPositionTop(RectTransform& rect) { rect.position.y -= Utility::SafeArea().top; }
// Adds to the present position at each call and keeps no note of it, so call it once for each
// placement.
void RectLayout::AddSafeAreaAnchoredPositionBottom(RectTransform& rect) {
    rect.position.y += Utility::SafeArea().bottom;
}

bool RectLayout::IsContains(const RectTransform& rect, Vec2 screen) {
    return rect.LocalRect().Contains(ScreenToLocal(rect, screen));
}

bool RectLayout::IsContains(const RectTransform& rect, const Pointer& pointer) {
    return IsContains(rect, pointer.position);
}

std::string GetRelativePath(const GameObject& object, const GameObject& above) {
    if (&object == &above) return {};
    std::string path = object.name;
    // Ancestors are compared by name, so the nearest one with that name ends the path, even if it
    // is another object. The topmost object is never part of it: for Button in Panel in Window in
    // Root, with no match, the path is "Window/Panel/Button".
    for (auto parent = object.Parent(); parent && parent->Parent() && parent->name != above.name;
         parent = parent->Parent())
        path = parent->name + "/" + path;
    return path;
}

}
