/*
 * Loads and draws a treasure bubble from up to two pictures, the bubble itself and a character's
 * face. Set compares what is asked for with what is current, clears the old pictures and starts
 * Load, which draws each picture as it comes and then runs the waiting callbacks. The drawing goes
 * through virtual methods, so that the variant for the world shares the loading but draws with
 * sprite renderers.
 */
#include "ui/widget/TreasureBubble2D.h"
#include "assets/AssetBundleLoader.h"
#include "core/resource/ResourceManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Graphic.h"
#include "model/treasure/UserTreasure.h"

namespace Orbwell {

constexpr const char* ASSET_BUNDLE_PATH = "treasurebubble_spriteatlas";

TreasureBubble2D& TreasureBubble2D::CreateTreasureBubble(Net::TreasureType type, Net::TreasureRarity rarity, int id,
                                                         Action<> onComplete, GameObject& parent,
                                                         const std::string& modelString) {
    auto& bubble =
        *Utility::InstantiateFromResources("Prefab/UI/TreasureBubble2D", parent).GetComponent<TreasureBubble2D>();
    bubble.Set(type, rarity, id, std::move(onComplete), modelString);
    return bubble;
}

std::string TreasureBubble2D::GetBaseFileName(Net::TreasureType type, Net::TreasureRarity rarity, int id,
                                              const std::string& modelString) {
    const bool isAnyChara = type == Net::TreasureType::DefinedChara && id < 0;
    // A rarity with the value 2 and no model gives a name that ends in _2. A DefinedChara with an
    // id below 0 ends in _0, whatever its rarity. A model string replaces either ending.
    return fmt::format("TreasureBubble_{}_{}", FormatValue(type).ToText().value_or(""),
                       modelString.empty() ? std::to_string(isAnyChara ? 0 : int(rarity)) : modelString);
}

void TreasureBubble2D::Set(Net::TreasureType type, Net::TreasureRarity rarity, int id, Action<> onComplete,
                           const std::string& modelString) {
    const std::string name = GetBaseFileName(type, rarity, id, modelString);
    // Only DefinedChara can have a face. Any other type, or a negative id, gives 0, which Load
    // takes as no face, so an id that isn't used can't make two equal bubbles count as different.
    const int charaId = type == Net::TreasureType::DefinedChara ? std::max(id, 0) : 0;
    const bool isSame = name == currentName && charaId == currentCharaId;
    // Already drawn: the callback runs at once, before Set returns.
    if (isSame && isLoaded) return onComplete();
    // If the same bubble is still loading, the callback just joins the list that Load works off at
    // its end. Callbacks for a bubble that was replaced before it was done stay in the list, too,
    // and run with the new one.
    onCompletes.push_back(std::move(onComplete));
    if (isSame) return;
    currentName = name;
    currentCharaId = charaId;
    isLoaded = false;
    // Without this, the old face would stand in the new bubble during loading, and would stay
    // there if the new one has no face.
    DrawBubble(nullptr);
    DrawChara(nullptr);
    CommonUIManager::I()->RestartRoutine(loading, Load());  // also while the bubble is inactive
}

// What can't be had is left out, and the bubble is as complete as it can be.
Routine TreasureBubble2D::Load() {
    const auto picture =
        co_await AssetBundleLoader::I()->LoadSync<Sprite>(ASSET_BUNDLE_PATH, {.assetName = currentName});
    DrawBubble(picture.value);
    if (currentCharaId > 0) {
        const auto face = co_await ResourceManager::I()->CharaSpriteHolder.LoadAndCacheSync(currentCharaId);
        DrawChara(face.value);
    }
    isLoaded = true;
    // The list is emptied before the first callback runs, so a Set from within a callback adds to
    // the new list and not to the one being walked.
    for (const Action<>& onComplete : std::exchange(onCompletes, {})) onComplete();
}

void TreasureBubble2D::DrawBubble(Ref<Sprite> picture) { Utility::DrawSprite(*bubble, picture, bool(picture), false); }
void TreasureBubble2D::DrawChara(Ref<Sprite> face) { Utility::DrawSprite(*chara, face, bool(face), false); }
void TreasureBubble2D::SetColor(Color color) { bubble->color = chara->color = color; }

// ---- In the world

TreasureBubble2DSprite& TreasureBubble2DSprite::CreateTreasureBubbleSprite(Net::TreasureType type,
                                                                           Net::TreasureRarity rarity, int id,
                                                                           Action<> onComplete, GameObject& parent) {
    TreasureBubble2DSprite& bubble = Instantiate<TreasureBubble2DSprite>(parent);
    bubble.Set(type, rarity, id, std::move(onComplete));
    return bubble;
}

void TreasureBubble2DSprite::DrawBubble(Ref<Sprite> picture) { bubbleSprite->sprite = picture; }
void TreasureBubble2DSprite::DrawChara(Ref<Sprite> face) { charaSprite->sprite = face; }
void TreasureBubble2DSprite::SetColor(Color color) { bubbleSprite->color = charaSprite->color = color; }

}
