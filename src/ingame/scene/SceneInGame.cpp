/*
 * Prepares the scene that hosts a stage and works the curtain over it. SceneInGame checks its
 * parameter, starts the resource load and opens the puzzle as a sub-scene with the same parameter,
 * where GameManager prepares and starts the stage. A missing or unplayable stage leads to the
 * OutGame scene instead. The curtain's picture comes from InGameResourceManager.
 */
#include "ingame/scene/SceneInGame.h"
#include "core/scene/SceneManager.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "edition/funnel/YbClientDataLog.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Graphic.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/stage/GameManager.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "platform/native/Native.h"
#include "ui/fade/ScreenAnimationFade.h"

namespace Orbwell {

constexpr std::string_view CurtainAssetBundlePathFormat = "pommgetshelf_curtain_{0}.ab";

static int FrameRateOfPlay() {
    const auto data = GlobalDataManager::I();
    // Without global data the answer is 30, the same as for a weaker device.
    return data && data->IsHighLvDevice() ? 60 : 30;
}

int SceneInGame::TargetFrameRate() const { return FrameRateOfPlay(); }
int SceneInGamePuzzle::TargetFrameRate() const { return FrameRateOfPlay(); }

Ref<SceneInGame> SceneInGame::Current() {
    const auto scenes = SceneManager::I();
    return scenes ? Ref<SceneInGame>::From(scenes->CurrentScene()) : nullptr;
}

void SceneInGame::LeaveFailed(SceneType) const { SceneManager::I()->ChangeScene({SceneType::OutGame}, {}, true); }

Routine SceneInGame::PrepareSync() {
    // Stored in param itself, because that is what the sub-scene is given further down.
    if (!ParamAs<InGameParam>() && StageOtherwise) param = (co_await StageOtherwise()).value;
    const auto stage = ParamAs<InGameParam>();
    if (!stage || !stage->IsPlayable()) {
        LogError("there is no stage to play");
        co_return LeaveFailed(SceneType::InGamePuzzle);
    }
    const auto normal = stage->inGameData->Normal;
    // A stage without Normal data is logged with id 0.
    const int stageId = normal ? normal->StageId : 0;
    YbClientDataLog::Reach(stageId, LeveLogType::Now);
    Native::SetReprocceingPurchasing(false);
    // Not awaited, so the load runs while the scene prepares itself.
    InGameResourceManager::I()->StartLoad(stage);
    co_await SceneAbstract::PrepareSync();
    co_await SceneManager::I()->LoadSubSceneAsync({SceneType::InGamePuzzle, false, param});
    YbClientDataLog::Reach(stageId, LeveLogType::Complete);
}

Routine SceneInGamePuzzle::PrepareSync() {
    if (const auto light = LightManager::I()) light->ChangeSceneLight(SceneLightType::InGame);
    co_await SceneAbstract::PrepareSync();
    // Awaited, because StartStage needs a stage that is fully prepared.
    co_await GameManager::I()->PrepareStage(ParamAs<InGameParam>());
    GameManager::I()->StartStage();
}

// ---- The curtain

std::string SceneInGame::GetCurtainTypePath(Net::InGameType type) {
    // A type that NameOf calls Normal gives pommgetshelf_curtain_normal.ab.
    return fmt::format(CurtainAssetBundlePathFormat, ToLower(NameOf(type)));
}

Ref<Sprite> SceneInGame::GetCurtainImage() const { return InGameResourceManager::I()->CurtainSpriteResource(); }

void SceneInGame::SetCurtainImage() {
    // Without a loaded picture both halves keep the one they have.
    if (const auto picture = GetCurtainImage()) curtaionLeft->sprite = curtaionRight->sprite = picture;
}

void SceneInGame::ShowFade(float duration, float sAlpha, float eAlpha, Action<> onComplete) {
    // The camera goes on before the curtain moves. HideFade turns it off only when the curtain has
    // finished, after onComplete, or the end of the fade would not be drawn.
    fadeCamera->SetEnabled(true);
    fadeCurtain->Show(duration, sAlpha, eAlpha, std::move(onComplete));
}

void SceneInGame::HideFade(Action<> onComplete) {
    fadeCurtain->Hide({this, [this, onComplete] {
                           onComplete();
                           fadeCamera->SetEnabled(false);
                       }});
}

}
