/*
 * Runs one routine per bundle on the loader, all at the same time, and ends when the last of them
 * has.
 */
#include "assets/Fetch.h"
#include "engine/content/Assets.h"

namespace Orbwell {

static Routine FetchOne(std::string name, Shared<std::vector<BundleHolder>> fetched, bool isAwaited) {
    const LoadOptions options{.isShowLoading = isAwaited, .isOptional = true, .isQuiet = !isAwaited};
    const auto bundle = co_await AssetBundleLoader::I()->LoadSync(name, options);
    if (!bundle) co_return;
    // Kept before its assets are unpacked, in the order in which bundles arrive, not that of the
    // names.
    fetched->push_back(bundle.value);
    // Both kinds are asked for, as the name doesn't tell which one the bundle has. The answers
    // themselves aren't used.
    for (const ClassInfo* type : {&GameObject::StaticClass(), &Asset::StaticClass()})
        co_await Ask<RefBase>([&](Reply<RefBase> reply) {
            bundle.value->LoadAssetAsync(*type, bundle.value->MainAssetName(), std::move(reply));
        });
}

Routine Fetch(std::vector<std::string> names, Shared<std::vector<BundleHolder>> fetched, bool isAwaited) {
    const auto loader = AssetBundleLoader::I();
    std::vector<RoutineHandle> loads;
    // With `false`, what is on the device counts too, so it is opened as well.
    for (const std::string& name : names)
        if (loader->GetAssetBundleSize(name, false) > 0)
            loads.push_back(loader->StartRoutine(FetchOne(name, fetched, isAwaited)));
    for (const RoutineHandle& load : loads) co_await load;
}

}
