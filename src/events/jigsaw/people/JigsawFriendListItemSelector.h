#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct Friend;
struct JigsawEventUser;
}

class FriendPlate;

// Somebody in one of the jigsaws' lists, who may tell how often there has been help. A tap opens his card; strangers
// can be asked to be friends.
class JigsawFriendListItemSelector : public UiBehaviour {
public:
    void Show(Shared<Net::Friend> user, int count = 0);
    void OnClickBackGroundButton();
    void OnClickFriendRequestButton();

private:
    Ref<FriendPlate> plate;
    Ref<Label> assistCount;
    Ref<GameObject> friendRequestButton;

    Shared<Net::Friend> shown;

    REFLECT(JigsawFriendListItemSelector, UiBehaviour, plate, Optional(assistCount), Optional(friendRequestButton))
    METHODS(OnClickBackGroundButton, OnClickFriendRequestButton)
};

class UIEventJigsawSentAssistUserListScrollView : public ScrollViewBase<JigsawFriendListItemSelector> {
    REFLECT(UIEventJigsawSentAssistUserListScrollView, ScrollViewBase)
};

// Who have helped, with a picture or with presents.
class UIEventJigsawSentAssistUserListDialog
    : public UIAutoDisplayFooterHeaderListDialogBase<JigsawFriendListItemSelector> {
public:
    Routine Show(Zelkor::Net::List<Net::JigsawEventUser> users);  // until the player has closed it

private:
    std::vector<PoolItem> GetPoolItemList() const override { return scrollView->PoolItems(); }

    Ref<UIEventJigsawSentAssistUserListScrollView> scrollView;

    REFLECT(UIEventJigsawSentAssistUserListDialog, UIAutoDisplayFooterHeaderListDialogBase, scrollView)
};

}
