/*
 * Keeps put-away objects hidden, on one shelf for each bundle name, and hands out the oldest
 * first. KeyOf brings both sides to one key, so "map" and "map.ab" share a shelf.
 */
#include "core/resource/YbLargeObjectPoolManager.h"

namespace Orbwell {

static std::string KeyOf(const std::string& bundleName) {
    constexpr std::string_view ASSETBUNDLE_EXT = ".ab";
    return bundleName.ends_with(ASSETBUNDLE_EXT) ? bundleName : bundleName + std::string(ASSETBUNDLE_EXT);
}

Ref<GameObject> YbLargeObjectPoolManager::LoadSceneObject(const std::string& bundleName) {
    auto& idle = largeFileDic[KeyOf(bundleName)].idle;
    // An object may be gone by now; such entries are dropped until a live one turns up.
    while (!idle.empty()) {
        const Ref<GameObject> object = idle.front();
        idle.pop_front();
        if (object) return object;
    }
    return nullptr;
}

void YbLargeObjectPoolManager::RecycleSceneObject(Ref<GameObject> object) {
    if (!object) return;
    const std::string key = KeyOf(object->name);
    auto& [holder, idle] = largeFileDic[key];
    if (!holder) holder = Object().AddChild(key);
    object->SetActive(false);
    object->SetParent(*holder, Keep::WorldPlacement);
    idle.push_back(object);
}

}
