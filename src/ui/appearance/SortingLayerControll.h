#pragma once
#include "core/Game.h"
#include "engine/draw/Renderer.h"

namespace Orbwell {

// Puts every renderer on and below its object into one layer and order: particles among the canvases of a screen.
class SortingLayerControll : public Behaviour {
public:
    void SetSortingOrderer();

private:
    void OnWake() override { SetSortingOrderer(); }

    SortingLayer layerName = SortingLayer::Default;
    int orderInLayer = 0;

    REFLECT(SortingLayerControll, Behaviour, layerName, orderInLayer)
};

}
