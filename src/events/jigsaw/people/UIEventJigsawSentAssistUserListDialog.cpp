/*
 * Fills the list with those who helped, opens the dialog, and destroys its object once it has been
 * closed.
 */
#include "events/jigsaw/people/UIEventJigsawSentAssistUserListDialog.h"
#include "engine/flow/Answer.h"
#include "model/event/jigsaw/JigsawEventUser.h"

namespace Orbwell {

Routine UIEventJigsawSentAssistUserListDialog::Show(Zelkor::Net::List<Net::JigsawEventUser> users) {
    // The callback keeps its own copy of users, as it may be called after this statement.
    scrollView->Init(int(users.size()), [users](int index, IngameResultFriendListItemSelector& row) {
        const Net::JigsawEventUser& user = users[std::size_t(index)];
        row.Show(user.ConvertFriend(), user.ReceiveAssistCount);
        return true;
    });
    co_await Ask<>([this](auto closed) { OpenDialogPopUp(true, {}, closed); });
    Object().Destroy();
}

}
