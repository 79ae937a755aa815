/*
 * Fills the row and the text before the dialog opens, with the tags in the friend's name escaped
 * so that they can't act as markup.
 */
#include "social/friends/qr/UIBestFriendConfirmDialog.h"
#include "core/text/MessageManager.h"
#include "engine/text/Markup.h"
#include "engine/ui/Label.h"
#include "model/social/Friend.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

void UIBestFriendConfirmDialog::OpenBestFriendCreateWindow(const Net::Friend& user, Action<> onClosed) {
    listItem->Show(user);
    description->text = TextOf(Message::FRIEND_CONFIRM_BEST_FRIEND, EscapeTags(user.Name));
    OpenDialog(true, {}, std::move(onClosed));
}

void UIBestFriendConfirmDialog::OnClickOk() {
    // A press while the dialog isn't open, such as a second one during closing, does nothing.
    if (IsOpened()) CloseDialog();
}

}
