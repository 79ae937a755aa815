/*
 * Fills the places for a stage's expected pomms and the lines for its bonuses. Set gives each
 * place an id and requests its face, which may arrive later. ShowOwned then sets badges and
 * sparkles from the player's data, and does so again whenever these data change or the effects are
 * switched. `areEffectsShown` keeps that switch, so that a change of data doesn't bring sparkles
 * back while they are off.
 */
#include "outgame/stage/StandByPanel.h"
#include "core/resource/ResourceManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/StageData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/map/StandbyBonus.h"
#include "model/stage/Stage.h"
#include "outgame/hub/Features.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/marker/ElementMarkers.h"

namespace Orbwell {

void StandByBonusRow::Show(const Net::Stage& stage, std::size_t index, const std::string& valueFormat) const {
    const auto& sets = stage.StandbyBonuses;
    const auto bonus = index < sets.size() ? Data<StandbyBonusData>().Get(sets[index].Id) : nullptr;
    BonusObj->SetActive(bool(bonus));
    if (!bonus) return;
    const auto& params = sets[index].Params;
    // A parameter that the stage doesn't give becomes empty text instead of an access past the
    // end.
    const auto value = [&](std::size_t i) { return i < params.size() ? Format(valueFormat, params[i]) : ""; };
    Text->text = Format(bonus->BonusTextFormat, value(0), value(1), value(2));
}

// A present in a window above may bring one of them.
void StandByPanel::OnWake() { Data().onChangeUser.Add(this, &StandByPanel::ShowOwned); }

void StandByPanel::Set(const Net::Stage& stage, const Zelkor::Net::List<int>& charaIds) {
    // A single id that isn't above 0 counts as none: {0} shows the empty picture just as {} does,
    // while {0, 5} shows the places.
    const bool hasAny = charaIds.size() > 1 || (charaIds.size() == 1 && charaIds[0] > 0);
    pickUpCharaObj->SetActive(hasAny);
    noPickUpCharaImage->SetActive(!hasAny);
    for (std::size_t i = 0; i < bonuses.size(); ++i) bonuses[i].Show(stage, i);
    // Places without an id get 0, which hides their buttons; ids beyond the third are ignored.
    for (std::size_t i = 0; i < pickUpcharas.size(); ++i) Show(pickUpcharas[i], i < charaIds.size() ? charaIds[i] : 0);
    // This sets the badges too, so it must come after the places have their new ids.
    SetEffectsShown(false);
    if (hasAny) OutgameTutorials::CheckPickUpPommTutorial();
}

void StandByPanel::Show(PickUpChara& slot, int charaId) {
    // Set before the request, as the answer is compared with it.
    slot.CharaId = charaId;
    slot.Button->Object().SetActive(charaId > 0);
    slot.Button->Object().GetComponent<PickUpCharaButtonMarker>()->SetId(charaId);
    // Cleared so that neither the button nor FaceAt gives the former pomm's face while the new one
    // loads.
    slot.Image->sprite = nullptr;
    slot.Image->SetEnabled(false);
    const auto show = [&slot, charaId](Ref<Sprite> face) {
        // The place may have gone to another pomm meanwhile, and this face would then overwrite
        // the right one. The reference stays valid because the places are members of the panel.
        if (slot.CharaId != charaId) return;
        slot.Image->sprite = face;
        slot.Image->SetEnabled(true);
    };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, show});
}

// Null until the face has loaded; an index outside the places throws.
Ref<Sprite> StandByPanel::FaceAt(int index) const { return pickUpcharas.at(index).Image->sprite; }

void StandByPanel::SetStandbyRoot(bool isEvent) {
    bonusObjParent->SetActive(!isEvent);
    eventPickUpCharaDialogButton->SetActive(isEvent && HasFeature(Feature::EventStandBy));
}

void StandByPanel::SetTouchable(bool touchable) {
    for (const PickUpChara& slot : pickUpcharas) slot.Button->isInteractable = touchable;
}

void StandByPanel::SetEffectsShown(bool shown) {
    areEffectsShown = shown;
    ShowOwned();
}

void StandByPanel::ShowOwned() {
    for (const PickUpChara& slot : pickUpcharas) {
        const bool isOwned = Data<UserCharaData>().ContainsKey(slot.CharaId);
        slot.BadgeObj->SetActive(isOwned);
        slot.Effect->SetActive(areEffectsShown && isOwned);
    }
}

}
