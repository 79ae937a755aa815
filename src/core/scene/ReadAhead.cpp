/*
 * Prepares a scene's template in the background, then asks the parts on it which bundles they need
 * and starts fetching those. Luggage keeps the holders until the next call that gets this far
 * replaces them.
 */
#include "core/scene/ReadAhead.h"
#include "assets/Fetch.h"
#include "engine/content/Assets.h"

namespace Orbwell {

// For the scene that comes next. Open until another one does.
struct Luggage : Service {
    Shared<std::vector<BundleHolder>> bundles;
};

static void FetchFor(const GameObject& scene, const Shared<SceneParam>& param) {
    const auto loader = AssetBundleLoader::I();
    // Without a loader that is ready, nothing is fetched ahead, and the present luggage stays.
    if (!loader || !loader->Initialized()) return;
    std::vector<std::string> names;
    for (const auto& part : scene.FindComponents<Behaviour>(Inactive::Include))
        if (const auto* needy = dynamic_cast<const INeedsBundles*>(part.Get()))
            std::ranges::move(needy->Needs(param), std::back_inserter(names));
    auto& luggage = World::I().Get<Luggage>().bundles;
    luggage = std::make_shared<std::vector<BundleHolder>>();
    loader->StartRoutine(Fetch(std::move(names), luggage));
}

void ReadAhead(SceneType type, Shared<SceneParam> param) {
    Assets::I().Prepare(NameOf(type), [=] {
        auto& templates = World::I().templates;
        if (templates.Has(NameOf(type))) FetchFor(templates.Get(NameOf(type)), param);
    });
}

}
