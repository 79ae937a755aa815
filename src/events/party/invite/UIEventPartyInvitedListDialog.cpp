/*
 * Shows the friends who wait in a lobby, and lets the player join one of them or invite others.
 * Opening asks the server first, unless the last request is too recent, then fills the rows,
 * reports their number through the stored callback and pops up. The refresh button's interactable
 * state doubles as the lock that spaces the requests. Joining goes through the lobby controller:
 * success closes the dialog, failure loads the list again.
 */
#include "events/party/invite/UIEventPartyInvitedListDialog.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "events/party/top/EventPartyTopLobbyController.h"
#include "events/party/top/EventPartyTopManager.h"
#include "model/social/Friend.h"
#include "net/call/WaitForApi.h"
#include "tutorial/EventTutorial.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float RefreshEnableIntervalSec = 5;

// Always the new one: a friend may have left his old lobby.
void UIEventPartyInvitedListItem::Setup(const Net::PartyEventFriend& entry, Action<std::int64_t> onEnter) {
    Show(entry.Friend);
    lobbyId = entry.PartyLobbyInfo->LobbyId;
    onClickAction = std::move(onEnter);
}

// ---- Opening

void UIEventPartyInvitedListDialog::OpenInviteListDialog(Action<int> onUpdateInvitedRoomCount) {
    onUpdateInvitedRoomCountAction = std::move(onUpdateInvitedRoomCount);
    if (!opening.IsRunning() && IsClosed()) opening = StartRoutine(Open());
}

Routine UIEventPartyInvitedListDialog::Open() {
    // With the button locked, the dialog opens with the rows it has. Until a first answer has set
    // isKnown, it doesn't open at all.
    if (refreshListButton->isInteractable) co_await RequestInvitedListApi();
    if (!isKnown || !OpenDialogPopUp()) co_return;
    // Waiting for IsOpened alone would hang if the dialog closed on its way up, and a running
    // `opening` blocks the next OpenInviteListDialog.
    co_await Until([this] { return IsOpened() || IsClosed(); });
    if (IsOpened()) co_await EventTutorial::Boot(EventPartyTopManager::EventPartyCommonID, "outgame_matching");
}

Routine UIEventPartyInvitedListDialog::RequestInvitedListApi() {
    const auto unlock = [this] { refreshListButton->isInteractable = true; };
    refreshListButton->isInteractable = false;
    // The timer of a failed request is still running. After a failure at second 1 and a new
    // request at second 2, it would free the button at second 5, only three seconds into the new
    // interval.
    unlocking.Kill();
    unlocking = Engine::CallLater(this, RefreshEnableIntervalSec, {this, unlock});
    Net::EventPartyEventFriendWantedApi api;
    api.Param.EventId = EventPartyTopManager::I()->EventID();
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return unlock();

    isKnown = true;
    friends = answer.value.PartyEventFriends;
    // Setup reads the lobby id without a null check, and the number reported below has to match
    // the rows.
    friends.RemoveIf([](const Net::PartyEventFriend& entry) { return !entry.Friend || !entry.PartyLobbyInfo; });
    scrollView->Init(int(friends.size()), [this](int index, UIEventPartyInvitedListItem& row) {
        row.Setup(friends[std::size_t(index)], {this, &UIEventPartyInvitedListDialog::EnterTheInvitedFriendLobby});
        return true;
    });
    nonInvitedText->SetActive(friends.empty());
    onUpdateInvitedRoomCountAction(int(friends.size()));
    if (IsOpened()) ShowList();
}

void UIEventPartyInvitedListDialog::OnClickRefresh() {
    if (!IsOpened() || refreshing.IsRunning()) return;
    PlayOpenSE();
    refreshing = StartRoutine(RequestInvitedListApi());
}

// ---- Into a lobby

void UIEventPartyInvitedListDialog::EnterTheInvitedFriendLobby(std::int64_t lobbyId) {
    if (!IsOpened() || refreshing.IsRunning()) return;
    PlayOpenSE();
    const auto entered = [this](bool isDone) {
        if (!isDone) return void(refreshing = StartRoutine(RefreshAfterMessage()));
        // The friend just joined no longer counts as waiting: three rows report two, without
        // asking the server.
        onUpdateInvitedRoomCountAction(std::max(0, int(friends.size()) - 1));
        CloseDialogPopDown();
    };
    EventPartyTopLobbyController::I()->RequestEnterApi(lobbyId, {this, entered});
}

void UIEventPartyInvitedListDialog::CloseAction(Action<> onComplete) {
    UIAutoDisplayFooterHeaderListDialogBase::CloseAction(std::move(onComplete));
    if (EventPartyTopLobbyController::I()->InLobby()) KeepHeaderAway();
}

// The player reads first why he can't come in.
Routine UIEventPartyInvitedListDialog::RefreshAfterMessage() {
    co_await Until([] { return !CommonUIManager::I()->IsOpenNetworkErrorDialog(); });
    // Doesn't look at the button's lock, but starts the interval anew.
    co_await RequestInvitedListApi();
}

void UIEventPartyInvitedListDialog::OnClickInviteFriend() {
    if (!IsOpened() || inviteFriendSelectDialog) return;
    PlayOpenSE();
    inviteFriendSelectDialog = EventPartyTopManager::I()->EventTopUiManager()->CreateDialog(selectDialogTemplate);
    inviteFriendSelectDialog->OpenFriendInviteSelectDialog(this);
}

}
