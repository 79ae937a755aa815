/*
 * Declares the buttons that bring friends together: into a friend's lobby, or into the player's
 * own. Each is a part of the party screen that acts on taps, and those for the own lobby also
 * follow its changes. The dialogs are made from templates when first needed and held here by
 * reference.
 */
#pragma once
#include "events/party/invite/UIEventPartyInvitedListDialog.h"
#include "events/party/parts/PartyNavigationParts.h"

// Parties with friends.
namespace Orbwell {

// The invitations that wait for the player.
class UIEventPartyFriendMatchParts : public UIEventPartyMatchingPartsBase {
public:
    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;

private:
    void Match() override;
    // Also handed to the invitation dialog as a callback. A count of 0 hides the badge.
    void SetUpBadge(int count);
    void OnDestroy() override;

    Ref<GameObject> badgeRoot;
    Ref<Label> badgeText;
    Template<UIEventPartyInvitedListDialog> dialogTemplate;

    Ref<UIEventPartyInvitedListDialog> partyInvitedListDialog;

    REFLECT(UIEventPartyFriendMatchParts, UIEventPartyMatchingPartsBase, badgeRoot, badgeText, dialogTemplate)
};

// Invites friends into the player's own lobby.
class UIEventPartyInviteFriendParts : public UIEventPartyPartsBase {
public:
    // The select dialog dispatches this key once all friends have been invited, and SetUp listens
    // for it.
    static constexpr const char* DisableKey = "DisableInviteFriendEvent";

    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;

private:
    void OnClick(const UiEventNotification& notification) override;
    void OnChangeLobbyInfo(Lobby lobby) override;
    // Takes effect at the next tap, which then gets a message in place of the dialog.
    void DisableInviteFriend(const UiEventNotification&) { canInviteFriend = false; }

    Template<UIEventPartyInviteFriendSelectDialog> dialogTemplate;

    Ref<UIEventPartyInviteFriendSelectDialog> inviteFriendSelectDialog;
    bool canInviteFriend = true;  // until all have been invited
    // Whether the lobby was full at the last change, so that only the moment of filling up closes
    // a dialog.
    bool wasFull = false;

    REFLECT(UIEventPartyInviteFriendParts, UIEventPartyPartsBase, dialogTemplate)
};

// Opens his lobby to everybody.
class UIEventPartyInviteOtherPlayerParts : public UIEventPartyPartsBase {
    void OnClick(const UiEventNotification&) override;
    void OnChangeLobbyInfo(Lobby lobby) override;
    Routine Teach();

    // True from the tap until the answer to the switch request.
    bool isRequesting = false;
    // Kept to tell whether the lesson is still waiting or running.
    RoutineHandle teaching;

    REFLECT(UIEventPartyInviteOtherPlayerParts, UIEventPartyPartsBase)
};

}
