/*
 * Leads from the choice between some and all friends, through the list and its confirmation, to a
 * request to the lobby. Inviting some asks the server for the friends, lets the player tick them
 * and sends their ids, and inviting all only switches or creates a lobby of the friend type. The
 * ticks live in the shared friend entries, which rows and list both use. Since a lobby can fill up
 * at any wait, the steps check again afterwards whether their dialog is still open.
 */
#include "events/party/invite/UIEventPartyFriendListDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/SaveData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Toggle.h"
#include "events/party/invite/PartyMatchingParts.h"
#include "events/party/top/EventPartyTopLobbyController.h"
#include "events/party/top/EventPartyTopManager.h"
#include "model/account/UserSetting.h"
#include "model/social/Friend.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/option/UserSettingRequest.h"
#include "platform/kolo/KoloManager.h"
#include "ui/loading/Waiting.h"
#include "ui/motion/BoundObject.h"

namespace Orbwell {

constexpr const char* KoloNotificationEnabledKey = "EVENT_PARTY_KOLONOTIFICATION_ENABLED";

void KeepHeaderAway() {
    // Without a hub there is no header to hide.
    if (const auto hub = OutGameUI::I()) hub->Header()->HideImmediate();
}

// Once all have come, there is nobody left to invite.
static void CloseWhenFull(DialogBase& dialog) {
    const auto lobby = EventPartyTopLobbyController::I();
    lobby->SetOnChangeLobbyInfo({&dialog, [&dialog, lobby](auto) {
                                     // The lobby may also change after the dialog has closed, so
                                     // it is closed only while open.
                                     if (lobby->IsEnoughUser() && dialog.IsOpened()) dialog.CloseDialog();
                                 }});
}

// ---- Some, or all

void UIEventPartyInviteFriendSelectDialog::OpenFriendInviteSelectDialog(Ref<ListDialogMotion> previous) {
    prevDialog = previous;
    // The lobby is watched only if this call really opened the dialog.
    if (EventTopUiManagerBase::OpenOnce(*this)) CloseWhenFull(*this);
}

void UIEventPartyInviteFriendSelectDialog::OnClickInviteFriendsButton() {
    // The running request is tested first, so a tap during it isn't taken. Two requests would open
    // two lists.
    if (!asking.IsRunning() && TakeTap()) asking = StartRoutine(InviteFriends());
}

Routine UIEventPartyInviteFriendSelectDialog::InviteFriends() {
    const auto top = EventPartyTopManager::I();
    Net::EventPartyEventFriendInviteApi api;
    api.Param.EventId = top->EventID();
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // The dialog may have been closed during the request, for example by a full lobby. Then no
    // list may open.
    if (!answer || !IsOpened()) co_return;
    // The list gets the dialog before this one as its previous, because this one goes away.
    top->EventTopUiManager()
        ->CreateDialog(friendListTemplate)
        .OpenPartyFriendListDialog(answer.value.PartyEventFriends, prevDialog);
    CloseSilently();
}

// The question comes in place of the choice, which only a No brings back. A full lobby takes the question away. Without
// friends nobody would come: their list says so.
void UIEventPartyInviteFriendSelectDialog::OnClickInviteAllFriendsButton() {
    if (GlobalDataManager::I()->FriendCount == 0) return OnClickInviteFriendsButton();
    if (!TakeTap()) return;
    const auto onAnswer = [this](Dialog::Result result) {
        const bool isSure = result == Dialog::Result::Yes;
        PlaySE(isSure ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        if (isSure) InviteAllFriends();
        else EventTopUiManagerBase::OpenOnce(*this);
    };
    const auto onClosed = [this] {
        // A No has the choice opened again, and then it must stay. In the other cases it is closed
        // and has no further use.
        if (IsClosed()) Object().Destroy();
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "",
                                     MessageManager::I()->GetSubMessage("70000_PARTY_FRIEND_SEND_TO_ALL_CONFIRM"),
                                     {this, onAnswer}, {this, [this] { AvoidDialog(); }}, {this, onClosed});
}

void UIEventPartyInviteFriendSelectDialog::InviteAllFriends() const {
    const auto lobby = EventPartyTopLobbyController::I();
    // The lobby may have filled up while the question was open.
    if (lobby->IsEnoughUser()) return;
    // The answer can come after this dialog has been destroyed. So the callback belongs to the
    // lobby controller and holds a copy of the previous dialog, not this one.
    const auto done = [previous = prevDialog](bool isDone) {
        // After a failure the friend button stays usable and the previous dialog open, for another
        // try.
        if (!isDone) return;
        UiEventNotificationCenter::I().Dispatch(UIEventPartyInviteFriendParts::DisableKey, {});
        if (previous) previous->CloseDialogPopDown();
    };
    // A player already in a lobby keeps it and only its type changes. Otherwise a new one is
    // created.
    if (lobby->InLobby()) lobby->RequestSwitchLobbyApi(Net::LobbyType::FriendMatching, {lobby.Get(), done});
    else lobby->RequestCreateLobbyApi(Net::LobbyType::FriendMatching, {lobby.Get(), done});
}

// ---- The friends

void UIEventPartyFriendListItem::Setup(Shared<Net::PartyEventFriend> entry, Action<> onTicked) {
    // The row shares the entry with the dialog's list. A tick is therefore kept when the row is
    // set up for another friend, and Selected finds it.
    partyFriend = std::move(entry);
    onSelectAction = std::move(onTicked);
    Show(partyFriend->Friend);
    Refresh();
}

void UIEventPartyFriendListItem::Refresh() {
    // An invited friend shows the cover and the text but no button. One only ticked shows button,
    // tick and cover, and one neither shows the button alone.
    const bool hasInvited = partyFriend->HasInvited();
    inviteButton->SetActive(!hasInvited);
    tick->SetActive(partyFriend->IsSelectedInInviteList);
    coverImage->SetActive(hasInvited || partyFriend->IsSelectedInInviteList);
    if (hasInvited) alreadyInvitedText->StartBound();
    else alreadyInvitedText->Hide();
}

void UIEventPartyFriendListItem::OnClickButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    partyFriend->IsSelectedInInviteList = !partyFriend->IsSelectedInInviteList;
    Refresh();
    // Called after the tick has changed, since the dialog counts the ticks anew.
    onSelectAction();
}

void UIEventPartyFriendListDialog::OpenPartyFriendListDialog(Net::List<Net::PartyEventFriend> friends,
                                                             Ref<DialogBase> previous) {
    partyFriends = std::move(friends);
    // Entries without a friend go before the rows are counted, as both the rows and the
    // invitations read the friend.
    partyFriends.RemoveIf([](const Net::PartyEventFriend& entry) { return !entry.Friend; });
    scrollView->Init(int(partyFriends.size()), [this](int index, UIEventPartyFriendListItem& row) {
        row.Setup(partyFriends.Share(std::size_t(index)), {this, &UIEventPartyFriendListDialog::UpdateSelection});
        return true;
    });
    nonFriendText->SetActive(partyFriends.empty());
    descriptionText->Object().SetActive(!partyFriends.empty());
    // Sets text and button for the start, before any row has been tapped.
    UpdateSelection();
    SetPrevUI(previous);
    // The previous dialog steps aside only once this one has really opened.
    if (!EventTopUiManagerBase::OpenOnce(*this)) return;
    if (previous) previous->AvoidDialog();
    CloseWhenFull(*this);
}

std::vector<Shared<Net::Friend>> UIEventPartyFriendListDialog::Selected() const {
    std::vector<Shared<Net::Friend>> chosen;
    for (const Net::PartyEventFriend& entry : partyFriends)
        if (entry.IsSelectedInInviteList) chosen.push_back(entry.Friend);
    return chosen;
}

void UIEventPartyFriendListDialog::UpdateSelection() {
    const std::size_t count = Selected().size();
    const auto texts = MessageManager::I();
    // With two ticked the text tells the count 2. With none it says so, and the button is off.
    descriptionText->text = count > 0 ? texts->GetSubMessage("70000_PARTY_FRIEND_LIST_SELECTED_COUNT", int(count))
                                      : texts->GetSubMessage("70000_PARTY_FRIEND_LIST_NOT_SELECTED");
    inviteButton->isInteractable = count > 0;
}

void UIEventPartyFriendListDialog::OnClickInvite() {
    // While a confirmation exists, another tap starts no second one.
    if (IsOpened() && !confirmDialog) StartRoutine(Invite());
}

static void SendInvitations(const std::vector<Shared<Net::Friend>>& friends) {
    Net::List<int> ids;
    for (const auto& each : friends) ids.Add(each->UserId);
    const auto lobby = EventPartyTopLobbyController::I();
    // Invitations need a lobby. If there is one they go out at once, otherwise only after its
    // creation has succeeded.
    if (lobby->InLobby()) return lobby->RequestInviteLobbyApi(ids);
    // The ids are copied into the callback, as this function has long returned when it runs. On
    // failure the header comes back, which the closing list had hidden for the lobby.
    lobby->RequestCreateLobbyApi(Net::LobbyType::PrivateMatching, {lobby.Get(), [lobby, ids](bool isDone) {
                                                                       if (isDone) lobby->RequestInviteLobbyApi(ids);
                                                                       else OutGameUI::I()->Header()->Show();
                                                                   }});
}

// What led here isn't needed any more: the lobby comes.
Routine UIEventPartyFriendListDialog::Invite() {
    // Taken before the question, so that exactly the friends it counts are invited.
    const auto chosen = Selected();
    confirmDialog = EventPartyTopManager::I()->EventTopUiManager()->CreateDialog(confirmDialogTemplate);
    const auto isSure = co_await confirmDialog->Confirm(chosen);
    confirmDialog->Object().Destroy();
    // Goes on only with an answer, a Yes, and a list still open. A full lobby may have closed it
    // meanwhile.
    if (!isSure || !isSure.value || !IsOpened()) co_return;
    SendInvitations(chosen);
    // Has to be set before the closing below. CloseAction reads it, as the lobby may not exist yet
    // at that moment.
    isLobbyComing = true;
    if (const auto previous = GetPrevUI()) {
        // Unlinked before it is destroyed, so that closing the list doesn't go back to it.
        SetPrevUI(nullptr);
        previous->Object().Destroy();
    }
    CloseDialogPopDown();
}

void UIEventPartyFriendListDialog::CloseAction(Action<> onComplete) {
    // The confirmation must not stay behind without its list.
    if (confirmDialog) confirmDialog->CloseSilently();
    UIAutoDisplayFooterHeaderListDialogBase::CloseAction(std::move(onComplete));
    // Comes after the base's closing, so that hiding the header has the last word.
    if (isLobbyComing || EventPartyTopLobbyController::I()->InLobby()) KeepHeaderAway();
}

// ---- For sure?

Ask<bool> UIEventPartyInviteConfirmDialog::Confirm(const std::vector<Shared<Net::Friend>>& targets) {
    body->text = TextOf(Message::PARTY_FRINED_LIST_INVITE_SEND_CONFIRM, int(targets.size()));
    const bool isAnyKnownThere =
        std::ranges::any_of(targets, [](const auto& target) { return target->IsKoloFriend(); });
    const auto setting = StoredUserSetting().NotificationSetting;
    // The choice is shown only if at least one target is a friend there, the account is linked,
    // and the stored settings exist and allow the notification.
    koloNotificationObjectRoot->SetActive(isAnyKnownThere && KoloManager::IsLinked() && setting &&
                                          setting->IsAllowKoloNotification);
    // A player who has never chosen gets the toggle switched on, as the default is 1.
    koloNotificationToggle->SetIsOn(SaveData::GetInt(SaveData::Key::Config, KoloNotificationEnabledKey, 1) == 1);
    // Added after the stored value is set, so that only the player's own change makes a sound.
    koloNotificationToggle->onValueChanged.Add({this, [this](bool) { PlayOpenSE(); }});
    PlayOpenSE();
    // The reply is tied to the closing of the dialog, not to the button, so the waiting list also
    // gets its answer when the dialog closes another way.
    return Ask<bool>([this](Reply<bool> reply) { OpenDialog(true, {}, {this, [this, reply] { reply(isYes); }}); });
}

void UIEventPartyInviteConfirmDialog::OnClickYes() {
    if (!TakeTap()) return;
    // Set before closing, because the reply reads it then.
    isYes = true;
    CloseSilently();
}

void UIEventPartyInviteConfirmDialog::OnClose() {
    ClosableDialog::OnClose();
    // The toggle is stored at every close, even when the player didn't say Yes.
    SaveData::SetInt(SaveData::Key::Config, KoloNotificationEnabledKey, koloNotificationToggle->IsOn());
}

}
