/*
 * Runs the weekly contest of the score attack. CastleWeek keeps the number of the current week,
 * the week whose hall the player has entered, and the outcome that he has still to see, while his
 * best score lies in StandInMap::Castle(). What the friends have reached isn't stored: ScoreOf
 * works it out from the roster on each request, and titles and ranks follow from that. When the
 * term passes, PassCastleWeek counts the old week, gives the rewards and sets the score back to 0.
 * Games are refused from then on until GiveTop has shown the new hall.
 */
#include "standin/scoreattack/Castle.h"
#include "model/account/UserTop.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/ranking/ScoreAttackWeeklyReward.h"
#include "model/ranking/ScoreAttackWeeklyScoreReward.h"
#include "model/social/Friend.h"
#include "standin/StandIn.h"
#include "standin/map/Map.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"

// The week of the score attack, in which the player's best score takes its place among those of his friends.
namespace Orbwell {

// Goes through the whole list and lets each later match replace the one before, so the last title
// whose RequiredScore is met wins. That is the highest only as long as the file lists them in
// ascending order. Null if the score is below them all, which callers must expect.
static Shared<Net::ScoreAttackTitle> TitleFor(int score) {
    Net::ScoreAttackTitleResponse all;
    StandIn::I().ReadFile("/api/score-attack/title", all);
    Shared<Net::ScoreAttackTitle> earned;
    for (std::size_t i = 0; i < all.Titles.size(); ++i)
        if (all.Titles[i].RequiredScore <= score) earned = all.Titles.Share(i);
    return earned;
}

std::string StandInCastle::TitleNameFor(int highScore) {
    const auto title = TitleFor(highScore);
    return title ? title->Name : "";
}

Shared<Net::ScoreAttackProfile> StandInCastle::ProfileFor(int highScore) {
    return std::make_shared<Net::ScoreAttackProfile>(
        Net::ScoreAttackProfile{.HighScore = highScore, .ScoreAttackTitle = TitleFor(highScore)});
}

// In the last hour of a week the scores are counted, and the castle is closed.
static const Term CASTLE_TERM{.name = "castle", .days = 7, .daysBefore = 3};
// Taken off the end of the term by EndOfWeek, on which IsOpen, the date shown in the hall and the
// treasure change all rest. Changing it moves them together.
constexpr int HOURS_OF_COUNTING = 1;
constexpr int PERCENT_BY_DAY[] = {50, 75, 100};  // of what the others come to in a week, as they were last here

// Number goes up when a week passes, NumberOfHall only follows when the player opens the hall.
// While the two differ, RequireHall turns games away.
struct CastleWeek : Net::Model<CastleWeek> {
    static CastleWeek& I() { return StandIn::I().Kept<CastleWeek>("castle"); }

