/*
 * Opens a player's profile from an event, read-only unless he can be asked to be a friend.
 */
#include "events/framework/people/PlayerCard.h"
#include "core/sound/PlaySE.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "social/friends/FriendRequests.h"

namespace Orbwell {

void OpenPlayerCard(int userId, const std::string& name, bool canBeAsked, const std::string& koloId,
                    Guard (*whileAsked)()) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    ProfileVisit visit{.state = FriendWindowState::Readonly, .koloId = koloId};
    if (canBeAsked) {
        visit.state = FriendWindowState::SearchWindow;
        // Captures by value, name included, because the button is pressed after this call has
        // returned and its references may be gone.
        visit.onButton = [=] { AskToBeFriend(userId, name, {}, whileAsked); };
    }
    OutGameUI::I()->OutgameDialog()->OpenProfileDialog(userId, visit);
}

}
