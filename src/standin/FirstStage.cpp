#include "standin/FirstStage.h"
#include "assets/AssetBundleLoader.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "standin/StandIn.h"

namespace Orbwell {

namespace {

// Brings its pictures and models along.
struct StandInParam : InGameParam {
    std::vector<BundleHolder> bundles;
};

}

Ask<std::shared_ptr<InGameParam>> FirstStage() {
    const auto param = std::make_shared<StandInParam>();
    param->inGameData = std::make_shared<Net::InGameData>(StandIn::I().Kept<Net::InGameData>("stage"));
    param->puzzle = std::make_shared<Net::Puzzle>(StandIn::I().Kept<Net::Puzzle>("puzzle"));
    param->charaDataList = GetCharaData(*param->inGameData);
    std::vector<std::string> names;
    for (const auto& chara : param->charaDataList)
        for (const char* name : {"{}_facial", "chara_sprite_{}", "chara_low_{}"})
            names.push_back(fmt::format(fmt::runtime(name), chara->CharaAssetSuffix));
    return Ask<std::shared_ptr<InGameParam>>([&](Reply<std::shared_ptr<InGameParam>> reply) {
        AssetBundleLoader::I()->Load(names, [=](std::vector<BundleHolder> bundles) {
            param->bundles = std::move(bundles);
            reply(param);
        });
    });
}

}
