#pragma once
#include "assets/AssetBundleLoader.h"

namespace Orbwell {

// Brings these bundles side by side and unpacks what each is named after, so that whoever loads them next, one after
// the other, has them at once. What can't be had is left out: the load that needs it tells of it. Where the player
// waits for them all, he sees the gauge and is told here, instead of waiting in vain for each.
Routine Fetch(std::vector<std::string> names, Shared<std::vector<BundleHolder>> fetched, bool isAwaited = false);

}
