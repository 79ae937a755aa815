/*
 * Fills a list row with a user's plate, help count and request key, and runs the dialog that is
 * made of such rows. The dialog gives a row its user when the list asks for an index, and the row
 * keeps him in shown for its two clicks.
 */
#include "events/jigsaw/people/JigsawFriendListItemSelector.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "engine/flow/Answer.h"
#include "engine/ui/Label.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "social/friends/FriendRequests.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

void JigsawFriendListItemSelector::Show(Shared<Net::Friend> user, int count) {
    shown = user;
    plate->Show(*user);
    if (assistCount) assistCount->text = std::to_string(count);
    SetActiveCheck(friendRequestButton, !user->IsFriend());
}

void JigsawFriendListItemSelector::OnClickBackGroundButton() {
    const auto hub = OutGameUI::I();
    if (!shown || !hub) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    hub->OutgameDialog()->OpenProfileDialog(shown->UserId, {.state = FriendWindowState::Readonly});
}

void JigsawFriendListItemSelector::OnClickFriendRequestButton() {
    // The answer comes later, when the row may already show someone else, so the key is hidden
    // only if the user who was asked about is still there.
    AskToBeFriend(shown->UserId, shown->Name, {this, [this, asked = shown] {
                                                   if (shown == asked) friendRequestButton->SetActive(false);
                                               }});
}

Routine UIEventJigsawSentAssistUserListDialog::Show(Zelkor::Net::List<Net::JigsawEventUser> users) {
    scrollView->Init(int(users.size()), [users](int index, JigsawFriendListItemSelector& row) {
        const Net::JigsawEventUser& user = users[std::size_t(index)];
        row.Show(user.ConvertFriend(), user.ReceiveAssistCount);
        return true;
    });
    // Execution rests here until closed is called; the object must outlive that wait.
    co_await Ask<>([this](auto closed) { OpenDialogPopUp(true, {}, closed); });
    Object().Destroy();
}

}
