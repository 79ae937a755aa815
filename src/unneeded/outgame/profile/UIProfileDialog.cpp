/*
 * Fills the player's card from the user data already in GlobalDataManager. OnOpen sets all of it,
 * and the two edit dialogs get UpdateText as their closing action, so a new name or introduction
 * appears while the card stays open.
 */
#include "unneeded/outgame/profile/UIProfileDialog.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/profile/ProfileSheet.h"
#include "outgame/profile/name/ProfileTextDialogs.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void UIProfileDialog::OnOpen() {
    PlayOpenSE();
    UpdateText();
    const Net::User& user = GlobalDataManager::I()->User();
    const auto partner = user.MyChara();
    clearStarCountText->text = std::to_string(user.ClearStarAmount);
    // Without a partner the icon shows level 1. The load is restarted, so that one from an earlier
    // opening does not run on beside it.
    RestartRoutine(pommLoad, pomm->SetupAsync(user.CharaId, partner ? partner->Level : 1));
}

// Renews just the texts that the edit dialogs can change; the stars and the pomm are set in
// OnOpen.
void UIProfileDialog::UpdateText() {
    const Net::User& user = GlobalDataManager::I()->User();
    nameText->text = user.Name;
    introductionText->text = ProfileSheet::GreetingOf(user.Introduction);
}

void UIProfileDialog::OnClickChangeNameButton() {
    OutGameUI::I()->OutgameDialog()->Kept<UpdateNameDialog>().OpenDialog(true, {},
                                                                         {this, &UIProfileDialog::UpdateText});
}

void UIProfileDialog::OnClickChangeIntroductionButton() {
    OutGameUI::I()->OutgameDialog()->Kept<UpdateIntroductionDialog>().OpenDialog(true, {},
                                                                                 {this, &UIProfileDialog::UpdateText});
}

}
