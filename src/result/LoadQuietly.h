#pragma once
#include "assets/AssetBundleLoader.h"

namespace Orbwell {

// The server has counted the stage already. So nothing that the result shows is worth an error that leads to the title:
// what doesn't come is left out.
template<class T>
Ask<Ref<T>> LoadQuietly(const std::string& assetBundleName) {
    if (assetBundleName.empty()) return Ask<Ref<T>>([](Reply<Ref<T>> reply) { reply.Fail(); });
    return AssetBundleLoader::I()->LoadSync<T>(assetBundleName, {.isQuiet = true});
}

}
