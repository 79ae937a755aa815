/*
 * Runs the buttons for parties with friends: one opens the waiting invitations, one invites
 * friends, and one opens the lobby to everybody. The latter two appear and vanish with each change
 * of the lobby, by the same test, HasRoomForGuests. Invitations to all friends come back as a
 * notification that blocks the friend button until the player has no lobby.
 */
#include "events/party/invite/PartyMatchingParts.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "events/party/top/EventPartyTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/party/PartyEventTop.h"
#include "tutorial/EventTutorial.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

// ---- Into a friend's lobby

Routine UIEventPartyFriendMatchParts::SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                                            Ref<EventTopDataBase> resource) {
    // Set before the wait, so the badge has its number while the rest is still being set up.
    SetUpBadge(response->PartyEvent->PartyWantedCount);
    co_await UIEventPartyMatchingPartsBase::SetUp(root, response, resource);
}

void UIEventPartyFriendMatchParts::SetUpBadge(int count) {
    badgeRoot->SetActive(count > 0);
    badgeText->text = std::to_string(count);
}

void UIEventPartyFriendMatchParts::Match() {
    // Created at the first tap and used again after that, which is why OnDestroy has to remove it.
    if (!partyInvitedListDialog)
        partyInvitedListDialog = EventPartyTopManager::I()->EventTopUiManager()->CreateDialog(dialogTemplate);
    // The dialog gets SetUpBadge as its callback, so the badge can follow the number of
    // invitations while it is open.
    partyInvitedListDialog->OpenInviteListDialog({this, &UIEventPartyFriendMatchParts::SetUpBadge});
}

void UIEventPartyFriendMatchParts::OnDestroy() { Utility::DestroySceneObject(partyInvitedListDialog); }

// ---- Into his own

static bool HasRoomForGuests(const EventPartyTopLobbyController::Lobby& lobby) {
    // The test for a lobby has to come first, as the others read from it.
    return lobby && lobby->IsFriendMatchLobby() && lobby->IsSelfOwner() &&
           !EventPartyTopLobbyController::I()->IsEnoughUser();
}

Routine UIEventPartyInviteFriendParts::SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                                             Ref<EventTopDataBase> resource) {
    UiEventNotificationCenter::I().AddEventListener(DisableKey,
                                                    {this, &UIEventPartyInviteFriendParts::DisableInviteFriend});
    co_await UIEventPartyPartsBase::SetUp(root, response, resource);
}

// A question about invitations has no point any more when the last one comes.
void UIEventPartyInviteFriendParts::OnChangeLobbyInfo(Lobby lobby) {
    // Leaving the lobby lifts the block, since the next lobby has nobody invited yet.
    if (!lobby) canInviteFriend = true;
    ShowRoot(HasRoomForGuests(lobby));
    const bool isFull = EventPartyTopLobbyController::I()->IsEnoughUser();
    const auto common = CommonUIManager::I();
    // Acts only on the step from not full to full. For the states false, true, true a dialog is
    // closed once, at the second, and one opened later stays. The exchange stands first so that
    // the state is kept up to date in every case.
    if (!std::exchange(wasFull, isFull) && isFull && common->IsOpenDialog()) common->CloseDialog();
}

void UIEventPartyInviteFriendParts::OnClick(const UiEventNotification& notification) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (!canInviteFriend)
        return MessageBox::Tell(MessageManager::I()->GetSubMessage("70000_PARTY_ALREADY_INVITE_ALL_FRIENDS"),
                                {.buttons = Dialog::ButtonType::OK});
    // One selection dialog at a time: while the last one exists, a tap makes only the sound.
    if (inviteFriendSelectDialog) return;
    inviteFriendSelectDialog = notification.sender->CreateDialog(dialogTemplate);
    inviteFriendSelectDialog->OpenFriendInviteSelectDialog();
}

void UIEventPartyInviteOtherPlayerParts::OnChangeLobbyInfo(Lobby lobby) {
    ShowRoot(HasRoomForGuests(lobby));
    // The lobby can change many times while the part waits to be seen, and a lesson already
    // running isn't started over.
    if (HasRoomForGuests(lobby) && !teaching.IsRunning())
        EventPartyTopLobbyController::I()->RestartRoutine(teaching, Teach());
}

// On the lobby, as this part may still be asleep. It has ended each time when the server tells of the lobby again.
Routine UIEventPartyInviteOtherPlayerParts::Teach() {
    // The routine runs on the lobby controller and can outlive this part, so it holds its own
    // reference and reads no member after the first wait.
    const Ref<GameObject> part = Object();
    while (part && !part->IsActiveInHierarchy()) co_await NextFrame();
    if (part) co_await EventTutorial::Boot(EventPartyTopManager::EventPartyCommonID, "outgame_invited");
}

void UIEventPartyInviteOtherPlayerParts::OnClick(const UiEventNotification&) {
    // Further taps are dropped until the server has answered, whether the switch worked or not.
    if (std::exchange(isRequesting, true)) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    EventPartyTopLobbyController::I()->RequestSwitchLobbyApi(Net::LobbyType::RandomMatching,
                                                             {this, [this](bool) { isRequesting = false; }});
}

}
