/*
 * Fills and runs the dialog in which the player picks a character that an event expects.
 * OpenStandbyPommDialog starts a routine that fetches the plain or the team dialog, sets up its
 * rows and opens it. A row's key calls back into OnSelectItem, which makes the character the
 * partner, and Chosen then refreshes the rows, tells the caller and closes. The team dialog
 * replaces OnSelectItem but ends in the same Chosen.
 */
#include "events/framework/standby/UIEventStandByPommDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/StageData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "events/framework/standby/UIEventStandByTeamPommDialog.h"
#include "model/map/StandbyBonus.h"
#include "model/player/User.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/chara/team/MemberMediationSettingDialog.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr const char* BonusCaptionFormat = "如设置为{0}";
constexpr const char* LEADER = "噗噗队长";
constexpr const char* BonusValueFormat = "<color=#FFFF00>{0}</color>";

// ---- A pomm

void UIEventStandByPommListItem::Set(const Net::StandbyChara& chara, Action<> onChoose) {
    onClickSetChara = std::move(onChoose);
    charaId = chara.CharaId;
    charaImage->Show(charaId);
    const bool isOwned = Data().UserChara.ContainsKey(charaId);
    changeCharaButton->Object().SetActive(isOwned);
    noPossesionObject->SetActive(!isOwned);
    // Cleared first, because the master data may come only after this call and a row that is set
    // again would keep the old texts until then.
    charaNameText->text = charaAppearanceText->text = charaScoreText->text = "";
    const auto show = [this](Shared<Net::Chara> master) {
        // An answer may come after the row was set to another character, so only the one that
        // matches the present charaId is shown.
        if (master && master->Id == charaId) ShowChara(*master);
    };
    Data().Chara.GetOrRequest(charaId, {this, show});
    ShowBonuses(chara);
}

void UIEventStandByPommListItem::ShowChara(const Net::Chara& chara) {
    const auto own = Data().UserChara.Get(charaId);
    charaNameText->text = chara.Name;
    charaAppearanceText->text = TextOf(Message::MYPOMM_POMM_FROM_SERIES, chara.AppearanceTitle());
    // An owned character shows the player's own score, one that isn't owned the fixed score from
    // its master data.
    charaScoreText->text = std::to_string(own ? own->Score : chara.NoPossessionScore);
}

void UIEventStandByPommListItem::ShowBonuses(const Net::StandbyChara& chara) {
    // Removes the lines of an earlier Set, which would otherwise pile up.
    Utility::DestroyChildren(*bonusRoot);
    standbyBonusObject->SetActive(!chara.StandyBonusParams.empty());
    bonusCaption->text = GetBonusCaption();
    for (const Net::StandbyBonusParam& set : chara.StandyBonusParams) {
        const auto bonus = Data().StandbyBonus.Get(set.Id);
        if (!bonus) continue;
        // The last one is what the player gains.
        const auto value = [&](std::size_t i) {
            // With two params, value(0) is plain, value(1) is wrapped in the colour tag and
            // value(2) is empty, so the three slots of the format can be filled whatever the
            // length.
            if (i >= set.Params.size()) return std::string();
            return i + 1 == set.Params.size() ? Format(BonusValueFormat, set.Params[i]) : set.Params[i];
        };
        GameObject& row = Utility::InstantiateSceneObject(*bonuseResource, bonusRoot);
        row.Find("Text")->GetComponent<Label>()->text = Format(bonus->BonusTextFormat, value(0), value(1), value(2));
    }
}

std::string UIEventStandByPommListItem::GetBonusCaption() const { return Format(BonusCaptionFormat, LEADER); }

void UIEventStandByPommListItem::ShowButton(const std::string& text, bool canBePressed) {
    changeCharaButtonText->text = text;
    changeCharaButton->isInteractable = canBePressed;
}

