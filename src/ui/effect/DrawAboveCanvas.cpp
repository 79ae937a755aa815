/*
 * Copies the sorting order of the canvas above, plus an offset, to the renderers it finds.
 */
#include "ui/effect/DrawAboveCanvas.h"
#include "core/Constant.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

void DrawAboveCanvas::Follow() {
    const auto canvas = Object().FindComponentAbove<Canvas>();
    // The order starts out empty, so the first call that finds a canvas gets past this.
    if (!canvas || order == canvas->ActiveSortingOrder() + offset) return;
    order = canvas->ActiveSortingOrder() + offset;
    Object().SetLayerOfAll(Constant::LAYER_MASK_UI);
    for (const Ref<Renderer>& renderer : Object().FindComponents<Renderer>(Inactive::Include))
        renderer->sortingOrder = *order;
}

}
