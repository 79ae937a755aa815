#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct BattleEventLeague;
}

class LeagueEmblem;

// Tells of a league that has opened since the player was here.
class UIBattleEventLeagueReleaseConfirmDialog : public ClosableDialog {
public:
    // Once its emblem is there.
    void OpenLeagueReleaseDialog(const Shared<Net::BattleEventLeague>& league);

private:
    Ref<LeagueEmblem> emblem;
    Ref<Label> leagueName;

    REFLECT(UIBattleEventLeagueReleaseConfirmDialog, ClosableDialog, emblem, leagueName)
};

}