// The key is barred for a character that is away and for the present partner. Only the first also
// changes the text.
void UIEventStandByPommListItem::Refresh() {
    const bool isAway = Data().UserRequestCharaQuest.ContainsKey(charaId);
    ShowButton(TextOf(isAway ? Message::STAGE_POMM_CHANGE_FAILED_GO_OUT : Message::CHANGE_MYPOMM_TEXT),
               !isAway && charaId != GlobalDataManager::I()->User().CharaId);
}

void UIEventStandByPommListItem::OnClickChangeChara() {
    PlaySE(SE_ID::SELECT_MYPOMMU);
    Choose();
}

// ---- All of them

void UIEventStandByPommDialog::Setup(const Net::List<Net::StandbyChara>& charas, Action<int> onUpdate) {
    // An empty list leaves the earlier rows and callback as they were.
    if (charas.empty()) return;
    onUpdateChara = std::move(onUpdate);
    Utility::DestroySceneObjects(listItems);
    listItems.clear();
    for (const Net::StandbyChara& chara : charas) {
        UIEventStandByPommListItem& row = listItemResource.Instantiate(*contentRoot);
        // The id is copied because the callback outlives the loop's reference. Presses count only
        // while the dialog is fully open, so one during the closing can't choose again.
        const auto choose = [this, id = chara.CharaId] {
            if (IsOpened()) OnSelectItem(id);
        };
        row.Set(chara, {this, choose});
        listItems.push_back(&row);
    }
}

void UIEventStandByPommDialog::OnOpen() {
    UIAutoDisplayFooterHeaderDialogBase::OnOpen();
    // Setup doesn't refresh the rows, so their keys get text and state here, from the data at the
    // time of opening.
    for (const auto& row : listItems) row->Refresh();
}

void TakeAsPartner(int charaId) {
    // Read before the update overwrites it, since the last callback needs the old partner to put
    // him back.
    const int before = GlobalDataManager::I()->User().CharaId;
    Data().UpdateMyChara(charaId);
    OutGameUI::I()->Footer()->ChangeMyChara(charaId, {}, [before] { Data().UpdateMyChara(before); });
}

void UIEventStandByPommDialog::OnSelectItem(int charaId) {
    TakeAsPartner(charaId);
    Chosen(charaId);
}

// Both dialogs end here once the choice is made. The data must have changed before, since the rows
// read them anew in Refresh.
void UIEventStandByPommDialog::Chosen(int charaId) {
    for (const auto& row : listItems) row->Refresh();
    onUpdateChara(charaId);
    OnClickClose();
}

// ---- Opening it

static Routine ShowStandByPomms(Ref<UIOutGameDialog> hub, Net::List<Net::StandbyChara> charas, bool isTeamEvent,
                                Action<int> onUpdateChara) {
    Ref<UIEventStandByPommDialog> dialog;
    if (isTeamEvent) {
        // Brought ahead, because the team dialog's OnSelectItem takes it with Kept and doesn't
        // wait for it.
        co_await hub->Brought<MemberMediationSettingDialog>("teams");
        dialog = (co_await hub->Brought<UIEventStandByTeamPommDialog>("event_standby")).value;
    } else {
        dialog = (co_await hub->Brought<UIEventStandByPommDialog>("event_standby")).value;
    }
    // The wait may end with no dialog, or with one that is already in use. Setup would replace its
    // rows under the player's hand, so only a closed one goes on.
    if (!dialog || !dialog->IsClosed()) co_return;
    dialog->Setup(charas, std::move(onUpdateChara));
    dialog->OpenDialog();
}

void OpenStandbyPommDialog(Net::List<Net::StandbyChara> charas, bool isTeamEvent, Action<int> onUpdateChara) {
    const auto hub = OutGameUI::I();
    if (!hub || charas.empty()) return;
    const Ref<UIOutGameDialog> dialogs = hub->OutgameDialog();
    dialogs->StartRoutine(ShowStandByPomms(dialogs, charas, isTeamEvent, std::move(onUpdateChara)));
}

}
