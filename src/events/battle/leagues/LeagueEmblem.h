#pragma once
#include "assets/sprite/LoadingImage.h"
#include "model/event/battle/BattleEventResult.h"

namespace Orbwell {

// The emblem of a league: its own picture on that of its grade.
class LeagueEmblem : public Behaviour {
public:
    void Show(const Shared<Net::BattleEventLeague>& league, Action<> onShown = {}) {  // none: nothing
        const auto missing = std::make_shared<int>(2);
        const Action<> arrive(this, [=] {
            if (--*missing == 0) onShown();
        });
        gradeIcon->Load(league ? league->IconBackgroundAsset : "", arrive, {}, false, true);
        leagueIcon->Load(league ? league->IconAsset : "", arrive, {}, false, true);
    }

private:
    Ref<LoadingImage> gradeIcon, leagueIcon;

    REFLECT(LeagueEmblem, Behaviour, gradeIcon, leagueIcon)
};

}