    int Number = 1;
    int NumberOfHall = 1;                          // that the player has entered
    Shared<Net::ScoreAttackWeeklyReward> Outcome;  // of the last one, until he has seen it
};
SERIALIZER(CastleWeek, Number, NumberOfHall, Outcome)

DateTime StandInCastle::EndOfWeek() { return CASTLE_TERM.EndAt().AddHours(-HOURS_OF_COUNTING); }

// The end itself is already closed: at exactly EndOfWeek() this gives false.
bool StandInCastle::IsOpen() { return DateTime::UtcNow() < EndOfWeek(); }

void StandInCastle::RequireHall() {
    // The closing hour is asked about first, as entering the hall again wouldn't help then.
    if (!IsOpen()) throw StandIn::Refusal{.message = "这周的挑战结束啦！\n正在统计大家的分数"};
    if (CastleWeek::I().NumberOfHall != CastleWeek::I().Number)
        throw StandIn::Refusal{.message = "新的一周开始啦！\n请重新进入城堡"};
}

static void GiveTop(const Net::ScoreAttackTopRequest&, Net::ScoreAttackTopResponse& response) {
    response.Condition = StandInCastle::IsOpen() ? Net::StageCondition::Open : Net::StageCondition::Lock;
    // Entering is what brings NumberOfHall level with Number, and so what lets RequireHall pass.
    // It happens while the castle is locked, too.
    response.EventId = CastleWeek::I().NumberOfHall = CastleWeek::I().Number;
    response.EndAt = StandInCastle::EndOfWeek();
    response.HighScore = StandInMap::Castle().HighScore;
    response.ScoreAttackTitle = TitleFor(response.HighScore);
}

// Makes a friend's score grow through the week by the day of his last login. With a CastleScore of
// 8000 and a login 1.5 days after the beginning, the index is 1 and the score 75 percent, 6000.
// From the third day on it is the whole. Who hasn't come since the week began has 0, and so isn't
// ranked. The product is taken in 64 bits, as a large score times 100 wouldn't fit an int.
int StandInCastle::ScoreOf(const OtherPlayer& other) {
    const double day = (other.Who->LastLoginAt.ToUtc() - CASTLE_TERM.BeganAt()).TotalDays();
    if (day < 0) return 0;
    return int(std::int64_t(other.CastleScore) * PERCENT_BY_DAY[std::min(int(day), 2)] / 100);
}

static int ScoreOfWholeWeek(const OtherPlayer& other) { return other.CastleScore; }

// Friends are listed with theirs everywhere.
static void HonourOthers() {
    // Goes over all players of the roster, not just friends, and overwrites the title each time,
    // since ScoreOf changes with the days and with their logins.
    for (OtherPlayer& other : Roster::I().Players)
        other.Who->ScoreAttackTitle = TitleFor(StandInCastle::ScoreOf(other));
}

// The best first.
static std::vector<Net::ScoreAttackRankingUser> RankedFriends(
    int (*scoreOf)(const OtherPlayer&) = &StandInCastle::ScoreOf) {
    // Only friends with a score above 0 get in. The function passed in decides which score counts:
    // by default that of the week until now, at the end of the week the full one.
    std::vector<Net::ScoreAttackRankingUser> entries;
    for (const OtherPlayer& other : Roster::I().Players)
        if (const int score = scoreOf(other); other.IsFriend() && score > 0)
            entries.push_back({.User = other.Who, .Score = score, .CharaId = other.Who->CharaId});
    // RankAmong counts in any order, but GiveRanking and Overtaken use a rank as a position in
    // this list and need it sorted from the best down.
    std::ranges::sort(entries, std::greater(), &Net::ScoreAttackRankingUser::Score);
    return entries;
}

// Who draws level with somebody stands before him, as in the daily rankings.
static int RankAmong(const std::vector<Net::ScoreAttackRankingUser>& friends, int score) {
    // Counts only those strictly above. Among 900, 700, 700 and 400, a score of 700 gets rank 2.
    return 1 + int(std::ranges::count_if(friends, [=](const auto& other) { return other.Score > score; }));
}

int StandInCastle::Rank() {
    const int best = StandInMap::Castle().HighScore;
    return best > 0 ? RankAmong(RankedFriends(), best) : 0;
}

static void GiveRanking(const Net::ScoreAttackWeekRequest&, Net::ScoreAttackFriendRankingResponse& response) {
    std::vector<Net::ScoreAttackRankingUser> entries = RankedFriends();
    const Net::User& user = *ThePlayer().User;
    if (const int rank = StandInCastle::Rank()) {
        const auto self =
            std::make_shared<Net::Friend>(Net::Friend{.UserId = user.Id, .Name = user.Name, .CharaId = user.CharaId});
        // Exactly rank - 1 friends are strictly better, so this position comes after them and
        // before those with the same score. At the last rank it is the end of the list, where
        // inserting is still allowed.
        entries.insert(entries.begin() + rank - 1,
                       {.User = self, .Score = StandInMap::Castle().HighScore, .CharaId = user.CharaId});
    }
    // The shown rank is the place in the list, so equal scores get successive numbers here. The
    // titles are set from the same scores that are listed.
    for (Net::ScoreAttackRankingUser& entry : entries) {
        entry.Rank = int(response.RankingUsers.size()) + 1;
        entry.User->ScoreAttackTitle = TitleFor(entry.Score);
        response.RankingUsers.Add(entry);
    }
}

// Compares the ranks before and after among the same friends. With 900, 700 and 500, going from
// 400 to 750 leads from rank 4 to 2, and others[1], the 700, is the best one overtaken. Drawing
// level counts as overtaking. When the rank has improved, now - 1 is always a valid index, since
// before is at most the size plus one.
Shared<Net::ScoreAttackResultRanking> StandInCastle::Overtaken(const std::vector<Net::ScoreAttackRankingUser>& others,
                                                               int scoreBefore, int score) {
    const int before = RankAmong(others, scoreBefore), now = RankAmong(others, score);
    if (now >= before) return nullptr;
    const Net::ScoreAttackRankingUser& overtaken = others[std::size_t(now) - 1];
    return std::make_shared<Net::ScoreAttackResultRanking>(
        Net::ScoreAttackResultRanking{.PrevUserRanking = before,
                                      .FriendRanking = now,
                                      .FriendCharaId = overtaken.CharaId,
                                      .FriendHighScore = overtaken.Score,
                                      .FriendName = overtaken.User->Name});
}

// Score and PrevHighScore must be filled in before. The title after the game goes by the better of
// the two, so a weak game never takes one away, and Overtaken then gives null.
void StandInCastle::Honour(Net::ScoreAttackResult& outcome) {
    outcome.PrevScoreAttackTitle = TitleFor(outcome.PrevHighScore);
    outcome.ScoreAttackTitle = TitleFor(std::max(outcome.Score, outcome.PrevHighScore));
    outcome.Ranking = Overtaken(RankedFriends(), outcome.PrevHighScore, outcome.Score);
}

// ---- The end of the week

// The furthest of these that he has got to.
template<class Reward>
static Net::List<Net::Item> Reached(const Net::List<Reward>& rewards, int Reward::* required, int reached) {
    // Each match replaces the items of the one before instead of adding to them, so the order of
    // the list decides, as in TitleFor. Empty if nothing is reached.
    Net::List<Net::Item> items;
    for (const Reward& reward : rewards)
        if (reward.*required <= reached) items = reward.RewardItems;
    return items;
}

static Shared<Net::ScoreAttackWeeklyReward> WeeklyRewardFor(int score) {
    Net::ScoreAttackWeeklyScoreRewardResponse forScore;
    Net::ScoreAttackWeeklyRankingRewardResponse forRank;
    StandIn::I().ReadFile("/api/score-attack/weekly-score-reward", forScore);
    StandIn::I().ReadFile("/api/score-attack/weekly-ranking-reward", forRank);

    const auto reward = std::make_shared<Net::ScoreAttackWeeklyReward>();
    reward->HighScore = score;
    // The week is over, so friends count with their full CastleScore here, whatever the day of
    // their last login.
    reward->Rank = RankAmong(RankedFriends(&ScoreOfWholeWeek), score);
    reward->RewardHighScoreItems =
        Reached(forScore.ScoreAttackWeeklyScoreRewards, &Net::ScoreAttackWeeklyScoreReward::RequiredScore, score);
    // RequiredRanking works as the first rank of a group: with entries for 1, 2 and 4 in that
    // order, rank 3 gets the items of 2.
    reward->RewardRankingItems = Reached(forRank.ScoreAttackWeeklyRankingRewards,
                                         &Net::ScoreAttackWeeklyRankingReward::RequiredRanking, reward->Rank);
    // The items are given right here, when the week passes. The outcome kept for the player only
    // tells of them, so whoever shows it must not give them again.
    for (const auto& items : {reward->RewardHighScoreItems, reward->RewardRankingItems})
        for (const auto& pomm : SharesOf(ThePlayer().Give(items))) reward->ResultRewardCharas.Add(pomm);
    return reward;
}

// The better he was among them, the better they get: there is always somebody to overtake.
static void LetFriendsPractise(int rank) {
    // First place makes the friends 25 percent better, second and third 10, and any other leaves
    // them as they are.
    const int percent = rank == 1 ? 25 : rank <= 3 ? 10 : 0;
    // Divides before it multiplies, so only full hundreds count: 8050 at 25 percent gains 80 * 25
    // = 2000. A score below 100 doesn't grow.
    for (OtherPlayer& other : Roster::I().Players)
        if (other.IsFriend()) other.CastleScore += other.CastleScore / 100 * percent;
}

static void PassCastleWeek() {
    if (!CASTLE_TERM.Passed()) return;
    Net::ScoreAttack& castle = StandInMap::Castle();
    castle.EventId = ++CastleWeek::I().Number;
    // Takes the score out and begins the new week with 0 in one step. Without a score there is no
    // reward, the friends don't improve, and an outcome not yet seen stays.
    const int score = std::exchange(castle.HighScore, 0);
    if (score == 0) return;
    CastleWeek::I().Outcome = WeeklyRewardFor(score);
    // Must come after WeeklyRewardFor, which ranks the player against the scores that this raises.
    LetFriendsPractise(CastleWeek::I().Outcome->Rank);
}

// Hands the outcome over and forgets it, so a second call gives null until another week with a
// score has passed.
Shared<Net::ScoreAttackWeeklyReward> StandInCastle::TakeOutcome() {
    return std::exchange(CastleWeek::I().Outcome, nullptr);
}

static const StandIn::Scripts CASTLE_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&PassCastleWeek);
    standIn.Also<Net::UserTopApi>([](const auto&, auto&) { HonourOthers(); });
    standIn.Also<Net::AttractionTopApi>([](const auto&, auto&) { HonourOthers(); });
    standIn.On<Net::ScoreAttackTopApi>(&GiveTop);
    standIn.On<Net::ScoreAttackFriendRankingApi>(&GiveRanking);
});

}
