/*
 * Prepares the town in a fixed order: light and sounds, bars, the manager, then music. The entry
 * is started last and not awaited, so `PrepareSync` ends without waiting for it.
 */
#include "scenes/outgame/TownScene.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

TownScene::Setting TownScene::OwnSetting() const {
    return {.light = SceneLightType::Street, .sounds = {SE_ID::TOWN_SE_IDS.begin(), SE_ID::TOWN_SE_IDS.end()}};
}

Routine TownScene::PrepareSync() {
    co_await PrepareSetting(OwnSetting());
    SetUpBars();
    co_await manager->Prepare(param);
    // An id of zero or less starts no music.
    if (BgmId() > 0) SoundManager::I()->PlayBGM(BgmId());
    StartRoutine(Enter());
}

Routine TownScene::Enter() {
    // Held by the routine until `PlayEntry` is through, so the input stays blocked for the whole
    // entry.
    const Guard blocked = manager->BlockInput();
    co_await PlayEntry();
}

}
