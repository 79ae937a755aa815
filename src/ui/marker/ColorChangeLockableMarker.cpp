/*
 * Captures the colors of graphics, text gradients and sprite renderers once, and works out each
 * tint from these captured colors, not from those on show. The capture happens on first need, and
 * ResetGraphics renews it.
 */
#include "ui/marker/ColorChangeLockableMarker.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Graphic.h"
#include "ui/appearance/TextGradient.h"

namespace Orbwell {

void ColorChangeLockableMarker::InitGraphics() {
    // The optional marks whether all three lists are filled. After a reset the other two still
    // hold their old entries, so they are cleared below.
    if (defaultGraphics) return;
    defaultGraphics.emplace();
    for (const auto& graphic : Object().FindComponents<Graphic>(Inactive::Include))
        defaultGraphics->push_back({graphic->color, graphic});
    defaultTextGradients.clear();
    for (const auto& gradient : Object().FindComponents<TextGradient>(Inactive::Include))
        defaultTextGradients.push_back({gradient->TopColor, gradient->BottomColor, gradient});
    defaultSprite.clear();
    for (const auto& renderer : Object().FindComponents<SpriteRenderer>(Inactive::Include))
        defaultSprite.push_back({renderer->color, renderer});
}

void ColorChangeLockableMarker::GraphicsMultiplyColor(Color color) {
    InitGraphics();
    // A captured 0.8 tinted with 0.5 shows 0.4, and still 0.4 when tinted again; white brings back
    // 0.8. Elements that are gone by now are skipped.
    for (const DefaultGraphic& captured : *defaultGraphics)
        if (captured.graphic) captured.graphic->color = captured.graphicColor * color;
    for (const DefaultTextGradient& captured : defaultTextGradients)
        if (captured.cacheTextGradient) {
            captured.cacheTextGradient->TopColor = captured.topColor * color;
            captured.cacheTextGradient->BottomColor = captured.bottomColor * color;
        }
    for (const DefaultSpriteRenderer& captured : defaultSprite)
        if (captured.renderer) captured.renderer->color = captured.graphicColor * color;
}

// Where locks don't show, the colors are left to the screen, which may have changed them.
void ColorChangeLockableMarker::TintIfAny(Color color) {
    if (LockMultiplyColor != WHITE) GraphicsMultiplyColor(color);
}

void ColorChangeLockableMarker::SetUnlockMultiplyColor(Color color) {
    unlockMultiplyColor = color;
    GraphicsMultiplyColor(color);
}

void ColorChangeLockableMarker::ResetGraphics() {
    // Takes the lock's tint off before the colors are captured anew; otherwise the darkened ones
    // would become the defaults. A lock still held is then tinted again.
    GraphicsMultiplyColor(unlockMultiplyColor);
    defaultGraphics.reset();
    InitGraphics();
    if (isLocked()) TintIfAny(LockMultiplyColor);
}

}
