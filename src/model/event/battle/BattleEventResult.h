/*
 * Holds the outcome of a battle event's match, with the player's status, the leagues and the
 * rival. A result carries the status and the league twice, before and after the battle, so that a
 * change can be told by comparing them. The status leads on to the rival, who is described by the
 * general user model.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct BattleEventLeague;
struct BattleEventResultLeaguePointData;
struct BattleEventUser;
struct Item;
struct KoloTimeLine;
struct ResultRewardChara;
struct UserBattleEventStatus;

struct BattleEventResult : Model<BattleEventResult> {
    int ResultLeaguePoint = 0;
    List<BattleEventResultLeaguePointData> ResultLeaguePointData;
    int RequiredLeaguePoint = 0;
    int LeaguePoint = 0;
    int PreviousLeaguePoint = 0;
    // Net:: is needed here and below, where a member has the name of its type.
    Shared<Net::UserBattleEventStatus> UserBattleEventStatus;
    // IsUpgradedAtTop needs this one as well as the status above.
    Shared<Net::UserBattleEventStatus> BeforeUserBattleEventStatus;
    Shared<Net::BattleEventLeague> BattleEventLeague;
    Shared<Net::BattleEventLeague> BeforeBattleEventLeague;
    bool IsWin = false;
    int WinCoin = 0;
    bool IsScoreBonus = false;
    int ScoreBonusCoin = 0;
    std::string RewardDescription;
    List<Item> RewardItems;
    List<ResultRewardChara> ResultCharas;
    Shared<KoloTimeLine> KoloTimeline;

    bool IsUpgradedAtTop() const;  // this battle has led into the top league
};

struct BattleEventResultLeaguePointData : Model<BattleEventResultLeaguePointData> {
    int Type = 0;
    // Wider than the int totals in BattleEventResult, so adding these up into one of those narrows
    // the value.
    std::int64_t Point = 0;
    std::string Caption;
};

struct UserBattleEventStatus : Model<UserBattleEventStatus> {
    // Below 1 the player counts as being in no league, and IsTopLeagueInOpenedLeague is false.
    int CurrentLeagueId = 0;
    int CharaId = 0;
    // Sent as a flag of its own and not derived from RequiredWinCount, which tells only about the
    // leagues open so far.
    bool IsTopLeague = false;
    // Below 1 where no further win is asked for.
    int RequiredWinCount = 0;
    int RequiredLeaguePoint = 0;
    int LeaguePoint = 0;
    int WinningStreakCount = 0;
    int MaxWinningStreakCount = 0;
    // A pointer to a type that is defined only further down, for which the declaration at the top
    // is enough.
    Shared<BattleEventUser> Rival;

    bool IsTopLeagueInOpenedLeague() const;  // no win leads further yet
};

struct BattleEventLeague : Model<BattleEventLeague> {
    int LeagueId = 0;
    std::string Name;
    bool IsOpened = false;
    std::string UnopenedText;
    std::string IconAsset;
    std::string IconBackgroundAsset;
    std::string IconBackgroundFlagAsset;
    bool IsReceivedReward = false;
    bool IsSecretReward = false;
    List<Item> Items;
};

struct BattleEventUser : Model<BattleEventUser> {
    int UserId = 0;
    std::string UserName;
    int LeagueId = 0;
    int CharaId = 0;
    int CharaLevel = 0;
    int CharaStackCnt = 0;
    int Score = 0;
    int MaxWinningStreakCount = 0;
    bool IsFriend = false;
    bool IsBestFriend = false;
    std::string KoloId;
};

}
