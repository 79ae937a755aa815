#pragma once
#include "engine/flow/Answer.h"
#include "events/framework/people/IngameResultFriendListItemSelector.h"
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "model/event/party/PartyEventFriend.h"

namespace Engine {
class Toggle;
}

namespace Orbwell {

class BoundObject;

// A lobby has no header, which a dialog that leads there would bring back.
void KeepHeaderAway();

// Asks whether the invitations shall go out. Who is known from the messaging service may be told there, too; that
// choice is only kept.
class UIEventPartyInviteConfirmDialog : public ClosableDialog {
public:
    Ask<bool> Confirm(const std::vector<Shared<Net::Friend>>& targets);
    void OnClickYes();

protected:
    void OnClose() override;

private:
    Ref<Label> body;
    Ref<GameObject> koloNotificationObjectRoot;
    Ref<Toggle> koloNotificationToggle;
    bool isYes = false;

    REFLECT(UIEventPartyInviteConfirmDialog, ClosableDialog, body, koloNotificationObjectRoot, koloNotificationToggle)
    METHODS(OnClickYes)
};

// A friend who can be ticked, unless he has been invited before.
class UIEventPartyFriendListItem : public IngameResultFriendListItemSelector {
public:
    void Setup(Shared<Net::PartyEventFriend> entry, Action<> onTicked);
    void OnClickButton();

private:
    void Refresh();

    Ref<GameObject> inviteButton, tick, coverImage;
    Ref<BoundObject> alreadyInvitedText;

    Shared<Net::PartyEventFriend> partyFriend;
    Action<> onSelectAction;

    REFLECT(UIEventPartyFriendListItem, IngameResultFriendListItemSelector, inviteButton, tick, coverImage,
            alreadyInvitedText)
    METHODS(OnClickButton)
};

class UIEventPartyFriendListScrollView : public ScrollViewBase<UIEventPartyFriendListItem> {
    REFLECT(UIEventPartyFriendListScrollView, ScrollViewBase)
};

// The friends whom the player can invite, as many as he likes. Without a lobby he gets one of his own for them.
class UIEventPartyFriendListDialog : public UIAutoDisplayFooterHeaderListDialogBase<UIEventPartyFriendListItem> {
public:
    // `previous`, if there is one, comes back unless invitations go out.
    void OpenPartyFriendListDialog(Net::List<Net::PartyEventFriend> friends, Ref<DialogBase> previous);
    void OnClickInvite();

protected:
    void CloseAction(Action<> onComplete) override;

private:
    std::vector<PoolItem> GetPoolItemList() const override { return scrollView->PoolItems(); }
    std::vector<Shared<Net::Friend>> Selected() const;
    void UpdateSelection();
    Routine Invite();

    Ref<UIEventPartyFriendListScrollView> scrollView;
    Ref<Label> descriptionText;
    Ref<GameObject> nonFriendText;
    Ref<Button> inviteButton;
    Template<UIEventPartyInviteConfirmDialog> confirmDialogTemplate;

    Net::List<Net::PartyEventFriend> partyFriends;
    Ref<UIEventPartyInviteConfirmDialog> confirmDialog;
    bool isLobbyComing = false;

    REFLECT(UIEventPartyFriendListDialog, UIAutoDisplayFooterHeaderListDialogBase, scrollView, descriptionText,
            nonFriendText, inviteButton, confirmDialogTemplate)
    METHODS(OnClickInvite)
};

// Whom does the player want to invite: some friends, or all?
class UIEventPartyInviteFriendSelectDialog : public ClosableDialog {
public:
    // From a list that steps aside for that of the friends, and closes when there is a lobby. It is made for one
    // opening.
    void OpenFriendInviteSelectDialog(Ref<ListDialogMotion> previous = {});
    void OnClickInviteFriendsButton();
    void OnClickInviteAllFriendsButton();

private:
    Routine InviteFriends();
    void InviteAllFriends() const;

    Template<UIEventPartyFriendListDialog> friendListTemplate;
    Ref<ListDialogMotion> prevDialog;
    RoutineHandle asking;

    REFLECT(UIEventPartyInviteFriendSelectDialog, ClosableDialog, friendListTemplate)
    METHODS(OnClickInviteFriendsButton, OnClickInviteAllFriendsButton)
};

}
