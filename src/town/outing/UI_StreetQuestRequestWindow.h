#pragma once
#include "social/friendmessage/OrderToFriend.h"
#include "social/friends/FriendsComparer.h"
#include "town/outing/UI_StreetQuestRequestFriendListItem.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell {

class UIFriendSortButton;

// The player chooses to which friend's street one of his pomms goes.
class UI_StreetQuestRequestWindow : public ListDialogBase<UI_StreetQuestRequestFriendListItem> {
public:
    // Whoever asks hears that the pomm has gone, or that the player has left to greet another one.
    void SetUpOpen(Shared<Net::UserChara> newPomm, FriendList newFriends, Action<> whenSent, Action<> whenLeft);

    void OnRandomButton();
    void OnClickSortButton();
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

protected:
    void OnClose() override;

private:
    bool CanChoose() const { return IsOpened() && !sending.IsRunning(); }
    void ShowFriends();
    void Choose(Shared<Net::Friend> user, bool isRandom);
    Routine Send(Shared<Net::Friend> user, bool hasMessage);
    std::vector<PoolItem> GetPoolItemList() const override { return friendListScrollList->PoolItems(); }

    Ref<UI_StreetQuestRequestFriendList> friendListScrollList;
    Ref<UIFriendSortButton> sortButton;

    Shared<Net::UserChara> pomm;
    FriendList friendList;
    FriendSortType currentSortType{};
    Action<> onSent, onLeft;
    RoutineHandle sending;

    REFLECT(UI_StreetQuestRequestWindow, ListDialogBase, friendListScrollList, sortButton)
    METHODS(OnRandomButton, OnClickSortButton, OnClickClose)
};

}
