/*
 * Renders one pomm through a camera of its own into a texture that a RawImage shows. Setup comes
 * first: it joins camera, texture and image, and sets the mode that later loads read. SetChara
 * then swaps the model in a routine, and the first model to arrive starts the endless turning,
 * which later ones share.
 */
#include "outgame/gacha/UIGachaRenderModel.h"
#include "assets/AssetBundleLoader.h"
#include "core/resource/ResourceManager.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"
#include "ui/model/CharaFigure.h"

namespace Orbwell {

constexpr int TEXTURE_SIZE = 1024;
constexpr const char* PEDESTAL = "pomm_base008";
constexpr const char* BACK_EFFECT = "gacha_ef_uichara";
constexpr const char* MOTIONS = "com_pommgettop_chara_ctrl";

constexpr float SECONDS_FACING_FORWARD = 2.3f;
constexpr float SECONDS_OF_A_TURN = 8.15f;
constexpr int CHARAS_BETWEEN_UNLOADS = 2;

void UIGachaRenderModel::Setup(RawImage& image, bool isClearance) {
    renderTexture = std::make_shared<RenderTexture>(TEXTURE_SIZE, TEXTURE_SIZE);
    renderCamera->target = *renderTexture;
    renderCamera->SetEnabled(true);
    image.texture = *renderTexture;
    image.SetEnabled(true);
    isAlone = isClearance;
    if (isAlone) return;

    // Pedestal and effect arrive whenever their bundles do, independent of the pomm; if one can't
    // be had, the picture merely lacks it.
    const auto bring = [this](const char* name, Ref<GameObject> root) {
        const auto place = [root](const Ref<GameObject>& model) {
            if (model) Utility::InstantiateSceneObject(*model, root);
        };
        AssetBundleLoader::I()->Load<GameObject>(name, {this, place}, {}, {.isOptional = true});
    };
    bring(PEDESTAL, baseRoot);
    bring(BACK_EFFECT, charaEffectRoot);
}

void UIGachaRenderModel::SetChara(int charaId) {
    if (charaId == currentCharaId) return;
    currentCharaId = charaId;
    // A new choice ends the load still running, so after quick changes only the last pomm appears.
    RestartRoutine(loading, LoadCharacterAsync(charaId));
}

// The effect behind it begins anew with each. The first one sets the stand turning, and so looks at the player for a
// while.
Routine UIGachaRenderModel::LoadCharacterAsync(int charaId) {
    charaEffectRoot->SetActive(false);
    if (charaObject) {
        Utility::DestroySceneObject(std::exchange(charaObject, nullptr));
        // The first pomm replaces none and isn't counted, so the unload falls on the third, the
        // fifth and so on.
        if (++replacedCharas % CHARAS_BETWEEN_UNLOADS == 0) co_await ResourceManager::UnloadUnusedAssetsAsync();
    }
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(charaId, MOTIONS, figure);
    charaObject = figure->Instantiate(*charaRoot);
    if (charaObject && !isAlone && !turning.IsRunning()) turning = StartRoutine(Rotate());
    charaEffectRoot->SetActive(true);
}

void UIGachaRenderModel::ChangeCharaMotion(const std::string& state) { PlayMotion(charaObject, state); }

// Whoever comes next goes on where the last one was.
Routine UIGachaRenderModel::Rotate() {
    const auto turn = [this](float degrees) {
        for (const Ref<GameObject>& root : {charaRoot, baseRoot}) root->Transform().SetEulerAngles({0, degrees, 0});
    };
    for (;;) {
        co_await Seconds(SECONDS_FACING_FORWARD);
        // 360 and 0 are the same pose, so the next round starts without a jump; a round takes 2.3
        // + 8.15 = 10.45 seconds.
        co_await TweenFromTo(this, 360.f, 0, SECONDS_OF_A_TURN, turn).SetEase(Ease::Linear);
    }
}

}
