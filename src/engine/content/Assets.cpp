/*
 * Asks the sources from the last added to the first, so a later one hides what an earlier one has
 * under the same name.
 */
#include "engine/content/Assets.h"
#include "engine/base/Log.h"

namespace Engine {

void Asset::Unpack(std::vector<std::uint8_t>) { throw std::logic_error("takes nothing but fields"); }

Ref<Asset> Assets::Find(const ClassInfo& info, std::string_view name) {
    if (name.empty()) return nullptr;
    for (std::size_t i = sources.size(); i-- > 0;)
        if (const Ref<Asset> asset = sources[i]->FindAsset(info, name)) return asset;
    // Kept assets come last, and one of a derived class will do as well.
    for (const auto& asset : own)
        if (asset->name == name && asset->Class().Is(info)) return asset.get();
    LogError("there is no " + std::string(info.name) + " " + std::string(name));
    return nullptr;
}

Ref<GameObject> Assets::FindTemplate(std::string_view name) {
    for (std::size_t i = sources.size(); i-- > 0;)
        if (const Ref<GameObject> found = sources[i]->FindTemplate(name)) return found;
    return nullptr;
}

void Assets::Prepare(std::string_view name, Action<> ready) {
    // Each source gets a copy of the callback, as one that refuses must leave it usable for the
    // next, or for the post below.
    for (std::size_t i = sources.size(); i-- > 0;)
        if (sources[i]->Prepare(name, ready)) return;
    World::I().Post(std::move(ready));
}

}
