#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
struct Pointer;
}

namespace Orbwell {

// Where a rectangle hangs in the one around it.
ENUM(RectAnchor, int, LeftFit, RightFit, TopFit, BottomFit, TopLeft, TopRight, BottomLeft, BottomRight)

// What screens do with rectangles, beyond setting their fields.
namespace RectLayout {

// Moves it to that edge or corner. Above 0, the size is that of a corner's square, or how far the rectangle reaches
// from its edge.
void SetAnchor(RectTransform& rect, RectAnchor anchor, float size = -1);

// It stays where it is on the screen.
void SetPivot(RectTransform& rect, Vec2 pivot);

// Puts that corner on a point of its parent's space.
void SetRightTopPosition(RectTransform& rect, Vec2 place);

// Down from a notch, or up from the lower edge.
void AddSafeAreaAnchoredPositionTop(RectTransform& rect);

bool IsContains(const RectTransform& rect, Vec2 screen);
bool IsContains(const RectTransform& rect, const Pointer& pointer);

// ---- Only other editions call these

// Anchors and pivot in one.
void SetPivotAndAnchors(RectTransform& rect, Vec2 place);
void SetBottomLeftPosition(RectTransform& rect, Vec2 place);
void SetTopLeftPosition(RectTransform& rect, Vec2 place);
void SetBottomRightPosition(RectTransform& rect, Vec2 place);
void AddSafeAreaAnchoredPositionBottom(RectTransform& rect);

}

// From below an object of the name that `above` has: "Panel/Button". From the root where there is none.
std::string GetRelativePath(const GameObject& object, const GameObject& above);

}
