/*
 * Asks for a user's profile and opens his card when that arrives, holding the hub's black fade
 * until the card is closed.
 */
#include "outgame/ranking/UIEventRankProfileDialog.h"
#include "model/account/UserProfile.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"

namespace Orbwell {

void UIEventRankProfileDialog::OpenRequest(int userId) {
    Request(userId, {this, [this, userId](Shared<Net::UserProfile> profile) {
                         Open(userId, profile);
                         SetOnClosedOpenAction(GivingBack(OutGameUI::I()->OutgameDialog()->HoldBlackFade()));
                     }});
}

}
