#pragma once
#include "events/party/invite/UIEventPartyFriendListDialog.h"

namespace Orbwell {

// A friend who waits for the player in a lobby.
class UIEventPartyInvitedListItem : public IngameResultFriendListItemSelector {
public:
    void Setup(const Net::PartyEventFriend& entry, Action<std::int64_t> onEnter);
    void OnClickButton() { onClickAction(lobbyId); }

private:
    std::int64_t lobbyId = 0;
    Action<std::int64_t> onClickAction;

    REFLECT(UIEventPartyInvitedListItem, IngameResultFriendListItemSelector)
    METHODS(OnClickButton)
};

class UIEventPartyInvitedScrollView : public ScrollViewBase<UIEventPartyInvitedListItem> {
    REFLECT(UIEventPartyInvitedScrollView, ScrollViewBase)
};

// The invitations that the player has, and the way to send some himself. The server is asked at most once in a few
// seconds; until then the list is shown as it was.
class UIEventPartyInvitedListDialog : public UIAutoDisplayFooterHeaderListDialogBase<UIEventPartyInvitedListItem> {
public:
    void OpenInviteListDialog(Action<int> onUpdateInvitedRoomCount);
    void OnClickRefresh();
    void OnClickInviteFriend();

private:
    void CloseAction(Action<> onComplete) override;
    std::vector<PoolItem> GetPoolItemList() const override { return scrollView->PoolItems(); }
    Routine Open();
    Routine RequestInvitedListApi();
    void EnterTheInvitedFriendLobby(std::int64_t lobbyId);
    Routine RefreshAfterMessage();

    Ref<UIEventPartyInvitedScrollView> scrollView;
    Ref<GameObject> nonInvitedText;
    Ref<Button> refreshListButton;
    Template<UIEventPartyInviteFriendSelectDialog> selectDialogTemplate;

    Net::List<Net::PartyEventFriend> friends;
    Action<int> onUpdateInvitedRoomCountAction;
    bool isKnown = false;  // the server has told of them
    RoutineHandle opening, refreshing;
    Tween unlocking;
    Ref<UIEventPartyInviteFriendSelectDialog> inviteFriendSelectDialog;

    REFLECT(UIEventPartyInvitedListDialog, UIAutoDisplayFooterHeaderListDialogBase, scrollView, nonInvitedText,
            refreshListButton, selectDialogTemplate)
    METHODS(OnClickRefresh, OnClickInviteFriend)
};

}
