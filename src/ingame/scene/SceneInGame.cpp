#include "ingame/scene/SceneInGame.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Graphic.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/stage/GameManager.h"
#include "model/puzzle/InGameData.h"
#include "ui/screen/ScreenAnimationFade.h"

namespace Orbwell {

constexpr std::string_view CurtainAssetBundlePathFormat = "pommgetshelf_curtain_{0}.ab";

static int FrameRateOfPlay() {
    const auto data = GlobalDataManager::I();
    return data && data->IsHighLvDevice() ? 60 : 30;
}

int SceneInGame::TargetFrameRate() const { return FrameRateOfPlay(); }
int SceneInGamePuzzle::TargetFrameRate() const { return FrameRateOfPlay(); }

Ref<SceneInGame> SceneInGame::Current() {
    const auto scenes = SceneManager::I();
    return scenes ? Ref<SceneInGame>::From(scenes->CurrentScene()) : nullptr;
}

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

// ---- The curtain

std::string SceneInGame::GetCurtainTypePath(Net::InGameType type) {
    std::string name(NameOf(type));
    for (char& letter : name) letter = char(std::tolower(letter));
    return fmt::format(CurtainAssetBundlePathFormat, name);
}

Ref<Sprite> SceneInGame::GetCurtainImage() const { return InGameResourceManager::I()->CurtainSpriteResource(); }

void SceneInGame::SetCurtainImage() {
    if (const auto picture = GetCurtainImage()) curtaionLeft->sprite = curtaionRight->sprite = picture;
}

void SceneInGame::ShowFade(float duration, float sAlpha, float eAlpha, Action<> onComplete) {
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
