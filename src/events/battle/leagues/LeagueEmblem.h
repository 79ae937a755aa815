#pragma once
#include "assets/sprite/LoadingImage.h"
#include "model/event/battle/BattleEventResult.h"

namespace Orbwell {

// The emblem of a league: its own picture on that of its grade.
class LeagueEmblem : public Behaviour {
public:
    void Show(const Shared<Net::BattleEventLeague>& league) {  // none: nothing
        gradeIcon->Load(league ? league->IconBackgroundAsset : "", {}, {}, false, true);
        leagueIcon->Load(league ? league->IconAsset : "", {}, {}, false, true);
    }

private:
    Ref<LoadingImage> gradeIcon, leagueIcon;

    REFLECT(LeagueEmblem, Behaviour, gradeIcon, leagueIcon)
};

}
