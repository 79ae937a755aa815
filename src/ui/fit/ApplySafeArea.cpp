/*
 * Moves rectangles inwards by the insets of the safe area, once for each component. A full-screen
 * root is shrunk through its anchors or its offsets, and something at an edge is shifted by its
 * inset.
 */
#include "ui/fit/ApplySafeArea.h"
#include "core/Constant.h"
#include "core/util/Utility.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

void ApplySafeArea::OnWake() {
    // With both flags set, the anchors win: Begin turns the second call away.
    if (applyAnchorOnAwake) ApplyCanvasAnchor();
    if (applyOffsetOnAwake) ApplyCanvasOffset();
}

// The call counts as made even when there is no root, so later ones do nothing either.
bool ApplySafeArea::Begin() { return !std::exchange(isApplied, true) && rootInCanvas; }

void ApplySafeArea::ApplyCanvasAnchor() {
    if (!Begin()) return;
    const auto& insets = Utility::SafeArea();
    constexpr float HEIGHT = Constant::SCREEN_SIZE_BASE.y;
    // Anchors are fractions of the parent: an inset of 50 on a height of 1000 gives 0.95.
    rootInCanvas->anchorMax.y = (HEIGHT - insets.top) / HEIGHT;
    rootInCanvas->anchorMin.y = insets.bottom / HEIGHT;
}

void ApplySafeArea::ApplyCanvasOffset() {
    if (!Begin()) return;
    const auto& insets = Utility::SafeArea();
    rootInCanvas->SetOffsets(rootInCanvas->OffsetMin() + Vec2(0, insets.bottom),
                             rootInCanvas->OffsetMax() - Vec2(0, insets.top));
}

// ---- At an edge

void ApplySafeAreaAnchoredPosBase::OnWake() {
    if (executeOnAwake) Apply();
}

void ApplySafeAreaAnchoredPosBase::Apply() {
    // With `additional`, a second run would add the inset again.
    if (std::exchange(applied, true)) return;
    float& place = Rectangle().position.y;
    place = additional ? place + Inset() : Inset();
}

// Negative because y grows upwards.
float ApplySafeAreaAnchoredPosTop::Inset() const { return -Utility::SafeArea().top; }
float ApplySafeAreaAnchoredPosBottom::Inset() const { return Utility::SafeArea().bottom; }
}
