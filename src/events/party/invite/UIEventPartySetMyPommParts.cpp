/*
 * Lets the player swap his partner from the event screen. Inside a lobby a click opens the part's
 * own choice dialog; elsewhere it is passed to the footer. The dialog changes the partner in the
 * local data, and only when it has closed does OnClosePomms hand the final choice to the footer,
 * with a way back if it is refused. When the stage is about to begin, a notification locks the
 * part, closes the dialog and is answered once that is done; leaving the lobby unlocks it.
 */
#include "events/party/invite/UIEventPartySetMyPommParts.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/control/Selectable.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr Color DisableColor{0.66f, 0.66f, 0.66f, 1};

static int PartnerNow() { return GlobalDataManager::I()->User().CharaId; }

static bool IsOnOuting(int charaId) {
    const auto quest = Data().UserRequestCharaQuest.Get(charaId);
    // A record with another status than Cancel counts as an outing, whatever its progress.
    return quest && quest->Status != Net::UserRequestCharaQuestStatus::Cancel;
}

// ---- The choice

void UIPartyEventListCharaOrganize::OnSetUp(const Net::UserChara& chara) {
    const bool isAway = IsOnOuting(chara.CharaId);
    button->isInteractable = !isAway;
    charaImage->color = isAway ? DisableColor : Color(1);
}

void UIEventPartySelectMyPommDialog::OpenSelect(Action<> onClosed) {
    ShowPomms(PartnerNow());
    OpenDialog(true, {}, std::move(onClosed));
}

void UIEventPartySelectMyPommDialog::OnShowCell(UIListCharaOrganize& cell, const Net::UserChara& chara) {
    cell.Object().GetComponent<UIPartyEventListCharaOrganize>()->OnSetUp(chara);
}

void UIEventPartySelectMyPommDialog::SelectChara(int charaId) {
    PommChoiceDialog::SelectChara(charaId);
    // The button stays off for an id of 0 or less, for the present partner and for a pomm on an
    // outing.
    setMyPommButton->isInteractable = charaId > 0 && charaId != PartnerNow() && !IsOnOuting(charaId);
}

void UIEventPartySelectMyPommDialog::OnSetMyPommButton() {
    // Asked again, because the quest data may have changed since the pomm was selected.
    if (!IsOpened() || IsOnOuting(SelectedCharaId())) return;
    PlaySE(SE_ID::SELECT_MYPOMMU);
    Pages()->MakePartner(SelectedCharaId());
    setMyPommButton->isInteractable = false;
}

// ---- The button

Routine UIEventPartySetMyPommParts::SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                                          Ref<EventTopDataBase> resource) {
    // Registered before the first co_await, so that a notification sent while the base is still
    // setting up is heard.
    UiEventNotificationCenter::I().AddEventListener(DisableKey,
                                                    {this, &UIEventPartySetMyPommParts::DisableMyPommChangeParts});
    UpdatemyPommImage();
    co_await UIEventPartyPartsBase::SetUp(root, response, resource);
}

void UIEventPartySetMyPommParts::Invoke(const UiEventNotification& notification) {
    // Passes even while the part is locked, so that the icon keeps showing the current partner.
    if (notification.functionName == "OnUpdateCharacter") UpdatemyPommImage();
    else if (isEnable) UIEventPartyPartsBase::Invoke(notification);
}

void UIEventPartySetMyPommParts::UpdatemyPommImage() { myPommImage->Show(PartnerNow()); }

void UIEventPartySetMyPommParts::OnClick(const UiEventNotification& notification) {
    if (!EventPartyTopLobbyController::I()->InLobby()) return OutGameUI::I()->Footer()->OnClickPomm();
    if (!selectPommDialog) selectPommDialog = notification.sender->CreateDialog(dialogTemplate);
    if (!selectPommDialog->IsClosed()) return;
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    ShowRoot(false);
    // `before` is read at opening, ahead of any change in the dialog.
    selectPommDialog->OpenSelect({this, [this, before = PartnerNow()] { OnClosePomms(before); }});
}

// The server hears of it once. A pomm that it refuses isn't the partner.
void UIEventPartySetMyPommParts::OnClosePomms(int before) {
    ShowRoot(true);
    // Compares only the two ends: going from 3 to 5 and back to 3 sends nothing, from 3 to 5 to 8
    // sends just 8.
    if (PartnerNow() == before) return;
    UpdatemyPommImage();
    const auto takeBack = [this, before] {
        Data().UpdateMyChara(before);
        UpdatemyPommImage();
    };
    OutGameUI::I()->Footer()->ChangeMyChara(PartnerNow(), {}, {this, takeBack});
}

void UIEventPartySetMyPommParts::OnChangeLobbyInfo(Lobby lobby) {
    if (!lobby) isEnable = true;
}

void UIEventPartySetMyPommParts::OnDestroy() { Utility::DestroySceneObject(selectPommDialog); }

// ---- The stage begins, when the choice has closed

static Routine TellWhenClosed(Ref<UIEventPartySelectMyPommDialog> dialog, UiEventNotification notification) {
    // The dialog can be destroyed during the wait, so the reference is tested on each pass. With
    // no dialog, or a closed one, Done follows at once.
    if (dialog && !dialog->IsClosed()) {
        dialog->CloseSilently();
        while (dialog && !dialog->IsClosed()) co_await NextFrame();
    }
    notification.Done();
}

void UIEventPartySetMyPommParts::DisableMyPommChangeParts(const UiEventNotification& notification) {
    // The exchange lets only the first call act until the lobby is left.
    if (std::exchange(isEnable, false))
        notification.sender->StartRoutine(TellWhenClosed(selectPommDialog, notification));
}

}
