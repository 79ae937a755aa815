/*
 * Runs a league of battles against rivals from the event's plan. The player's league, points and
 * streaks are kept for each event, and a status built from them is shown at the top, before a
 * battle, and before and after its count. A finished battle is measured against the rival's score,
 * brings coins and league points, and may lift the player by one league, whose items go to the
 * present box. The hooks run only for events that have both leagues and rivals.
 */
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/battle/BattleEventTop.h"
#include "model/event/ranking/EventRankingApi.h"
#include "model/map/StandbyBonus.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/social/Friend.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/Posts.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

// The battle league: one rival after the other, who are in the event's file, with the leagues and what they bring. Its
// first number says how many leagues are open, and its status where the player begins. An edition is another such file.
namespace Orbwell {

// The leagues want 120, 180, 240 points and so on.
constexpr int POINTS_OF_THE_FIRST = 120, POINTS_MORE = 60;  // for each further league
constexpr int POINTS_FOR_WINNING = 50, POINTS_FOR_TRYING = 10, POINTS_OF_A_WATCHED = 20;
constexpr int SCORE_FOR_A_POINT = 10000, COMBO_FOR_A_POINT = 2;
constexpr int COINS_FOR_WINNING = 300, COINS_FOR_A_SCORE = 150, SCORE_FOR_COINS = 40000;

constexpr float LEAD_RATES[] = {0.8f, 1, 1.4f};
constexpr int SHOTS_OF_A_RIVAL = 25;
// Shown for a rival whom the roster doesn't know.
constexpr int TRAINER = 1004;

struct LeagueProgress : Net::Model<LeagueProgress> {
    int LeagueId = 1;
    int Points = 0;
    int Streak = 0, BestStreak = 0;
    // Wins and losses both count here, and the number picks the next rival.
    int Battles = 0;
};
SERIALIZER(LeagueProgress, LeagueId, Points, Streak, BestStreak, Battles)

static LeagueProgress& ProgressIn(const RunningEvent& event) {
    return StandIn::I().Kept<LeagueProgress>(fmt::format("league_{}", event.Id()));
}

static bool HasLeagues(const RunningEvent& event) {
    // The other functions read the plan without asking again, and RivalOf divides by the number of
    // rivals, so nothing here may run for an event that fails this test.
    return event.plan.Top && event.plan.Top->BattleEvent && !event.plan.Rivals.empty();
}

static void BeginLeague(const RunningEvent& event) {
    if (!HasLeagues(event)) return;
    LeagueProgress progress;
    // Without a status in the plan, the defaults hold: league 1 with no points. Otherwise the
    // streak he begins with is also his best so far.
    if (const auto start = event.plan.Top->BattleEvent->UserBattleEventStatus)
        progress = {.LeagueId = start->CurrentLeagueId,
                    .Points = start->LeaguePoint,
                    .Streak = start->WinningStreakCount,
                    .BestStreak = start->WinningStreakCount};
    ProgressIn(event) = progress;
}

// ---- Where the player stands

static int PointsOfLeague(int id) { return POINTS_OF_THE_FIRST + POINTS_MORE * (id - 1); }
// It is read from the plan on each call and isn't kept with the player. The list must have at
// least one number.
static int OpenLeagues(const RunningEvent& event) { return event.plan.Top->BattleEvent->IntParams[0]; }

static Shared<Net::BattleEventUser> RivalOf(const RunningEvent& event, const LeagueProgress& progress) {
    // The rivals come round in order: with 5 of them, the player who has fought 7 battles meets
    // the one at index 2. Battles moves only when a battle is counted, so the rival shown, the one
    // prepared and the one measured against are the same.
    const EventRival& rival = event.plan.Rivals[std::size_t(progress.Battles) % event.plan.Rivals.size()];
    const auto user = std::make_shared<Net::BattleEventUser>(Net::BattleEventUser{.UserId = rival.UserId,
                                                                                  .UserName = "训练员",
                                                                                  .LeagueId = progress.LeagueId,
                                                                                  .CharaId = TRAINER,
                                                                                  .CharaLevel = 5 * progress.LeagueId,
                                                                                  .Score = rival.Score});
    // A player from the roster lends his name and pomm, while the score stays that of the plan and
    // the league stays the player's own.
    if (const OtherPlayer* other = Roster::I().Find(rival.UserId)) {
        user->UserName = other->Who->Name;
        user->CharaId = other->Who->CharaId;
        user->CharaLevel = other->Who->CharaLevel;
        user->CharaStackCnt = other->Who->CharaLevel / 10;
        user->IsFriend = other->IsFriend();
        user->IsBestFriend = other->Who->IsBestFriend;
    }
    return user;
}

// Who is held back has all the points, and goes up with the first battle after the next league has opened. Until then,
// no number of wins leads there. At the top nothing is missing any more.
static Shared<Net::UserBattleEventStatus> StatusOf(const RunningEvent& event, const LeagueProgress& progress) {
    const bool isTop = progress.LeagueId == int(event.plan.Top->BattleEvent->Leagues.size());
    const bool leadsOn = progress.LeagueId < OpenLeagues(event);
    const int whole = PointsOfLeague(progress.LeagueId), points = isTop ? whole : progress.Points;
    // In league 1 with 30 points, 90 are missing, which makes (90 + 49) / 50 = 2 wins, rounded up.
    // With all 120 points and the next league open, nothing would be missing, yet the rise happens
    // only in a battle, so at least 1 is asked for.
    const int required = std::max(whole - points, leadsOn ? 1 : 0);
    return std::make_shared<Net::UserBattleEventStatus>(Net::UserBattleEventStatus{
        .CurrentLeagueId = progress.LeagueId,
        .CharaId = ThePlayer().User->CharaId,
        .IsTopLeague = isTop,
        .RequiredWinCount = leadsOn ? (required + POINTS_FOR_WINNING - 1) / POINTS_FOR_WINNING : 0,
        .RequiredLeaguePoint = required,
        .LeaguePoint = points,
        .WinningStreakCount = progress.Streak,
        .MaxWinningStreakCount = progress.BestStreak,
        .Rival = RivalOf(event, progress)});
}

static void ShowLeague(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    const LeagueProgress& progress = ProgressIn(event);
    Net::BattleEventTop& top = *response.BattleEvent;
    for (const auto& league : SharesOf(top.Leagues)) {
        league->IsOpened = league->LeagueId <= OpenLeagues(event);
        // The items of a league are given on rising into it, so the one he stands in counts as
        // received too.
        league->IsReceivedReward = league->LeagueId <= progress.LeagueId;
    }
    top.UserBattleEventStatus = StatusOf(event, progress);
    if (const auto league = top.CurrentLeague()) top.IconBackgroundFlagAsset = league->IconBackgroundFlagAsset;
}

static void ListLeagues(RunningEvent& event, const Net::EventFriendProgressListRequest&,
                        Net::EventFriendProgressListResponse& response) {
    const LeagueProgress& progress = ProgressIn(event);
    const Net::User& self = *ThePlayer().User;
    std::vector<Net::BattleEventUser> users{{.UserId = self.Id,
                                             .UserName = self.Name,
                                             .LeagueId = progress.LeagueId,
                                             .CharaId = self.CharaId,
                                             .MaxWinningStreakCount = progress.BestStreak}};
    // A friend's place is worked out from his id, so it is the same on every call. With id 17 and
    // 5 leagues it is 1 + 2 = 3, or 2 while only two are open, and his streak is 5. Dividing by
    // the open leagues instead would shuffle everybody whenever another one opens.
    const int leagues = int(event.plan.Top->BattleEvent->Leagues.size());  // nobody falls as the next one opens
    for (const Net::Friend& other : Roster::I().Friends())
        users.push_back({.UserId = other.UserId,
                         .UserName = other.Name,
                         .LeagueId = std::min(1 + other.UserId % leagues, OpenLeagues(event)),
                         .CharaId = other.CharaId,
                         .MaxWinningStreakCount = other.UserId % 6,
                         .IsFriend = true,
                         .IsBestFriend = other.IsBestFriend});
    // The highest league comes first, and within a league the longest streak.
    std::ranges::sort(users, std::greater(),
                      [](const auto& user) { return std::pair(user.LeagueId, user.MaxWinningStreakCount); });
    for (const Net::BattleEventUser& user : users) response.FriendProgresses.Add(user);
}

// ---- A battle

static void PrepareBattle(RunningEvent& event, const Net::EventPrepareRequest&, Net::EventPrepareResponse& response) {
    const auto battle = std::make_shared<Net::BattleEventPrepare>();
    battle->UserBattleEventStatus = StatusOf(event, ProgressIn(event));
    for (const float rate : LEAD_RATES) battle->VirtualScoreLeadRate.Add(rate);
    // The rival's score is laid out in equal steps from nothing to the whole, 26 values for 25
    // shots: a score of 50000 gives 0, 2000, 4000 and so on up to 50000. The product is taken in
    // 64 bits, since a score above some 85 million times 25 no longer fits into an int.
    for (int shot = 0; shot <= SHOTS_OF_A_RIVAL; ++shot)
        battle->IntParams.Add(int(std::int64_t(battle->UserBattleEventStatus->Rival->Score) * shot / SHOTS_OF_A_RIVAL));
    response.BattleEvent = battle;
}

static bool IsWatched(const RunningEvent& event) {
    return std::ranges::any_of(event.plan.Top->StandbyCharas, [](const Net::StandbyChara& chara) {
        return chara.CharaId == ThePlayer().User->CharaId;
    });
}

static void CountPoints(const RunningEvent& event, const Net::EventFinishRequest& request,
                        Net::BattleEventResult& result) {
    // A source that brings nothing isn't listed. A win with a score of 123456 and a combo of 31
    // makes 50 + 12 + 15 = 77 points, and 97 if the player's pomm is among the recommended ones.
    const auto count = [&](int type, int points, const char* caption) {
        if (points > 0) result.ResultLeaguePointData.Add({.Type = type, .Point = points, .Caption = caption});
        result.ResultLeaguePoint += points;
    };
    count(1, result.IsWin ? POINTS_FOR_WINNING : POINTS_FOR_TRYING, result.IsWin ? "胜利" : "努力奖");
    count(2, request.Score / SCORE_FOR_A_POINT, "分数");
    count(3, request.MaxCombo / COMBO_FOR_A_POINT, "连击");
    count(4, IsWatched(event) ? POINTS_OF_A_WATCHED : 0, "推荐噗噗加成");
}

// They wait among his presents, but the show tells already what the pomms will make of his. They aren't his yet.
static Net::List<Net::ResultRewardChara> PommsIn(const Net::List<Net::Item>& presents) {
    // The player is packed and unpacked into a second one, who takes the presents in his place.
    // The real player stays as he was, and the result is only for the show.
    Player later;
    later.Unpack(ThePlayer().Pack());
    const auto pomms = later.Give(presents);
    for (const auto& pomm : SharesOf(pomms)) pomm->UserChara = nullptr;
    return pomms;
}

static void RiseInto(const Net::BattleEventLeague& league, LeagueProgress& progress, Net::BattleEventResult& result) {
    progress.LeagueId = league.LeagueId;
    // The new league begins at zero, and what the battle brought beyond the goal doesn't come
    // along.
    progress.Points = 0;
    result.RewardDescription = "升级奖励已送到礼物箱";
    result.RewardItems = league.Items;
    result.ResultCharas = PommsIn(league.Items);
    // This is the only place where the items are really handed over; those in the result are just
    // shown.
    for (const Net::Item& item : league.Items) Presents::I().Send(item, league.Name + "的升级奖励");
}

static void CountBattle(const RunningEvent& event, const Net::EventFinishRequest& request, LeagueProgress& progress,
                        Net::BattleEventResult& result) {
    // A tie is a win. The rival comes from the status made before the battle was counted, as a new
    // one would already name the next rival.
    result.IsWin = request.Score >= result.BeforeUserBattleEventStatus->Rival->Score;
    result.WinCoin = result.IsWin ? COINS_FOR_WINNING : 0;
    // The bonus for the score doesn't depend on winning, so a battle brings 0, 150, 300 or 450
    // coins.
    result.IsScoreBonus = request.Score >= SCORE_FOR_COINS;
    result.ScoreBonusCoin = result.IsScoreBonus ? COINS_FOR_A_SCORE : 0;
    ThePlayer().Give({.Type = Net::ItemType::Coin, .Amount = result.WinCoin + result.ScoreBonusCoin});
    CountPoints(event, request, result);

    ++progress.Battles;
    progress.Streak = result.IsWin ? progress.Streak + 1 : 0;
    progress.BestStreak = std::max(progress.BestStreak, progress.Streak);
    const int whole = PointsOfLeague(progress.LeagueId);
    // With 100 points in league 1, a gain of 77 ends at 120. If the next league isn't open, the
    // points stay full until a later battle finds it open.
    progress.Points = std::min(progress.Points + result.ResultLeaguePoint, whole);
    // One battle lifts him by one league at most. The plan must list every league that its first
    // number calls open, since the next one is looked up there.
    if (progress.Points == whole && progress.LeagueId < OpenLeagues(event))
        RiseInto(*event.plan.Top->BattleEvent->FindLeague(progress.LeagueId + 1), progress, result);
}

static void FinishBattle(RunningEvent& event, const Net::EventFinishRequest& request,
                         Net::EventFinishResponse& response) {
    LeagueProgress& progress = ProgressIn(event);
    const Net::BattleEventTop& top = *event.plan.Top->BattleEvent;
    const auto result = std::make_shared<Net::BattleEventResult>();
    // The status and league from before have to be taken first, because CountBattle changes the
    // progress in place.
    result->BeforeUserBattleEventStatus = StatusOf(event, progress);
    result->BeforeBattleEventLeague = top.FindLeague(progress.LeagueId);
    // After the end of the event the battle is still answered, but it brings nothing, and both
    // statuses show the same standing.
    if (!event.IsOver()) CountBattle(event, request, progress, *result);
    result->BattleEventLeague = top.FindLeague(progress.LeagueId);
    result->UserBattleEventStatus = StatusOf(event, progress);
    using enum Net::KoloTimelineType;
    // A post is made only if the league has changed, and a rise to the top has one of its own.
    if (result->BattleEventLeague != result->BeforeBattleEventLeague)
        result->KoloTimeline = PostAbout(result->IsUpgradedAtTop() ? BattleLeagueComplete : BattleLeaguePromote,
                                         result->BattleEventLeague->Name);
    response.AttractionResult->EventResult->BattleEventResult = result;
}

// Puts the test for leagues before a hook, so that a battle event without them passes by with its
// answer unchanged.
template<class Endpoint>
static void AlsoWithLeagues(EventKind& kind, void (*call)(RunningEvent&, const typename Endpoint::Request&,
                                                          typename Endpoint::Response&)) {
    kind.Also<Endpoint>([call](RunningEvent& event, const auto& request, auto& response) {
        if (HasLeagues(event)) call(event, request, response);
    });
}

static const EventKind LEAGUE_KIND(Net::GameEventType::Battle, [](EventKind& kind) {
    kind.begin = &BeginLeague;
    AlsoWithLeagues<Net::EventTopApi>(kind, &ShowLeague);
    AlsoWithLeagues<Net::EventFriendProgressListApi>(kind, &ListLeagues);
    AlsoWithLeagues<Net::EventPrepareApi>(kind, &PrepareBattle);
    AlsoWithLeagues<Net::EventFinishApi>(kind, &FinishBattle);
});

}
