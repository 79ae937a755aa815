#include "ingame/resource/InGameResourceManager.h"
#include <set>
#include "ingame/item/PuzzleResources.h"
#include "ingame/skill/Sequence.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

template<class T>
static void AddResources(std::set<std::string>& names, const Net::List<T>& masters) {
    const auto add = [&](std::string_view prefix, const std::string& suffix) {
        if (!suffix.empty()) names.insert(std::string(prefix) + suffix);
    };
    for (const T& master : masters) {
        add(PuzzleObjectResource::AssetBundleNamePrefix, master.ResourceAssetSuffix);
        add(PuzzleEffectResource::AssetBundleNamePrefix, master.EffectAssetSuffix);
    }
}

Routine InGameResourceManager::Load(std::shared_ptr<InGameParam> param) {
    std::set<std::string> names;
    for (const auto& chara : param->charaDataList) {
        names.insert("chara_sprite_" + chara->CharaAssetSuffix);
        names.insert("chara_low_" + chara->CharaAssetSuffix);
    }
    if (!param->charaDataList.empty())
        names.insert(std::string(Skill::Sequence::AssetBundleNamePrefix) +
                     param->charaDataList.front()->CharaAssetSuffix);
    AddResources(names, param->puzzle->Items);
    AddResources(names, param->puzzle->Gimmicks);

    bool isLoaded = false;
    const auto onLoaded = [&](std::vector<BundleHolder> loaded) {
        bundles = std::move(loaded);
        isLoaded = true;
    };
    AssetBundleLoader::I()->Load(std::vector(names.begin(), names.end()),
                                 Action<std::vector<BundleHolder>>(this, onLoaded));
    co_await Until([&] { return isLoaded; });
    co_await startDirections.Load(param, Object());
}

}
