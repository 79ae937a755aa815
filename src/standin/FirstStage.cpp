#include "standin/FirstStage.h"
#include "engine/content/Bundle.h"
#include "engine/device/Device.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "standin/StandIn.h"

namespace Orbwell {

constexpr std::size_t BUNDLE_HEADER = 32;

namespace {

// Brings its pictures and models along.
struct StandInParam : InGameParam {
    std::vector<std::shared_ptr<Bundle>> bundles;

    void Open(const std::string& name) {
        bundles.push_back(Bundle::OpenFile(Device::I().packagePath + "/a/" + name + ".ab", BUNDLE_HEADER));
    }
};

}

std::shared_ptr<InGameParam> FirstStage() {
    auto param = std::make_shared<StandInParam>();
    param->inGameData = std::make_shared<Net::InGameData>(StandIn::I().Kept<Net::InGameData>("stage"));
    param->puzzle = std::make_shared<Net::Puzzle>(StandIn::I().Kept<Net::Puzzle>("puzzle"));
    param->charaDataList = GetCharaData(*param->inGameData);
    for (const auto& chara : param->charaDataList) {
        param->Open(chara->CharaAssetSuffix + "_facial");
        param->Open("chara_sprite_" + chara->CharaAssetSuffix);
        param->Open("chara_low_" + chara->CharaAssetSuffix);
    }
    return param;
}

}
