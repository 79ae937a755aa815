/*
 * Splits the members of a team match into teams, adds up their points and finds the day's record
 * and challenges. Most questions start from GetMyUser: his group decides which team is his own,
 * and the other is the rival. Methods that take users work on that list if it is set, and
 * otherwise on RankUsers. The challenges are sorted by the server's clock into opened, running and
 * next.
 */
#include "model/event/teammatch/TeamMatchEventTop.h"
#include <numeric>
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventTop, DayId, RankUsers, RankPoints, PrevRankUsers, EventCommunicateInfo, SupportCnt,
           SupportPlayCnt, SupportRefreshPlayCnt, Records, DailyRewards, TotalRewards, ReceivedDailyRewards,
           ReceivedTotalRewards, DailyStartAt, DailyEndAt, ChallengeMissions, ChallengeBadgeAsset,
           ChallengeStandbyBonusId)

constexpr std::size_t RIDERS = 5;

using Top = TeamMatchEventTop;

// ---- The teams

Shared<TeamMatchEventRankUser> Top::GetMyUser(const Users& users) const {
    // Null where the player isn't in the list.
    return Find(users ? users : RankUsers, [](const TeamMatchEventRankUser& user) { return user.IsPlayer(); });
}

Top::Team Top::GetMyTeamType(const Users& users) const {
    const auto player = GetMyUser(users);
    // A player who isn't in the list is given Red, so the rival is then Blue.
    return player ? player->GroupType : Team::Red;
}

Top::Team Top::GetOpponentTeamType(Team team) { return team == Team::Red ? Team::Blue : Team::Red; }

Top::Users Top::GetTeamUsers(Team team, const Users& users) const {
    Users members{std::initializer_list<TeamMatchEventRankUser>()};
    for (const auto& user : SharesOf(users ? users : RankUsers))
        if (user->GroupType == team) members.Add(user);
    return members;
}

Top::Users Top::GetRivalTeamUsers(const Users& users) const {
    return GetTeamUsers(GetOpponentTeamType(GetMyTeamType(users)), users);
}

Top::Users Top::GetBalloonRideUsers(Team team, const Users& users) const {
    Users riders{std::initializer_list<TeamMatchEventRankUser>()};
    const auto player = GetMyUser(users);
    // He goes in first, so that he has a seat even from far down the list. As the seventh of his
    // team he rides with its first four; a team without him sends its first five.
    if (player && player->GroupType == team) riders.Add(player);
    // He is skipped here, or he would sit there twice.
    for (const auto& user : SharesOf(GetTeamUsers(team, users)))
        if (user != player && riders.size() < RIDERS) riders.Add(user);
    return riders;
}

Top::Users Top::GetMyTeamBalloonRideUsers(const Users& users) const {
    return GetBalloonRideUsers(GetMyTeamType(users), users);
}

Top::Users Top::GetRivalTeamBalloonRideUsers(const Users& users) const {
    return GetBalloonRideUsers(GetOpponentTeamType(GetMyTeamType(users)), users);
}

int Top::GetUserRankPoint(const TeamMatchEventRankUser& user) const {
    // A member who hasn't scored brings nothing, even if his rank is worth points.
    if (user.Score < 1) return 0;
    const auto worth = Find(RankPoints, [&](const TeamMatchEventRankPoint& point) { return point.Rank == user.Rank; });
    return worth ? worth->Point : 0;
}

// Adds the members' rank points to the team's points from each challenge. Members worth 10 and 6
// and one challenge worth 5 make 21. The given users decide the members and which side is the
// player's own; the challenges are the same for any list.
int Top::GetTeamTotalPoint(Team team, const Users& users) const {
    int points = 0;
    for (const TeamMatchEventRankUser& user : GetTeamUsers(team, users)) points += GetUserRankPoint(user);
    const bool isOwn = team == GetMyTeamType(users);
    for (const TeamMatchEventChallengeMission& mission : ChallengeMissions)
        points += isOwn ? mission.MyTeamAcquiredTeamPoint() : mission.RivalTeamAcquiredTeamPoint();
    return points;
}

// ---- The days

Shared<TeamMatchEventDailyRecord> Top::RecordOfToday() const {
    // Null as long as the day has no record.
    return Find(Records, [this](const TeamMatchEventDailyRecord& record) { return record.DayId == DayId; });
}

// Runs over all the records, so a day counts only once it has one.
int Top::TotalAcquiredEventPoint() const {
    return std::accumulate(Records.begin(), Records.end(), 0, [](int sum, const TeamMatchEventDailyRecord& record) {
        return sum + record.TotalEventPoint();
    });
}

// ---- The challenges

List<TeamMatchEventChallengeMission> Top::OpenedChallengeMissions() const {
    List<TeamMatchEventChallengeMission> opened{std::initializer_list<TeamMatchEventChallengeMission>()};
    for (const auto& mission : SharesOf(ChallengeMissions))
        if (mission->IsOpened()) opened.Add(mission);
    return opened;
}

Shared<TeamMatchEventChallengeMission> Top::CurrentChallengeMission() const {
    // Null between two challenges, and also in the exact moment when one ends.
    return Find(ChallengeMissions, [](const TeamMatchEventChallengeMission& mission) { return mission.IsOpening(); });
}

Shared<TeamMatchEventChallengeMission> Top::NextChallengeMission() const {
    // Read once, so that every challenge is measured against the same moment.
    const DateTime now = Orbwell::GlobalDataManager::I()->Now();
    Shared<TeamMatchEventChallengeMission> next;
    // Finds the earliest start still to come, in whatever order they are listed. With starts at
    // 10, 12 and 14 o'clock, at 12 sharp the next is the one at 14, since the second has opened.
    // Null after the last start.
    for (const auto& mission : SharesOf(ChallengeMissions))
        if (mission->StartAt > now && (!next || mission->StartAt < next->StartAt)) next = mission;
    return next;
}

}
