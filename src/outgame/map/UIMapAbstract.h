/*
 * Hands a map screen its manager, and lets it prepare itself over several frames; the default
 * waits one.
 */
#pragma once

#include "ui/screen/UI_Base.h"

namespace Orbwell {

class MapManager;

// The base of the map's screens.
class UIMapAbstract : public UI_Base {
public:
    void SetMapManager(Ref<MapManager> manager) { mapManager = manager; }

    virtual Routine Prepare() { co_await NextFrame(); }

protected:
    Ref<MapManager> mapManager;

    REFLECT(UIMapAbstract, UI_Base)
};

}
