/*
 * Finds binders by exact key or by prefix, and a binder's parameters by name, with empty results
 * where nothing matches.
 */
#include "assets/binding/AssetBundleContext.h"

namespace Orbwell {

const AssetBundleBinder::AssetBundleParam& AssetBundleBinder::Get(std::string_view name) const {
    // Static, because callers get a reference, and GetString passes one on.
    static const AssetBundleParam NONE;
    const auto found = std::ranges::find(parameters, name, &AssetBundleParam::key);
    return found == parameters.end() ? NONE : *found;
}

std::vector<Ref<AssetBundleBinder>> AssetBundleContext::GetBinders(std::string_view key, bool isStartWith) const {
    std::vector<Ref<AssetBundleBinder>> found;
    // Empty entries are skipped. By prefix, "CharaRoot" also finds "CharaRoot2"; otherwise only
    // the equal key counts.
    for (const auto& binder : binders)
        if (binder && (isStartWith ? binder->Key().starts_with(key) : binder->Key() == key)) found.push_back(binder);
    return found;
}

Ref<AssetBundleBinder> AssetBundleContext::TryGetBinder(std::string_view key) const {
    const auto found = GetBinders(key);
    return found.empty() ? nullptr : found.front();
}

}
