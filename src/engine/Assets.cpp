/*
 * Finds an asset by class and name, asking the sources from last to first and then its own assets.
 * An empty name gives null quietly, an unknown one is logged too.
 */
#include "engine/Assets.h"
#include "engine/Log.h"

namespace Engine {

void Asset::Unpack(std::vector<std::uint8_t>) { throw std::logic_error("takes nothing but fields"); }

Ref<Asset> Assets::Find(const ClassInfo& info, std::string_view name) {
    if (name.empty()) return nullptr;
    for (std::size_t i = sources.size(); i-- > 0;)
        if (const Ref<Asset> asset = sources[i]->FindAsset(info, name)) return asset;
    for (const auto& asset : own)
        if (asset->name == name && asset->Class().Is(info)) return asset.get();
    LogError("there is no " + std::string(info.name) + " " + std::string(name));
    return nullptr;
}

}
