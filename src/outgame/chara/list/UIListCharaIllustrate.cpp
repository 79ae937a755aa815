/*
 * Fills the handbook's cells with a character's name, rarity, face and mask. ShowChara sets the
 * Id, by which LoadFace later fetches the face and tells whether it still belongs here. The cell
 * of a series adds a badge and a timed unlock effect, that of the theme a level.
 */
#include "outgame/chara/list/UIListCharaIllustrate.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "model/edition/YbIllustrate.h"
#include "model/player/UserChara.h"

namespace Orbwell {

constexpr double UNLOCK_SECONDS = 2;

// ---- What all of them show

void UIListCharaIllustrate::SetCharaSprite(Ref<Sprite> sprite) {
    // Without a face the base image is hidden too, which is how ClearObjects empties a cell.
    Utility::SetActiveSceneObject(baseImage, bool(sprite));
    UIListCharaBase::SetCharaSprite(sprite);
}

void UIListCharaIllustrate::ShowChara(int charaId) {
    Id = charaId;
    const auto master = Data<CharaData>().Get(charaId);
    // An unknown character gets an empty name and no rarity mark.
    pommName->text = master ? master->Name : "";
    SetEnableRaritySprite(master && master->IsSRarity());
}

void UIListCharaIllustrate::LoadFace(Shared<int> loading) {
    const auto show = [this, id = Id, loading](Ref<Sprite> face) {
        // The cell may show another character by the time the face arrives: if 12 was asked for
        // and Id is now 15, the face of 12 is dropped.
        if (Id == id) SetCharaSprite(face);
    };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(Id, {this, show});
}

void UIListCharaIllustrate::SetEnableRaritySprite(bool enable) { rarityImage->SetEnabled(enable); }
void UIListCharaIllustrate::SetMask(bool isMasked) { pommMask->SetEnabled(isMasked); }
void UIListCharaIllustrate::PlayClickSE() { PlaySE(ClickSE); }

// ---- One of a series

void UIListCharaMapDetail::SetCharaParam(Shared<Net::YbIllustrateChara> entry) {
    ybChara = std::move(entry);
    ShowChara(ybChara->Id);
    // One that the player has is still masked while it needs unlocking.
    SetMask(!ybChara->UserHasChara || ybChara->IsNeedUnlock);
    badge->SetActive(ybChara->IsNeedUnlock);
    // The effect of the former entry is stopped before it is hidden, or its routine would run on
    // into the new entry.
    particles.Stop();
    unlockPartical->SetActive(false);
}

void UIListCharaMapDetail::StartUnlockAction() {
    // The entry is shared, so it is also unlocked for whoever else holds it, and for the next
    // SetCharaParam with it.
    ybChara->IsNeedUnlock = false;
    badge->SetActive(false);
    SetMask(false);
    RestartRoutine(particles, ShowParticles());
}

Routine UIListCharaMapDetail::ShowParticles() {
    unlockPartical->SetActive(true);
    co_await Seconds(UNLOCK_SECONDS);
    unlockPartical->SetActive(false);
}

// ---- One of the season's theme

void UIListCharaThemePaviilion::SetCharaParam(int charaId) {
    ShowChara(charaId);
    const auto owned = Data<UserCharaData>().Get(charaId);
    // A character that the player doesn't have is shown at level 1.
    pommLevel->text = fmt::format("Lv.{}", owned ? owned->Level : 1);
    SetMask(!owned);
}

}
