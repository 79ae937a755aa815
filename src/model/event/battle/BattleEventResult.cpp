/*
 * Lists the serialized fields of the battle event models and draws two conclusions about leagues.
 * One looks at a single status, where a league above 0 with no wins required is the highest one
 * open; the other compares the statuses before and after a battle.
 */
#include "model/event/battle/BattleEventResult.h"

namespace Orbwell::Net {

SERIALIZER(BattleEventResult, ResultLeaguePoint, ResultLeaguePointData, RequiredLeaguePoint, LeaguePoint,
           PreviousLeaguePoint, UserBattleEventStatus, BeforeUserBattleEventStatus, BattleEventLeague,
           BeforeBattleEventLeague, IsWin, WinCoin, IsScoreBonus, ScoreBonusCoin, RewardDescription, RewardItems,
           ResultCharas, KoloTimeline)
SERIALIZER(BattleEventResultLeaguePointData, Type, Point, Caption)
SERIALIZER(UserBattleEventStatus, CurrentLeagueId, CharaId, IsTopLeague, RequiredWinCount, RequiredLeaguePoint,
           LeaguePoint, WinningStreakCount, MaxWinningStreakCount, Rival)
SERIALIZER(BattleEventLeague, LeagueId, Name, IsOpened, UnopenedText, IconAsset, IconBackgroundAsset,
           IconBackgroundFlagAsset, IsReceivedReward, IsSecretReward, Items)
SERIALIZER(BattleEventUser, UserId, UserName, LeagueId, CharaId, CharaLevel, CharaStackCnt, Score,
           MaxWinningStreakCount, IsFriend, IsBestFriend, KoloId)

bool UserBattleEventStatus::IsTopLeagueInOpenedLeague() const { return CurrentLeagueId > 0 && RequiredWinCount < 1; }

bool BattleEventResult::IsUpgradedAtTop() const {
    // Both statuses are read unchecked and must be present. Only a change from false to true
    // counts, so a player who was in the top league already gets false.
    return !BeforeUserBattleEventStatus->IsTopLeague && UserBattleEventStatus->IsTopLeague;
}

}
