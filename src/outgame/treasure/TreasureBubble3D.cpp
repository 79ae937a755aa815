/*
 * Builds a treasure bubble from a model that is chosen by type and rarity, with a character inside
 * where the type asks for one. CreateTreasureBubble returns at once and leaves the loading to
 * Load, which sets isLoaded and calls onComplete. OpenGlass is for later, when the bubble is
 * opened.
 */
#include "outgame/treasure/TreasureBubble3D.h"
#include "assets/AssetBundleLoader.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OutGameUtil.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/draw/Renderer.h"
#include "engine/tween/Tween.h"
#include "model/treasure/UserTreasure.h"

namespace Orbwell {

constexpr const char* BASE_RESOURCE_PATH = "treasurebubble/treasurebubble3d_{0}_{1}{2}";
constexpr Vec3 CHARA_SCALE{0.4f};
constexpr float FREED_SCALE = 1.7f, FREED_SECONDS = 0.3f;

// A model string takes the place of the rarity: rarity 2 alone ends in "_2.ab", with "Moon" it
// ends in "_moon.ab". The whole path is lowercased.
std::string TreasureBubble3D::GetBaseResourcePath(Net::TreasureType type, Net::TreasureRarity rarity,
                                                  const std::string& modelString) {
    return ToLower(
        Format(BASE_RESOURCE_PATH, type, modelString.empty() ? std::to_string(int(rarity)) : modelString, ".ab"));
}

TreasureBubble3D& TreasureBubble3D::CreateTreasureBubble(Net::TreasureType type, Net::TreasureRarity rarity, int id,
                                                         Action<> onComplete, GameObject& parent,
                                                         const std::string& modelString) {
    TreasureBubble3D& bubble = Instantiate<TreasureBubble3D>(parent);
    // For other types the id is ignored, and 0 tells Load that nobody is inside.
    const int charaId = type == Net::TreasureType::DefinedChara ? id : 0;
    // Also while it isn't shown yet.
    CommonUIManager::I()->StartRoutine(
        bubble.Load(GetBaseResourcePath(type, rarity, modelString), charaId, std::move(onComplete)));
    return bubble;
}

Routine TreasureBubble3D::Load(std::string path, int charaId, Action<> onComplete) {
    const auto model = co_await LoadOptional<GameObject>(path);
    // A missing model is passed over. isLoaded and onComplete come all the same, so nobody waits
    // forever.
    if (model.value) Utility::InstantiateSceneObject(*model.value, bubbleRoot);
    const auto addChara = [this](GameObject& chara) {
        Utility::InstantiateSceneObject(chara, charaRoot).Transform().scale = CHARA_SCALE;
    };
    if (charaId > 0) co_await OutGameUtil::LoadMiddleCharacter(charaId, {this, addChara});
    // Set before the call, so that onComplete already finds it true.
    isLoaded = true;
    onComplete();
}

// Reaches only the sprites that are there at the time, so it should be called after loading.
void TreasureBubble3D::OpenGlass() {
    for (const auto& glass : bubbleRoot->FindComponents<SpriteRenderer>()) glass->SetEnabled(false);
    ScaleTo(bubbleRoot->Transform(), Vec3(FREED_SCALE), FREED_SECONDS).SetEase(Ease::OutBack);
}

}
