#pragma once
#include "town/pomm/TownPomm.h"
#include "town/street/StreetManager.h"
#include "town/ui/StreetUIManager.h"

namespace Orbwell {

// Where there is no such window, or it can't open now, the pomm goes on as before.
template<class T>
Routine OpenWindowAbout(Ref<TownPomm> pomm) {
    const auto street = StreetManager::I();
    Ref<T> window;
    if (street && street->UI()) window = (co_await street->UI()->Window<T>("streetquest")).value;
    if (pomm && (!window || !window->SetUpOpen(*pomm))) pomm->SetDefaultState();
}

}
