/*
 * Gives the town's scenes one common course: PrepareSync applies the setting, sets up the bars,
 * lets the manager prepare and starts the music, then Enter plays the entry. Subclasses vary the
 * steps through virtual methods, whose defaults for music and entry ask the manager.
 */
#include "town/scene/TownScene.h"
#include "core/sound/SoundBundles.h"
#include "core/sound/SoundManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/SE_ID.h"
#include "town/scene/TownMove.h"

namespace Orbwell {

void TownSceneManager::MoveTo(SceneType neighbour) { TownMove{.to = neighbour}.Begin(); }

TownScene::Setting TownScene::OwnSetting() const {
    return {.light = SceneLightType::Street, .sounds = {SE_ID::TOWN_SE_IDS.begin(), SE_ID::TOWN_SE_IDS.end()}};
}

std::vector<std::string> TownScene::Needs(const Shared<SceneParam>&) const {
    std::vector<std::string> names;
    for (const std::uint32_t id : OwnSetting().sounds) names.push_back(SEBundleName(id));
    return names;
}

Routine TownScene::PrepareSync() {
    co_await PrepareSetting(OwnSetting());
    if (OutGameUI::IsValid()) SetUpBars();
    co_await manager->Prepare(param);
    if (BgmId() > 0) SoundManager::I()->PlayBGM(BgmId());
    // Started but not awaited, so PrepareSync finishes while the entry is still playing.
    StartRoutine(Enter());
}

void TownScene::Unload() {
    SceneOutGameSubSceneBase::Unload();
    if (OutGameUI::IsValid()) RestoreBars();
}

void TownScene::ShowHeader(HeaderPlace place) {
    ShowHeaderKeys(place);
    OutGameUI::I()->Header()->Show();
}

Routine TownScene::Enter() {
    // The guard lives in this routine's frame and so blocks input until PlayEntry has finished.
    const Guard blocked = manager->BlockInput();
    co_await PlayEntry();
}

}
