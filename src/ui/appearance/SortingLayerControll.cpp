/*
 * Hands one sorting layer and order to the renderers it finds, inactive ones included.
 */
#include "ui/appearance/SortingLayerControll.h"

namespace Orbwell {

void SortingLayerControll::SetSortingOrderer() {
    for (const Ref<Renderer>& renderer : Object().FindComponents<Renderer>(Inactive::Include)) {
        renderer->sortingLayer = layerName;
        renderer->sortingOrder = orderInLayer;
    }
}

}
