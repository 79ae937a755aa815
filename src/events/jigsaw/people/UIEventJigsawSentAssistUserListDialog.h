/*
 * Declares a dialog that lists helpers in a scroll view whose rows are the result screen's friend
 * rows. Show fills that view, and the dialog passes the view's pool items on to its base.
 */
#pragma once
#include "events/framework/people/IngameResultFriendListItemSelector.h"
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct JigsawEventUser;
}

class UIEventJigsawSentAssistUserListScrollView : public ScrollViewBase<IngameResultFriendListItemSelector> {
    REFLECT(UIEventJigsawSentAssistUserListScrollView, ScrollViewBase)
};

// Who have helped, with a picture or with presents.
class UIEventJigsawSentAssistUserListDialog
    : public UIAutoDisplayFooterHeaderListDialogBase<IngameResultFriendListItemSelector> {
public:
    Routine Show(Zelkor::Net::List<Net::JigsawEventUser> users);  // until the player has closed it

private:
    // Needs scrollView to be set, which comes in through the reflected fields.
    std::vector<PoolItem> GetPoolItemList() const override { return scrollView->PoolItems(); }

    Ref<UIEventJigsawSentAssistUserListScrollView> scrollView;

    REFLECT(UIEventJigsawSentAssistUserListDialog, UIAutoDisplayFooterHeaderListDialogBase, scrollView)
};

}
