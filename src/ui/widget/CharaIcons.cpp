/*
 * Loads the picture of a character and shows it with a mark when that character is of S rarity.
 * Both widgets hide their images first, so that a reused row doesn't show the former face while it
 * waits. SetupAsync is for callers that wait; Show gets the sprite in a callback instead.
 */
#include "ui/widget/CharaIcons.h"
#include "core/resource/ResourceManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr const char* LEVEL = "<color=#FFE080>Lv</color> {0}";

// A character without data counts as not rare, so that the mark stays off.
static bool IsSRarity(int charaId) {
    const auto chara = Data<CharaData>().Get(charaId);
    return chara && chara->IsSRarity();
}

Routine MiniCharaIcon::SetupAsync(int charaId) {
    Hide();
    const auto sprite = co_await ResourceManager::I()->CharaSpriteHolder.LoadAndCacheSync(charaId);
    if (!sprite.value) {
        LogError(fmt::format("the icon of pomm {} could not be loaded", charaId));
        co_return;
    }
    ShowFace(sprite.value, charaId);
}

void MiniCharaIcon::Show(int charaId) {
    Hide();
    // Callbacks can come late or out of order. After Show(5) and Show(7) the face of 5 finds
    // latestId at 7 and is dropped; a Show(0) drops both.
    latestId = charaId;
    const auto show = [this, charaId](Ref<Sprite> face) {
        if (face && latestId == charaId) ShowFace(face, charaId);
    };
    if (charaId > 0) ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, show});
}

void MiniCharaIcon::Hide() {
    Utility::SetActiveSceneObject(charaIcon, false);
    Utility::SetActiveSceneObject(sRarityIcon, false);
}

void MiniCharaIcon::ShowFace(Ref<Sprite> face, int charaId) {
    charaIcon->sprite = face;
    Utility::SetActiveSceneObject(charaIcon, true);
    Utility::SetActiveSceneObject(sRarityIcon, IsSRarity(charaId));
}

Routine UserCharaIconWidget::SetupAsync(int charaId, int levelCount) {
    // The level doesn't wait for the sprite and stays if that fails.
    if (level) level->text = Format(LEVEL, levelCount);
    for (const auto& part : {charaIcon, sRarityIcon, sRarityBackground}) Utility::SetActiveSceneObject(part, false);
    const auto sprite = co_await ResourceManager::I()->CharaSpriteHolder.LoadAndCacheSync(charaId);
    if (!sprite.value) {
        LogError(fmt::format("the sprite of pomm {} could not be loaded", charaId));
        co_return;
    }
    if (charaIcon) charaIcon->sprite = sprite.value;
    Utility::SetActiveSceneObject(charaIcon, true);
    Utility::SetActiveSceneObject(sRarityIcon, IsSRarity(charaId));
    Utility::SetActiveSceneObject(sRarityBackground, IsSRarity(charaId));
}

}
