/*
 * Fills one row of a friend list with a player, an optional count and a button for a friend
 * request. Show has to come first, as both taps work on the player it keeps in shown.
 */
#include "events/framework/people/IngameResultFriendListItemSelector.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/social/Friend.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "social/friends/FriendRequests.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

void IngameResultFriendListItemSelector::Show(Shared<Net::Friend> user, int count) {
    shown = user;
    plate->Show(*user, user->LastLoginAt.Ticks() > 0);  // not every list knows it
    if (assistCount) assistCount->text = std::to_string(count);
    if (!friendRequestButton) return;
    friendRequestButton->Object().SetActive(!user->IsFriend());
    // A tap may have locked the button, so a row that is filled again has to unlock it.
    friendRequestButton->isInteractable = true;
}

void IngameResultFriendListItemSelector::OnClickBackGroundButton() {
    const auto hub = OutGameUI::I();
    if (!shown || !hub) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    hub->OutgameDialog()->OpenProfileDialog(shown->UserId, {.state = FriendWindowState::Readonly});
}

void IngameResultFriendListItemSelector::OnClickFriendRequestButton() {
    // With canAskAgain the button stays usable until the callback of the request hides it;
    // without, it locks at once and stays in view.
    friendRequestButton->isInteractable = canAskAgain;
    AskToBeFriend(shown->UserId, shown->Name, {this, [this] {
                                                   if (canAskAgain) friendRequestButton->Object().SetActive(false);
                                               }});
}

}
