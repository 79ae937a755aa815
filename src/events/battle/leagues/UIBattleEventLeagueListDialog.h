#pragma once
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct BattleEventLeague;
struct BattleEventUser;
}

class LeagueEmblem;
class TextValueInjector;
class UIBattleEventUserPlate;
struct BattleEventUserLook;

// A row of that list: a league, or somebody who is in it.
struct LeagueListItemModel {
    Shared<Net::BattleEventLeague> league;
    Shared<Net::BattleEventUser> user;
};

// Everybody in his order, and each league that is known before the first one who is in it.
std::vector<LeagueListItemModel> GenerateLeagueList(const Zelkor::Net::List<Net::BattleEventUser>& users,
                                                    const Zelkor::Net::List<Net::BattleEventLeague>& leagues);

class UIBattleEventLeagueListItem : public Behaviour {
public:
    bool Setup(const LeagueListItemModel& row, const std::vector<BattleEventUserLook>& looks);

private:
    Ref<GameObject> userInfoRoot, leagueInfoRoot, maxWinningCountWidget;
    Ref<UIBattleEventUserPlate> plate;
    Ref<TextValueInjector> winningCount;
    Ref<Label> leagueName;
    Ref<LeagueEmblem> emblem;

    REFLECT(UIBattleEventLeagueListItem, Behaviour, userInfoRoot, leagueInfoRoot, maxWinningCountWidget, plate,
            winningCount, leagueName, emblem)
};

class UIBattleEventLeagueListScrollView : public ScrollViewBase<UIBattleEventLeagueListItem> {
    REFLECT(UIBattleEventLeagueListScrollView, ScrollViewBase)
};

// Where the player's friends stand, and he himself.
class UIBattleEventLeagueListDialog : public ClosableDialog {
public:
    // Stays closed without an answer.
    Routine OpenLeagueListDialogAsync(int eventId, Zelkor::Net::List<Net::BattleEventLeague> leagues,
                                      std::vector<BattleEventUserLook> looks);

private:
    Ref<UIBattleEventLeagueListScrollView> scrollView;

    REFLECT(UIBattleEventLeagueListDialog, ClosableDialog, scrollView)
};

}
