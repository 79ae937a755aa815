#pragma once
#include "core/Game.h"

namespace Orbwell {

// What lies behind and below the street at one time of day: the main asset of the bundle that the server names.
class StreetBackgroundData : public Asset {
public:
    Template<GameObject> roadPredab;            // two pictures side by side, as long as the first of them twice
    Template<GameObject> roadPredabAttraction;  // where the road begins, and all of it to the left
    Template<GameObject> backgroundPrefab;
    Template<GameObject> streetLightPrefab;

    REFLECT(StreetBackgroundData, Asset, roadPredab, roadPredabAttraction, backgroundPrefab, streetLightPrefab)
};

}
