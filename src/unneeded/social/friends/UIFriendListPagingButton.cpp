/*
 * Plays a sound at a tap and passes -1 or 1 to the paging action. Either key may be missing.
 */
#include "unneeded/social/friends/UIFriendListPagingButton.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

void UIFriendListPagingButton::OnWake() {
    if (prevButton) prevButton->onClick.Add({this, [this] { Turn(-1); }});
    if (nextButton) nextButton->onClick.Add({this, [this] { Turn(1); }});
}

void UIFriendListPagingButton::Turn(int step) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    pagingAction(step);
}

}
