/*
 * Picks an edition's own bundle if one is listed, else the shared one.
 */
#include "events/framework/data/EditionBundle.h"
#include "assets/AssetBundleLoader.h"

namespace Orbwell {

constexpr int EDITIONS = 10000;  // of a kind

std::string EditionBundle(const std::string& name, int eventId) {
    const auto bundleOf = [&](int id) { return fmt::format("{}_{}.ab", name, id); };
    const auto bundles = AssetBundleLoader::I()->GetAllAssetBundles();
    const bool hasOwn = std::ranges::count(bundles, bundleOf(eventId)) > 0;
    // Integer division drops the edition: 50003 / 10000 * 10000 = 50000.
    return bundleOf(hasOwn ? eventId : eventId / EDITIONS * EDITIONS);
}

}
