#include "ingame/scene/SceneInGame.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

static int FrameRateOfPlay() {
    const auto data = GlobalDataManager::I();
    return data && data->IsHighLvDevice() ? 60 : 30;
}

int SceneInGame::TargetFrameRate() const { return FrameRateOfPlay(); }
int SceneInGamePuzzle::TargetFrameRate() const { return FrameRateOfPlay(); }

Routine SceneInGame::PrepareSync() {
    if (!ParamAs<InGameParam>() && StageOtherwise) param = (co_await StageOtherwise()).value;
    co_await SceneAbstract::PrepareSync();
    if (const auto stage = ParamAs<InGameParam>()) co_await InGameResourceManager::I()->Load(stage);
    co_await SceneManager::I()->LoadSubSceneAsync({SceneType::InGamePuzzle, false, param});
}

Routine SceneInGamePuzzle::PrepareSync() {
    if (const auto light = LightManager::I()) light->ChangeSceneLight(SceneLightType::InGame);
    co_await SceneAbstract::PrepareSync();
    const auto stage = ParamAs<InGameParam>();
    if (!stage || !stage->inGameData || !stage->puzzle) co_return;  // nothing to play
    if (const auto sound = SoundManager::I()) co_await sound->LoadSEsSync(SE_ID::INGAME_SE_IDS);
    co_await GameManager::I()->PrepareStage(stage);
    GameManager::I()->StartStage();
}

}
