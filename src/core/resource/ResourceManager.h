#pragma once
#include "core/Game.h"

namespace Orbwell {

class ResourceManager : public Singleton<ResourceManager> {
public:
    // Content goes with the bundle that owns it, and bundles with their holders: there is nothing left to search for.
    static void UnloadUnusedAssets() {}

    REFLECT(ResourceManager, Behaviour)
};

}
