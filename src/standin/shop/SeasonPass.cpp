/*
 * Runs a season pass of four weeks: missions, levels with rewards on two tracks, better passes for
 * sale and the change to the next season. The score in the user record is what counts;
 * FollowPlayer derives the level from it and copies both into PassManage, where the rewards and
 * the answers read them. It therefore has to run after each change of the score. PassSeason pays
 * out a season that has ended before it resets the record, and purchases come in through the
 * seller registered with Orders.
 */
#include "standin/shop/SeasonPass.h"
#include "engine/base/DateTime.h"
#include "model/account/UserTop.h"
#include "model/event/EventTop.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/map/AttractionTop.h"
#include "model/mission/GameMission.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/shop/UserSupportItem.h"
#include "model/shop/YbPayments.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/mission/Missions.h"
#include "standin/shop/Orders.h"
#include "standin/world/Kept.h"
#include "standin/world/Newcomer.h"
#include "standin/world/Offers.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

namespace Orbwell {

using Net::MissionState;

constexpr const char* RECORD = "season";
constexpr int DAYS_OF_A_WEEK = 7;
static const Term SEASON{.name = RECORD, .days = 4 * DAYS_OF_A_WEEK, .daysBefore = 9};

SERIALIZER(SeasonPass, Season, BoughtScore, IsShown)

SeasonPass& SeasonPass::I() { return Offered<SeasonPass>(RECORD); }

// Counts the levels whose score has been reached. With levels at 100, 200 and 300, a score of 200
// gives 2 and one of 99 gives 0. The count serves as a level number only while the scores rise
// along the list.
static int LevelOf(int score) {
    return int(std::ranges::count_if(SeasonPass::I().Season->PassLevels,
                                     [=](const Net::PassLevel& level) { return level.Score <= score; }));
}

// What counts of the player stands in his record, and the rest follows from the calendar.
static void FollowPlayer(Net::YbBattlePassListResponse& season) {
    // LevelOf below reads the kept season and not the argument, so the two must be the same.
    Net::User& user = *ThePlayer().User;
    Net::PassManage& manage = *season.PassManage;
    manage.StartAt = SEASON.BeganAt();
    manage.EndAt = manage.RewardEndAt = SEASON.EndAt().AddSeconds(-1);  // the pass names the day on which it ends
    // Day 6 gives 6 / 7 + 1 = 1 and day 7 gives 2. The week never goes beyond WeekNum.
    manage.CurrentWeek = std::min(SEASON.Day() / DAYS_OF_A_WEEK + 1, season.WeekNum);
    user.PassLevel = LevelOf(user.PassScore);
    manage.ScoreUser = user.PassScore;
    manage.LevelNumUser = user.PassLevel;
}

// ---- Plus also brings some levels

constexpr int LEVELS_OF_PLUS = 3;
constexpr int GOLD_FOR_A_MISSING_LEVEL = 120;  // beyond the last one, as the offers say

// In the end they are worth the same, whenever he has bought them: who wins all there is to win would have reached the
// last level by himself.
static int GoldForMissingLevels() {
    const SeasonPass& pass = SeasonPass::I();
    const int score = ThePlayer().User->PassScore, last = int(pass.Season->PassLevels.size());
    // Nothing is owed below rank 3, nor while there are still levels left to reach.
    if (pass.Season->PassManage->PassRank < 3 || LevelOf(score) < last) return 0;
    // This is the whole sum owed so far, so callers who have paid a part take the difference.
    // Without the bought score the player stands at the level he won himself: with 50 levels and
    // 48 won, 48 + 3 - 50 = 1 level is missing, worth 120. Once he has won all 50 it is 360, the
    // same as for buying at the last level.
    return std::max(LevelOf(score - pass.BoughtScore) + LEVELS_OF_PLUS - last, 0) * GOLD_FOR_A_MISSING_LEVEL;
}

// ---- Missions

static void GiveRewardOf(const Net::Mission& mission) {
    // Taken before the reward, which may raise the score. Going from 48 won levels to 49 of 50
    // lifts the sum from 120 to 240, and only the new 120 is sent. The caller still has to run
    // FollowPlayer.
    const int before = GoldForMissingLevels();
    ThePlayer().Give(*mission.RewardItem);
    if (const int gold = GoldForMissingLevels() - before)
        Presents::I().Send({.Type = Net::ItemType::Gold, .Amount = gold, .Name = "钻石"},
                           "通行证已满级，多出的等级换成了钻石");
}

// Missions of past weeks go on counting, those of weeks to come don't count yet.
void SeasonPass::Count(MissionDeed deed) {
    for (const Net::WeekMission& week : Season->WeekMissions)
        if (week.Week <= Season->PassManage->CurrentWeek)
            for (Net::Mission& mission : week.Missions) CountTowards(mission, deed);
}

// Who has left the pass open into the next season asks for what has passed.
static void RequireShown() {
    if (!SeasonPass::I().IsShown) throw StandIn::Refusal{.message = "新的一季开始啦！\n没领取的奖励在礼物箱里"};
}

bool SeasonPass::ReceiveMission(int missionId) {
    for (const Net::WeekMission& week : Season->WeekMissions)
        for (Net::Mission& mission : week.Missions) {
            if (mission.Id != missionId) continue;
            if (mission.State != MissionState::Achieved) {
                // A new season puts its missions back to NotAchieved, so a screen left open from
                // the last one ends up here. It then hears of the new season instead of the plain
                // refusal below.
                RequireShown();
                throw StandIn::Refusal{.message = "现在不能领取这个奖励"};
            }
            // Marked before the reward is given, so a repeated request meets the refusal above.
            mission.State = MissionState::Received;
            GiveRewardOf(mission);
            // The reward may have brought a new level, and OpenRewards goes by the copy in
            // PassManage.
            FollowPlayer(*Season);
            return true;
        }
    return false;
}

// ---- Rewards

// Of the levels that the player has reached, on the tracks that are open to him.
static std::vector<Shared<Net::PassSimpleLevel>> OpenRewards() {
    const Net::YbBattlePassListResponse& season = *SeasonPass::I().Season;
    // These are shared with the kept season, so a mark set on one of them by Give stays in the
    // record.
    std::vector<Shared<Net::PassSimpleLevel>> rewards;
    for (const Net::PassLevel& level : season.PassLevels) {
        // Stopping here relies on the levels being listed in rising order.
        if (level.Level > season.PassManage->LevelNumUser) break;
        rewards.push_back(level.PassNormalLevel);
        if (season.IsPaid()) rewards.push_back(level.PassLuxuryLevel);
    }
    return rewards;
}

// Marks the reward and tests the old mark in one step. One that was received before gives false
// and brings nothing.
static bool Give(Net::PassSimpleLevel& reward) {
    if (std::exchange(reward.IsReceived, 1)) return false;
    ThePlayer().Give(*reward.RewardItem);
    return true;
}

static void GiveAll(const Net::YbBattlePassReceiveAllRewardRequest&,
                    Net::YbBattlePassReceiveAllRewardResponse& response) {
    RequireShown();
    response.YbBattlePassLevelIds = std::vector<int>();
    for (const auto& reward : OpenRewards())
        if (Give(*reward)) response.YbBattlePassLevelIds.Add(reward->Id);
}

static void GiveOne(const Net::YbBattlePassReceiveRewardRequest& request,
                    Net::YbBattlePassReceiveRewardResponse& response) {
    RequireShown();
    response.YbBattlePassLevelId = request.YbBattlePassLevelId;
    // An ID that isn't among the open rewards is no refusal: it matches nothing, and ReceiveResult
    // keeps its initial value.
    for (const auto& reward : OpenRewards())
        if (reward->Id == request.YbBattlePassLevelId) response.ReceiveResult = Give(*reward);
}

// ---- The next season. What was open in the last one, also by missions, comes to the present box

static void PayOutSeason(Net::YbBattlePassListResponse& season) {
    for (const Net::WeekMission& week : season.WeekMissions)
        for (const Net::Mission& mission : week.Missions)
            if (mission.State == MissionState::Achieved) GiveRewardOf(mission);
    FollowPlayer(season);
    for (const auto& reward : OpenRewards())
        if (!reward->IsReceived) PayOut(*reward->RewardItem, "上一季通行证的奖励");
}

// The record has a season in which something has been won.
static void BeginWithNothing(Net::YbBattlePassListResponse& season) {
    ThePlayer().User->PassScore = 0;
    for (Net::PassLevel& level : season.PassLevels) level.PassNormalLevel->IsReceived = 0;
    for (const Net::WeekMission& week : season.WeekMissions)
        for (Net::Mission& mission : week.Missions) {
            mission.CurrentCount = 0;
            mission.State = MissionState::NotAchieved;
        }
}

static void PassSeason() {
    // The score stands in the user record, so without one there is nothing to pay out or to
    // follow.
    if (!ThePlayer().User) return;
    SeasonPass& pass = SeasonPass::I();
    if (SEASON.Passed()) {
        // The payout needs the old score and the old marks, so it comes before both resets.
        PayOutSeason(*pass.Season);
        BeginAnew(pass, RECORD);
        BeginWithNothing(*pass.Season);
    }
    // Runs without a new season, too, so that the current week keeps up with the calendar.
    FollowPlayer(*pass.Season);
}

// ---- Better passes

static void Upgrade(int rank) {
    SeasonPass& pass = SeasonPass::I();
    Net::YbBattlePassListResponse& season = *pass.Season;
    // Has to be set before the gold is reckoned, since GoldForMissingLevels gives 0 below rank 3.
    season.PassManage->PassRank = std::int16_t(rank);
    // Rank 2 brings neither levels nor gold.
    if (rank < 3) return;
    // Levels count from 1 and the list from 0; level 0 has no entry and needs no score.
    const auto scoreOf = [&](int level) { return level > 0 ? season.PassLevels[std::size_t(level) - 1].Score : 0; };
    Net::User& user = *ThePlayer().User;
    const int now = LevelOf(user.PassScore), last = int(season.PassLevels.size());
    // Adds the distance between two levels, so progress within a level is kept. With 100 points a
    // level, a player with 1040 is at level 10 and gets 1300 - 1000 = 300, which makes 1340. At
    // the last level the distance is 0.
    pass.BoughtScore = scoreOf(std::min(now + LEVELS_OF_PLUS, last)) - scoreOf(now);
    user.PassScore += pass.BoughtScore;
    FollowPlayer(season);
    // Pays for the levels that are already beyond the last one; what comes later by missions is
    // paid in GiveRewardOf.
    user.Gold += GoldForMissingLevels();
}

static const Orders::Seller PASS_SELLER([](const std::string& productId) -> std::optional<Ware> {
    for (const Net::PassProduct& product : SeasonPass::I().Season->PassProducts) {
        if (product.ProductId != productId) continue;
        const int rank = product.Type == 2 ? 2 : 3;
        // Rank 2 can still be raised to 3, but not the other way round. As Pay asks again, a
        // second order for the same pass is refused there before it is marked as paid.
        if (SeasonPass::I().Season->PassManage->PassRank >= rank)
            throw StandIn::Refusal{.message = "你已经有这个通行证了"};
        return Ware{.name = product.ProductName, .price = product.Price, .deliver = [rank] { Upgrade(rank); }};
    }
    return {};
});

// Added to the search of any order, whatever was bought. Upgrade has brought PassManage up to date
// by then.
static void TellOfPass(const Net::YbPaymentsSearchOrderRequest&, Net::YbPaymentsSearchOrderResponse& response) {
    const Net::PassManage& manage = *SeasonPass::I().Season->PassManage;
    response.PassRank = manage.PassRank;
    response.LevelNumUser = std::int16_t(manage.LevelNumUser);
    response.ScoreUser = std::int16_t(manage.ScoreUser);
}

// ---- Support items that have an end are those of the season

static void EndWithSeason(const Net::List<Net::SupportItemCategory>& categories) {
    for (const Net::SupportItemCategory& category : categories)
        for (Net::SupportItem& item : category.SupportItems)
            if (item.EndAt) item.EndAt = SeasonPass::I().Season->PassManage->EndAt;
}

static const StandIn::Scripts SEASON_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&PassSeason);
    // A newcomer has no earlier season to be paid for, so there is only the reset.
    ForNewcomers(standIn, [] {
        BeginWithNothing(*SeasonPass::I().Season);
        FollowPlayer(*SeasonPass::I().Season);
    });
    standIn.Also<Net::UserTopApi>([](const auto&, auto& response) { EndWithSeason(response.SupportItemCategories); });
    standIn.Also<Net::AttractionTopApi>(
        [](const auto&, auto& response) { EndWithSeason(response.SupportItemCategories); });
    standIn.Also<Net::EventTopApi>([](const auto&, auto& response) {
        if (const auto& ranking = response.FixedTermRankingEvent) EndWithSeason(ranking->SupportItemCategories);
    });
    standIn.On<Net::YbBattlePassListApi>([](const auto&, auto& response) {
        // Counted before the season is copied into the answer, so that this visit already shows in
        // its missions.
        CountDeed(MissionDeed::SeePass);
        // From now on RequireShown lets rewards of this season be taken.
        SeasonPass::I().IsShown = true;
        response = *SeasonPass::I().Season;
    });
    standIn.On<Net::YbBattlePassReceiveRewardApi>(&GiveOne);
    standIn.On<Net::YbBattlePassReceiveAllRewardApi>(&GiveAll);
    standIn.Also<Net::YbPaymentsSearchOrderApi>(&TellOfPass);
    standIn.OnCount(
        [](Net::Badge& badge) { badge.BattlePassMissionClearCount = SeasonPass::I().Season->AchievedMissions(); });
});

}
