/*
 * Plays a match between two teams over several days, each a phase that the player enters by
 * joining. MatchProgress holds the days, the cheers and the challenge of the play under way;
 * rankings, challenges and records are worked out from it and the event's plan when needed. A
 * visit to the top or a finished play moves the others on, and after such a change NoteStanding
 * has to store how the teams stand, because records of past days and rewards are read from there.
 * Rewards go out once a day or the whole event is over.
 */
#include "core/util/Collections.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/team/EventJoinGroup.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/event/teammatch/TeamMatchEventResult.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/map/AttractionTop.h"
#include "model/map/StandbyBonus.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"

// Matches between two teams. A day is a phase with a message. The rivals in the event's file are the members of both
// teams, who play on with each visit and each play of the player.
namespace Orbwell {

using Net::TeamMatchEventRankUser, Net::TeamMatchEventDailyResult, Net::TeamMatchEventTop;
using Members = Net::List<TeamMatchEventRankUser>;
using DayResult = Net::TeamMatchEventDailyResultType;
using EntryStatus = Net::DailyRankingEventEntryStatus;

constexpr int TURNS = 5;  // of the others: so many visits and plays of the player are one of each of them
constexpr int CHEERS = 3, PLAYS_UNTIL_CHEERS = 3, PLAYS_OF_A_CHEER = 3;
constexpr int SCORE_OF_A_CHEER = 12'000;
constexpr int VALUE_OF_A_TEAM = 45, VALUE_OF_ITS_RIVALS = 40;       // for a challenge, each time
constexpr int SHARE_OF_BONUS = 5;                                   // a fifth more, with a pomm that is expected
constexpr int BEST_RANK_POINTS = 200, POINTS_LESS = 10;             // of the event, for the player's rank
constexpr int SCORE_OF_PAST_DAYS = 96'000, MOVES_OF_PAST_DAYS = 6;  // for who begins on a later one

// What one challenge has gained on top of the values in the event's file. The player's own part is
// counted in Team as well.
struct MatchChallenge : Net::Model<MatchChallenge> {
    int Own = 0;
    int Team = 0;
    int Rivals = 0;
};

// A day that the player has entered.
struct MatchDay : Net::Model<MatchDay> {
    int Phase = 0;
    DateTime EnteredAt, EndAt;
    int Moves = 0;  // of all others
    int Score = 0;  // the best
    Net::List<int> Cheered;
    Net::List<MatchChallenge> Challenges;
    Shared<TeamMatchEventDailyResult> Own, Rivals;  // how the teams stand
    int PointsOfChallenges = 0;                     // of the event, for the player
    bool IsTold = false;                            // what has come of it
};

struct MatchProgress : Net::Model<MatchProgress> {
    Net::List<MatchDay> Days;
    Members BeforePlays;  // until the top has shown what has changed
    int Cheers = CHEERS;
    // Above 0 only while there are no cheers left: spending the last one starts it, and finished
    // plays count it down.
    int PlaysUntilCheers = 0;
    bool IsTold = false;  // what has come of it all
    int Challenge = -1;   // that the play under way is for, also when it ends later
};
SERIALIZER(MatchChallenge, Own, Team, Rivals)
SERIALIZER(MatchDay, Phase, EnteredAt, EndAt, Moves, Score, Cheered, Challenges, Own, Rivals, PointsOfChallenges,
           IsTold)
SERIALIZER(MatchProgress, Days, BeforePlays, Cheers, PlaysUntilCheers, IsTold, Challenge)

static MatchProgress& MatchOf(const RunningEvent& event) {
    // Kept under the event's id, so that two matches don't mix. Changes made through the reference
    // are changes to the kept progress.
    return StandIn::I().Kept<MatchProgress>(fmt::format("match_{}", event.Id()));
}

static const TeamMatchEventTop& MatchPlan(const RunningEvent& event) { return *event.plan.Top->TeamMatchEvent; }

static int LastMatchDay(const RunningEvent& event) {
    // The phase may run past the days of the match: with 5 records, phase 5 still gives 4, the
    // last day.
    return std::min(event.player.Phase, int(MatchPlan(event).Records.size()) - 1);
}

static Shared<MatchDay> MatchDayOf(const RunningEvent& event, int phase) {
    return Find(MatchOf(event).Days, [=](const MatchDay& day) { return day.Phase == phase; });
}

static Shared<MatchDay> EnterDay(const RunningEvent& event, int phase) {
    const auto day =
        std::make_shared<MatchDay>(MatchDay{.Phase = phase, .EnteredAt = DateTime::UtcNow(), .EndAt = NextMidnight()});
    // One counter for each challenge in the file, paired with it by its place in the list.
    // LetOthersPlay and FinishMatch rely on that when they use the place of the running challenge
    // here.
    for (std::size_t i = 0; i < MatchPlan(event).ChallengeMissions.size(); ++i) day->Challenges.Add(MatchChallenge());
    // Callers go on changing the day that is returned, so it has to be the object that the list
    // holds.
    MatchOf(event).Days.Add(day);
    // The ranking before the last plays and the challenge under way belong to the day before. If
    // they stayed, the top would compare the rankings of two different days.
    MatchOf(event).BeforePlays = {};
    MatchOf(event).Challenge = -1;
    return day;
}

// ---- The members of both teams, the best first. Nobody shares his rank

// He gains all at once when it is his turn, so that each visit has a few news.
static int ScoreOfMember(const EventRival& rival, int place, int moves) {
    // On average he gains his pace with each move, but in steps of five. With a pace of 1000,
    // place 0 gets 5000 at moves 5, 10 and so on, while place 3 gets them at moves 2, 7 and 12.
    return rival.Score + rival.Pace * TURNS * ((moves + place % TURNS) / TURNS);
}

static Members MatchRanking(const RunningEvent& event, const MatchDay& day) {
    const Net::User& self = *ThePlayer().User;
    std::vector<TeamMatchEventRankUser> users;
    for (const EventRival& rival : event.plan.Rivals)
        if (const OtherPlayer* other = Roster::I().Find(rival.UserId))
            users.push_back({.UserId = rival.UserId,
                             .Name = other->Who->Name,
                             .CharaId = other->Who->CharaId,
                             .IsFriend = other->IsFriend(),
                             .IsBestFriend = other->Who->IsBestFriend,
                             .Score = ScoreOfMember(rival, int(users.size()), day.Moves) +
                                      SCORE_OF_A_CHEER * int(std::ranges::count(day.Cheered, rival.UserId))});
    users.push_back({.UserId = self.Id, .Name = self.Name, .CharaId = self.CharaId, .Score = day.Score});

    for (int i = 0; i < int(users.size()); ++i) {
        // All three go by the place before sorting, which stays the same through the day as long
        // as the roster knows the same rivals. Phase 0 numbers the members 100, 101 and so on,
        // phase 1 from 200. The teams alternate along the list and change over with each day, and
        // each move passes the mark of who is playing to the next one.
        users[std::size_t(i)].MemberId = 100 * (day.Phase + 1) + i;
        users[std::size_t(i)].GroupType = Net::TeamMatchEventUserGroupType((i + day.Phase) % 2);
        users[std::size_t(i)].IsPlaying = i == day.Moves % int(users.size());
    }
    // Equal scores go by MemberId, the higher one first. The player was added last, so he stands
    // ahead of everybody with the same score.
    std::ranges::sort(users, std::greater(), [](const auto& user) { return std::pair(user.Score, user.MemberId); });
    Members ranking;
    for (TeamMatchEventRankUser& user : users) {
        user.Rank = int(ranking.size()) + 1;
        ranking.Add(user);
    }
    return ranking;
}

static const TeamMatchEventRankUser& PlayerIn(const Members& ranking) {
    // Needs a ranking made by MatchRanking, which puts the player in whatever his score is; the
    // result of the search is used without a check.
    return *Find(ranking, [](const auto& user) { return user.UserId == ThePlayer().User->Id; });
}

// ---- The challenges. In the file their times count from the player's first look, and here from when he has entered
// the day. None outlasts that: who comes late in the evening isn't told to wait for one after midnight

using Challenges = Net::List<Net::TeamMatchEventChallengeMission>;

static Challenges ChallengesOf(const RunningEvent& event, const MatchDay& day) {
    Challenges missions = event.PlanIn(day.Phase).Top->TeamMatchEvent->ChallengeMissions;
    // Negative when the day was entered after the first look, so that taking it away moves the
    // times later. First look at 10:00, day entered at 12:00: a start planned for 11:00 becomes
    // 13:00.
    const TimeSpan since = event.player.Since - day.EnteredAt.ToUtc();
    // The shorter list sets the limit, since a kept day may have fewer counters than the file has
    // challenges.
    for (std::size_t i = 0; i < std::min(missions.size(), day.Challenges.size()); ++i) {
        missions[i].StartAt = missions[i].StartAt - since;
        missions[i].EndAt = missions[i].EndAt - since;
        missions[i].MyMissionValue = day.Challenges[i].Own;
        missions[i].MyTeamProgressValue->CurrentValue += day.Challenges[i].Team;
        missions[i].RivalTeamProgressValue->CurrentValue += day.Challenges[i].Rivals;
    }
    if (day.EndAt == DateTime()) return missions;  // entered with an earlier version
    // Places in this list are also used for day.Challenges, so the file has to name the challenges
    // in the order of their starts: then only the last ones drop out and the others keep their
    // places.
    missions.RemoveIf([&](const auto& mission) { return mission.StartAt.ToUtc() >= day.EndAt.ToUtc(); });
    for (Net::TeamMatchEventChallengeMission& mission : missions)
        if (mission.EndAt.ToUtc() > day.EndAt.ToUtc()) mission.EndAt = day.EndAt;
    return missions;
}

static int RunningIn(const Challenges& missions) {
    const DateTime now = DateTime::UtcNow();
    // A challenge runs from its start up to, but not including, its end. The first one that fits
    // is taken, and -1 means that none is running.
    for (std::size_t i = 0; i < missions.size(); ++i)
        if (missions[i].StartAt.ToUtc() <= now && now < missions[i].EndAt.ToUtc()) return int(i);
    return -1;
}

static void LetOthersPlay(const RunningEvent& event, MatchDay& day) {
    // Counts for the scores even when no challenge is running. During one, four moves bring 180 to
    // the player's team and 160 to the rivals, so the lead grows by 5 with each.
    ++day.Moves;
    const int running = RunningIn(ChallengesOf(event, day));
    if (running < 0) return;
    MatchChallenge& challenge = day.Challenges[std::size_t(running)];
    challenge.Team += VALUE_OF_A_TEAM;
    challenge.Rivals += VALUE_OF_ITS_RIVALS;
}

// ---- What has come of a day

static Shared<TeamMatchEventDailyResult> TeamResult(const RunningEvent& event, const MatchDay& day, bool isOwn) {
    const auto result = std::make_shared<TeamMatchEventDailyResult>();
    const Members ranking = MatchRanking(event, day);
    // The player's team changes with the day, so it is read from the ranking. Members without a
    // score take up a rank but bring their team no points.
    const auto own = PlayerIn(ranking).GroupType;
    for (const TeamMatchEventRankUser& user : ranking)
        for (const Net::TeamMatchEventRankPoint& point : MatchPlan(event).RankPoints)
            if (point.Rank == user.Rank && user.Score > 0 && (user.GroupType == own) == isOwn)
                result->RankPoint += point.Point;
    for (const Net::TeamMatchEventChallengeMission& mission : ChallengesOf(event, day)) {
        result->ChallengePoint += isOwn ? mission.MyTeamAcquiredTeamPoint() : mission.RivalTeamAcquiredTeamPoint();
        result->MissionSteps.Add(isOwn ? mission.ClearedStepCount() : mission.RivalClearedStepCount());
    }
    return result;
}

// Kept for when the day is over.
static void NoteStanding(const RunningEvent& event, MatchDay& day) {
    // Everything is worked out anew instead of added to, so this can be called after any change of
    // moves, scores, cheers or challenges without counting something twice.
    day.Own = TeamResult(event, day, true);
    day.Rivals = TeamResult(event, day, false);
    day.PointsOfChallenges = 0;
    for (const auto& mission : ChallengesOf(event, day)) day.PointsOfChallenges += mission.AcquiredEventPoint();
}

static DayResult ResultOf(const MatchDay& day) {
    // Both standings must have been noted before, since neither is checked for null.
    const int lead = day.Own->GetTotalPoint() - day.Rivals->GetTotalPoint();
    return lead > 0 ? DayResult::Win : lead < 0 ? DayResult::Lose : DayResult::Draw;
}

static void EndAsPlanned(MatchDay& day, DayResult planned) {
    // For a draw both sides share one result, which makes the lead 0. Otherwise the teams trade
    // their results: 300 to 350 with a planned win becomes 350 to 300.
    if (planned == DayResult::Draw) day.Rivals = day.Own;
    else if (planned != ResultOf(day)) std::swap(day.Own, day.Rivals);
}

// Who begins on a later day has played the ones before, with the results in the event's file.
static void BeginMatch(const RunningEvent& event) {
    MatchOf(event) = {};
    for (int phase = 0; phase < std::min(event.player.Phase, int(MatchPlan(event).Records.size())); ++phase) {
        const auto day = EnterDay(event, phase);
        day->Score = SCORE_OF_PAST_DAYS;
        day->Moves = MOVES_OF_PAST_DAYS;
        // Six moves of the others make 270 for the player's team and 240 for the rivals, as if all
        // of them had fallen into each challenge.
        for (MatchChallenge& challenge : day->Challenges)
            challenge = {.Own = VALUE_OF_A_TEAM,
                         .Team = MOVES_OF_PAST_DAYS * VALUE_OF_A_TEAM,
                         .Rivals = MOVES_OF_PAST_DAYS * VALUE_OF_ITS_RIVALS};
        // Moves, score and challenges have to be set by now, and EndAsPlanned has to come after,
        // because it only rearranges the standing that is noted here.
        NoteStanding(event, *day);
        EndAsPlanned(*day, MatchPlan(event).Records[std::size_t(phase)].ResultType);
    }
}

static const Net::TeamMatchEventReward* MatchReward(const RunningEvent& event, DayResult result) {
    const auto& rewards = MatchPlan(event).DailyRewards;
    // Results count from 1, the rewards from 0. A result of 0 wraps round to the largest size and
    // so finds no reward, like one beyond the end of the list.
    const std::size_t place = std::size_t(result) - 1;
    return place < rewards.size() ? &rewards[place] : nullptr;
}

static Net::TeamMatchEventDailyRecord MatchRecord(const RunningEvent& event, int phase) {
    Net::TeamMatchEventDailyRecord record{.DayId = phase + 1, .EntryStatus = EntryStatus::NoEntry};
    const auto day = MatchDayOf(event, phase);
    if (!day) {
        // Only days still to come are unopened. A day that was missed and the present one before
        // joining both stay without entry.
        if (phase > event.player.Phase) record.EntryStatus = EntryStatus::Unopened;
        return record;
    }
    record.RankUsers = MatchRanking(event, *day);
    record.EntryStatus = EntryStatus::Playing;
    // The record of a day still being played ends here: it has a ranking, but no result and no
    // points yet.
    if (phase >= event.player.Phase) return record;

    record.EntryStatus = EntryStatus::Result;
    if (!day->Own) {  // played with an earlier version, in which all days ended as planned
        NoteStanding(event, *day);
        EndAsPlanned(*day, MatchPlan(event).Records[std::size_t(phase)].ResultType);
    }
    record.ResultType = ResultOf(*day);
    record.MyTeamDailyResult = day->Own;
    record.RivalTeamDailyResult = day->Rivals;
    using Kind = Net::TeamMatchEventPointRewardType;
    const auto add = [&](Kind kind, int point) {
        record.EventPointRewards.Add(Net::TeamMatchEventPointReward{.Type = kind, .Point = point});
    };
    const int rank = PlayerIn(record.RankUsers).Rank;
    // Rank 1 gives 200, rank 4 gives 170, and from rank 20 on it stays at 10. Without a score
    // there is nothing, whatever the rank.
    add(Kind::DailyRank, day->Score > 0 ? std::max(POINTS_LESS, BEST_RANK_POINTS - POINTS_LESS * (rank - 1)) : 0);
    const auto reward = MatchReward(event, record.ResultType);
    add(Kind::DailyResult, reward && reward->EventPointReward ? reward->EventPointReward->Point : 0);
    add(Kind::ChallengeMission, day->PointsOfChallenges);
    return record;
}

// ---- Rewards: each is sent once, with the map or with the top

using DailyRewards = Net::List<Net::TeamMatchEventReceivedDailyReward>;
using TotalRewards = Net::List<Net::TeamMatchEventReceivedTotalReward>;

static void AddMatchRewards(const RunningEvent& event, DailyRewards& ofDays, TotalRewards& ofAll) {
    MatchProgress& match = MatchOf(event);
    int points = 0;
    for (MatchDay& day : match.Days) {
        const auto record = MatchRecord(event, day.Phase);
        // Added before the days already told are passed over, because the total reward goes by the
        // points of all days.
        points += record.TotalEventPoint();
        // The phase is tested first, so that a day still being played isn't marked as told. A
        // finished one is marked in the same step and passed over from then on.
        if (day.Phase >= event.player.Phase || std::exchange(day.IsTold, true)) continue;
        Net::TeamMatchEventReceivedDailyReward received{
            .EventId = event.Id(),
            .DayId = record.DayId,
            .ResultType = record.ResultType,
            .MyTeamDailyResult = record.MyTeamDailyResult,
            .RivalTeamDailyResult = record.RivalTeamDailyResult,
            .MyRankUser = std::make_shared<TeamMatchEventRankUser>(PlayerIn(record.RankUsers)),
            .SeId = SE_ID::EVENT_COMPLETE,
            .EventPointRewards = record.EventPointRewards,
            .ChallengeBadgeAsset = MatchPlan(event).ChallengeBadgeAsset};
        if (const auto reward = MatchReward(event, record.ResultType))
            received.Reward = std::make_shared<Net::TeamMatchEventReward>(*reward);
        ofDays.Add(received);
    }
    // Here too the mark comes last: set before the event is over, it would keep the total reward
    // from being sent at all.
    if (!event.IsOver() || match.Days.empty() || std::exchange(match.IsTold, true)) return;
    Net::TeamMatchEventReceivedTotalReward received{
        .EventId = event.Id(), .Point = points, .SeId = SE_ID::EVENT_COMPLETE};
    const Net::TeamMatchEventReward* best = nullptr;
    // The highest border that the points reach wins, in whatever order the file lists them: with
    // borders of 500, 1000 and 2000, 1300 points get the reward for 1000. Below the lowest the
    // player is told his points without a reward.
    for (const Net::TeamMatchEventReward& reward : MatchPlan(event).TotalRewards)
        if (reward.RequireBorder <= points && (!best || reward.RequireBorder > best->RequireBorder)) best = &reward;
    if (best) received.Reward = std::make_shared<Net::TeamMatchEventReward>(*best);
    ofAll.Add(received);
}

static void GiveMatchRewards(const RunningEvent& event, DailyRewards& ofDays, TotalRewards& ofAll) {
    // Collected apart from the lists of the response, so that only what is new is given to the
    // player, and nothing that those lists hold already.
    DailyRewards newDays;
    TotalRewards newTotals;
    AddMatchRewards(event, newDays, newTotals);
    const auto give = [](const auto& rewards, auto& told) {
        for (const auto& received : SharesOf(rewards)) {
            if (received->Reward) received->ResultRewardCharas = ThePlayer().Give(received->Reward->Items);
            told.Add(received);
        }
    };
    give(newDays, ofDays);
    give(newTotals, ofAll);
}

// Who has been away until nobody could look at them any more.
static void SendMatchRewards(const RunningEvent& event) {
    // What the top or the map has given is marked as told and doesn't turn up here again, so only
    // the rest is paid out.
    DailyRewards ofDays;
    TotalRewards ofAll;
    AddMatchRewards(event, ofDays, ofAll);
    const auto send = [&](const auto& rewards) {
        for (const auto& received : rewards)
            if (received.Reward)
                for (const Net::Item& item : received.Reward->Items) PayOut(item, event.plan.Event->Name);
    };
    send(ofDays);
    send(ofAll);
}

// ---- The top

static Shared<TeamMatchEventTop> MatchTop(const RunningEvent& event) {
    MatchProgress& match = MatchOf(event);
    // A copy of the plan, in which everything that depends on the player is replaced below.
    const auto top = std::make_shared<TeamMatchEventTop>(MatchPlan(event));
    top->DayId = LastMatchDay(event) + 1;
    top->DailyStartAt = NextMidnight().AddDays(-1);
    top->DailyEndAt = NextMidnight();
    top->SupportCnt = match.Cheers;
    top->SupportPlayCnt = PLAYS_OF_A_CHEER;
    // While there are cheers left the countdown stands at 0, and the full number of plays is shown
    // instead.
    top->SupportRefreshPlayCnt = match.PlaysUntilCheers > 0 ? match.PlaysUntilCheers : PLAYS_UNTIL_CHEERS;
    top->EventCommunicateInfo = std::make_shared<Net::EventCommunicateInfo>(
        Net::EventCommunicateInfo{.EventCommunicates = event.player.Communicates});
    // The copy still has the planned results. They are cleared, or the player's records would be
    // added behind them.
    top->Records = {};
    for (int phase = 0; phase < int(MatchPlan(event).Records.size()); ++phase)
        top->Records.Add(MatchRecord(event, phase));
    if (const auto day = MatchDayOf(event, LastMatchDay(event))) {
        top->RankUsers = MatchRanking(event, *day);
        top->ChallengeMissions = ChallengesOf(event, *day);
    }
    return top;
}

static void ShowMatch(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    // Null when the event is over or the player hasn't joined today. Such a visit moves nobody on
    // and leaves the ranking before the plays where it is.
    const auto day = event.IsOver() ? nullptr : MatchDayOf(event, event.player.Phase);
    if (day) {
        LetOthersPlay(event, *day);
        NoteStanding(event, *day);
    }
    response.TeamMatchEvent = MatchTop(event);
    // Taken out as it is shown, so the next visit has nothing to compare until another play is
    // finished.
    if (day) response.TeamMatchEvent->PrevRankUsers = std::exchange(MatchOf(event).BeforePlays, {});
    // Who hasn't joined yet is told nothing there: the next map or top tells him.
    if (day || event.IsOver())
        GiveMatchRewards(event, response.TeamMatchEvent->ReceivedDailyRewards,
                         response.TeamMatchEvent->ReceivedTotalRewards);
}

static void JoinTeam(RunningEvent& event, const Net::EventJoinGroupRequest&, Net::EventJoinGroupResponse& response) {
    // Joining again on the same day changes nothing. The standing is noted at once, because
    // MatchRecord takes a past day without one for a day that has to end as planned.
    if (!event.IsOver() && !MatchDayOf(event, event.player.Phase))
        NoteStanding(event, *EnterDay(event, event.player.Phase));
    response.TeamMatchEvent = MatchTop(event);
}

// ---- Cheers. Who is cheered plays better, and cheers back

static void Cheer(RunningEvent& event, const Net::EventCommunicateSendRequest& request,
                  Net::EventCommunicateSendResponse& response) {
    MatchProgress& match = MatchOf(event);
    const auto day = MatchDayOf(event, event.player.Phase);
    // A cheer counts only for a day that was joined and whose phase is still that of the top.
    // Otherwise the answer asks for a reload, and no cheer is spent.
    if (!day || event.player.PhaseOfTop != event.player.Phase) {
        response.EventCondition = Net::EventCondition::Reload;
        response.EventConditionMsg = event.plan.Phases[std::size_t(event.player.PhaseOfTop)].Message;
        return;
    }
    const OtherPlayer* mate = Roster::I().Find(request.ToUserId);
    if (match.Cheers < 1 || !mate) throw StandIn::Refusal{.message = "现在不能加油"};
    // Only the last cheer starts the countdown. The third finished play after it brings back all
    // three at once, in FinishMatch.
    if (--match.Cheers == 0) match.PlaysUntilCheers = PLAYS_UNTIL_CHEERS;
    // The same member may be entered several times, and each entry adds 12,000 to his score: two
    // cheers make 24,000.
    day->Cheered.Add(request.ToUserId);
    NoteStanding(event, *day);
    event.player.Communicates.Add(Net::EventCommunicate{.Id = int(ThePlayer().NewId()),
                                                        .UserId = request.ToUserId,
                                                        .UserName = mate->Who->Name,
                                                        .CharaId = mate->Who->CharaId,
                                                        .CharaLevel = mate->Who->CharaLevel,
                                                        .IsFriend = mate->IsFriend(),
                                                        .StringParams = {"一起加油吧！"}});
    SendPush(PushTopic::TeamCheers);
    response.EventCondition = Net::EventCondition::Open;
}

// ---- A play. The cheer that has waited longest goes along with it

static void PrepareMatch(RunningEvent& event, const Net::EventPrepareRequest&, Net::EventPrepareResponse& response) {
    response.TeamMatchEvent = std::make_shared<Net::TeamMatchEventPrepare>();
    const auto day = MatchDayOf(event, event.player.Phase);
    if (!day) return;
    response.TeamMatchEvent->RankUsers = MatchRanking(event, *day);
    auto& cheers = event.player.Communicates;
    // Only shown here. FinishMatch takes it off the list, so a play that isn't finished doesn't
    // use it up.
    if (!cheers.empty()) response.TeamMatchEvent->EventCommunicate = cheers.Share(0);
    const Challenges missions = ChallengesOf(event, *day);
    // Remembered for FinishMatch, so that the play counts for this challenge even if its time runs
    // out on the way. Each new preparation overwrites it, with -1 when none is running.
    const int running = MatchOf(event).Challenge = RunningIn(missions);
    if (running >= 0) response.InGameData->Mission = missions[std::size_t(running)].StageMission;
}

static void FinishMatch(RunningEvent& event, const Net::EventFinishRequest& request,
                        Net::EventFinishResponse& response) {
    const auto score = std::make_shared<Net::ScoreAttackResult>();
    // For a player who hasn't joined, his own score also stands as the former best. With a day it
    // is replaced below, before the new score is counted.
    score->Score = score->PrevHighScore = request.Score;
    response.AttractionResult->ScoreAttackResult = score;
    const auto result = response.AttractionResult->EventResult->TeamMatchEventResult =
        std::make_shared<Net::TeamMatchEventResult>();
    // A stage that was begun before midnight still counts for its day.
    const auto day = MatchDayOf(event, event.player.PhaseOfTop);
    if (!day) return;

    MatchProgress& match = MatchOf(event);
    score->PrevHighScore = day->Score;

    // Has to come before anything below changes the day. With several plays between two visits to
    // the top, the ranking before the first one stays, so the top shows the change from all of
    // them.
    if (match.BeforePlays.empty()) match.BeforePlays = MatchRanking(event, *day);
    const bool isExpected =
        std::ranges::count(event.plan.Top->StandbyCharas, ThePlayer().User->CharaId, &Net::StandbyChara::CharaId) > 0;
    // Rounded down: a value of 47 brings 9 more and counts as 56.
    const int bonus = isExpected ? request.MissionValue / SHARE_OF_BONUS : 0;
    // Reset as it is read, so that another finish without a preparation doesn't count for the same
    // challenge.
    const int played = std::exchange(match.Challenge, -1);
    if (played >= 0) {
        // The player's value goes into both sums, since the team's includes his own.
        day->Challenges[std::size_t(played)].Own += request.MissionValue + bonus;
        day->Challenges[std::size_t(played)].Team += request.MissionValue + bonus;
    }
    LetOthersPlay(event, *day);
    day->Score = std::max(day->Score, request.Score);
    NoteStanding(event, *day);
    // The test for more than 0 keeps the countdown at rest while there are cheers left.
    if (match.PlaysUntilCheers > 0 && --match.PlaysUntilCheers == 0) match.Cheers = CHEERS;
    auto& cheers = event.player.Communicates;
    // The id is copied into the lambda, as the list changes while it is being searched.
    if (!cheers.empty()) cheers.RemoveIf([first = cheers[0].Id](const auto& cheer) { return cheer.Id == first; });

    // Built again from the day, so that it already includes this play and the move of the others.
    if (played >= 0) result->ChallengeMission = ChallengesOf(event, *day).Share(std::size_t(played));
    // The value without the bonus, which is told separately, though both have been counted
    // together.
    result->MyChallengeValue = request.MissionValue;
    result->ChallengeStandbyBonus = bonus;
    result->ChallengeBadgeAsset = MatchPlan(event).ChallengeBadgeAsset;
}

static const EventKind TEAM_MATCH_KIND(Net::GameEventType::TeamMatch, [](EventKind& kind) {
    kind.begin = &BeginMatch;
    kind.end = &SendMatchRewards;
    kind.Also<Net::EventTopApi>(&ShowMatch);
    kind.Also<Net::EventJoinGroupApi>(&JoinTeam);
    kind.Also<Net::EventCommunicateSendApi>(&Cheer);
    kind.Also<Net::EventPrepareApi>(&PrepareMatch);
    kind.Also<Net::EventFinishApi>(&FinishMatch);
    // The map gives rewards too, also to a player who hasn't joined today. What it has told, the
    // top leaves out.
    kind.Also<Net::AttractionTopApi>([](RunningEvent& event, const auto&, Net::AttractionTopResponse& response) {
        GiveMatchRewards(event, response.TeamMatchEventReceivedDailyRewards,
                         response.TeamMatchEventReceivedTotalRewards);
    });
});

}
