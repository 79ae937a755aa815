/*
 * Holds what a ranking day brings in: the rewards received, the enemy the players fought, and the
 * result with its missions. Both the received reward and the day's result point to an enemy, whose
 * hit points before and now give the damage.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct DailyRankingEventEnemy;
struct DailyRankingMission;
struct DailyRankingReward;
struct Item;
struct KoloTimeLine;
struct Mission;
struct ResultRewardChara;

struct DailyRankingReceivedReward : Model<DailyRankingReceivedReward> {
    int EventId = 0;
    int DailyEventId = 0;
    int Type = 0;
    std::string LogoAsset;
    int Day = 0;
    int Score = 0;
    int Rank = 0;
    int GroupTotalCombo = 0;
    int EnemyClearCount = 0;
    Shared<Net::DailyRankingEventEnemy> DailyRankingEventEnemy;
    int RankingPoint = 0;
    int AdditionalRankingPoint = 0;
    // Not items themselves but rewards, each with its own list of Items and a text.
    List<DailyRankingReward> Items;
    List<ResultRewardChara> ResultRewardCharas;
    int SeId = 0;
    Shared<Net::KoloTimeLine> KoloTimeLine;
};

struct DailyRankingEventEnemy : Model<DailyRankingEventEnemy> {
    std::string Name;
    std::string DisplayName;
    std::string CharaSpriteAsset;
    std::string EnemyInfoCharaSpriteAsset;
    std::string CharaModelAsset;
    int Level = 0;
    int PrevHp = 0;
    int CurrentHp = 0;
    int MaxHp = 0;
    bool IsAppearance = false;
    bool IsComplete = false;
    bool IsStacked = false;  // a craft: what it lacks are its hit points

    // 500 before and 350 now give 150. It turns negative if the hit points have risen.
    int Damage() const { return PrevHp - CurrentHp; }
};

struct DailyRankingReward : Model<DailyRankingReward> {
    // Among the rewards for ranking points, this is the sum needed, and reaching it exactly is
    // enough.
    int RequireBorder = 0;
    std::string RewardText;
    List<Item> Items;

    // Rounds up: 7 items in 3 columns make 3 rows, and no items make 0. maxColumn must be above 0,
    // since it divides.
    int GetRowCount(int maxColumn) const;
    List<Item> GetItemRow(int row, int maxColumn) const;
};

struct DailyRankingEventResult : Model<DailyRankingEventResult> {
    DateTime DailyEndAt;
    // Separate from DailyEndAt: IsExpire goes by that one and IsRankingFix by this, so each can
    // turn true on its own.
    DateTime RankingFixAt;
    int GroupTotalCombo = 0;
    int RankingPoint = 0;
    Shared<Net::DailyRankingEventEnemy> DailyRankingEventEnemy;
    int AdditionalRankingPoint = 0;
    // Each carries its own points, which TotalMissionAchievePoint adds up.
    List<DailyRankingMission> AchievedMissions;

    bool IsExpire() const;
    bool IsRankingFix() const;  // no play counts for the day any more
    int TotalMissionAchievePoint() const;
};

struct DailyRankingMission : Model<DailyRankingMission> {
    Shared<Net::Mission> Mission;
    int RankingPoint = 0;
};

}
