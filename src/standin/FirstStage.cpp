#include "standin/FirstStage.h"
#include <set>
#include "assets/AssetBundleLoader.h"
#include "model/map/StageClearMission.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleItem.h"
#include "model/puzzle/StageMissionInGame.h"
#include "standin/StandIn.h"

namespace Orbwell {

namespace {

// Brings its pictures and models along.
struct StandInParam : InGameParam {
    std::vector<BundleHolder> bundles;
};

}

static void FindMission(Net::InGameData& stage) {
    // ClearMission must be set wherever there are missions. If an id stood twice, the last would
    // win.
    for (std::size_t i = 0; i < stage.Missions.size(); ++i)
        if (stage.Missions[i].Id == stage.ClearMission->MissionId) stage.ClearMission->Mission = stage.Missions.Share(i);
}

template<class T>
static void AddResources(std::set<std::string>& names, const Net::List<T>& masters) {
    for (const T& master : masters) {
        // Masters may share a suffix; the set asks for each bundle once. An empty suffix adds no
        // name.
        if (!master.ResourceAssetSuffix.empty()) names.insert("puzzle_object_" + master.ResourceAssetSuffix);
        if (!master.EffectAssetSuffix.empty()) names.insert("puzzle_effect_" + master.EffectAssetSuffix);
    }
}

Ask<std::shared_ptr<InGameParam>> FirstStage() {
    const auto param = std::make_shared<StandInParam>();
    param->inGameData = std::make_shared<Net::InGameData>(StandIn::I().Kept<Net::InGameData>("stage"));
    param->puzzle = std::make_shared<Net::Puzzle>(StandIn::I().Kept<Net::Puzzle>("puzzle"));
    param->charaDataList = GetCharaData(*param->inGameData);
    FindMission(*param->inGameData);

    std::set<std::string> names;
    for (const auto& chara : param->charaDataList)
        for (const char* name : {"chara_sprite_{}", "chara_low_{}"})
            names.insert(fmt::format(fmt::runtime(name), chara->CharaAssetSuffix));
    AddResources(names, param->puzzle->Items);
    AddResources(names, param->puzzle->Gimmicks);
    return Ask<std::shared_ptr<InGameParam>>([&](Reply<std::shared_ptr<InGameParam>> reply) {
        AssetBundleLoader::I()->Load({names.begin(), names.end()}, [=](std::vector<BundleHolder> bundles) {
            // Stored before the reply, so the holders live as long as the parameters.
            param->bundles = std::move(bundles);
            reply(param);
        });
    });
}

}
