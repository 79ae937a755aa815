/*
 * Looks up leagues by id and judges the player's standing from UserBattleEventStatus. Without that
 * status there is no current or next league, and neither check holds.
 */
#include "model/event/battle/BattleEventTop.h"
#include "core/util/Collections.h"
#include "model/event/battle/BattleEventResult.h"

namespace Orbwell::Net {

SERIALIZER(BattleEventTop, Leagues, OutGameBackgroundAsset, OutGameCharaStandAsset, IconBackgroundFlagAsset,
           UnpromotableText, UserBattleEventStatus, IntParams, StringParams)

Shared<BattleEventLeague> BattleEventTop::FindLeague(int id) const {
    return Find(Leagues, [id](const BattleEventLeague& league) { return league.LeagueId == id; });
}

Shared<BattleEventLeague> BattleEventTop::CurrentLeague() const {
    return UserBattleEventStatus ? FindLeague(UserBattleEventStatus->CurrentLeagueId) : nullptr;
}

Shared<BattleEventLeague> BattleEventTop::NextLeague() const {
    // Ids are taken to rise by one: from league 3 this looks for 4, and gives null where the list
    // has no 4.
    return UserBattleEventStatus ? FindLeague(UserBattleEventStatus->CurrentLeagueId + 1) : nullptr;
}

bool BattleEventTop::IsRankUpSuppressed() const {
    const auto league = CurrentLeague();
    // A league was found, so the status is set and can be read here.
    return league && league->LeagueId > 0 && UserBattleEventStatus->RequiredLeaguePoint <= 0;
}

bool BattleEventTop::IsComplete() const {
    return UserBattleEventStatus && UserBattleEventStatus->RequiredLeaguePoint <= 0 &&
           UserBattleEventStatus->IsTopLeague;
}

}
