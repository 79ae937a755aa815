/*
 * Sets the name at once, but opens the dialog from the emblem's callback, after both pictures have
 * reported; the league must not be null.
 */
#include "events/battle/leagues/UIBattleEventLeagueReleaseConfirmDialog.h"
#include "engine/ui/Label.h"
#include "events/battle/leagues/LeagueEmblem.h"

namespace Orbwell {

void UIBattleEventLeagueReleaseConfirmDialog::OpenLeagueReleaseDialog(const Shared<Net::BattleEventLeague>& league) {
    leagueName->text = league->Name;
    emblem->Show(league, {this, [this] { OpenDialog(); }});
}

}
