#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

enum class TeamMatchEventUserGroupType : int;
struct EventCommunicateInfo;
struct TeamMatchEventChallengeMission;
struct TeamMatchEventDailyRecord;
struct TeamMatchEventRankPoint;
struct TeamMatchEventRankUser;
struct TeamMatchEventReceivedDailyReward;
struct TeamMatchEventReceivedTotalReward;
struct TeamMatchEventReward;

// How a match between two teams stands: one day of it, and what has come of the days before.
struct TeamMatchEventTop : Model<TeamMatchEventTop> {
    int DayId = 0;
    List<TeamMatchEventRankUser> RankUsers;  // both teams, the best first
    List<TeamMatchEventRankPoint> RankPoints;
    List<TeamMatchEventRankUser> PrevRankUsers;              // before the play whose result is still to be shown
    Shared<Net::EventCommunicateInfo> EventCommunicateInfo;  // the cheers for the player
    int SupportCnt = 0;                                      // cheers that he has left
    int SupportPlayCnt = 0;                                  // for how many plays one helps
    int SupportRefreshPlayCnt = 0;                           // until he has cheers again
    List<TeamMatchEventDailyRecord> Records;
    List<TeamMatchEventReward> DailyRewards;
    List<TeamMatchEventReward> TotalRewards;
    List<TeamMatchEventReceivedDailyReward> ReceivedDailyRewards;  // not shown yet
    List<TeamMatchEventReceivedTotalReward> ReceivedTotalRewards;
    DateTime DailyStartAt;
    DateTime DailyEndAt;
    List<TeamMatchEventChallengeMission> ChallengeMissions;
    std::string ChallengeBadgeAsset;
    int ChallengeStandbyBonusId = 0;

    // ---- The teams, in one of the rankings; without any, in the present one

    using Users = List<TeamMatchEventRankUser>;
    using Team = TeamMatchEventUserGroupType;

    Shared<TeamMatchEventRankUser> GetMyUser(const Users& users = {}) const;  // none before the player has entered
    Team GetMyTeamType(const Users& users = {}) const;
    static Team GetOpponentTeamType(Team team);
    Users GetTeamUsers(Team team, const Users& users = {}) const;
    Users GetMyTeamUsers(const Users& users = {}) const { return GetTeamUsers(GetMyTeamType(users), users); }

    // Five at most. The player is the first on the balloon of his own team.
    Users GetBalloonRideUsers(Team team, const Users& users = {}) const;
    Users GetMyTeamBalloonRideUsers(const Users& users = {}) const;
    Users GetRivalTeamBalloonRideUsers(const Users& users = {}) const;

    // What a member's rank is worth to his team, and all that a team has by its members and the challenges so far.
    int GetUserRankPoint(const TeamMatchEventRankUser& user) const;
    int GetTeamTotalPoint(Team team, const Users& users = {}) const;

    // ---- The days

    Shared<TeamMatchEventDailyRecord> RecordOfToday() const;
    int TotalAcquiredEventPoint() const;
    bool IsShowResult() const { return !PrevRankUsers.empty(); }

    // ---- The challenges, by the server's clock

    List<TeamMatchEventChallengeMission> OpenedChallengeMissions() const;
    Shared<TeamMatchEventChallengeMission> CurrentChallengeMission() const;
    Shared<TeamMatchEventChallengeMission> NextChallengeMission() const;

    // ---- Only other editions call these

    bool IsShowResultDialog() const { return !ReceivedDailyRewards.empty() || !ReceivedTotalRewards.empty(); }
    Users GetRivalTeamUsers(const Users& users = {}) const;
};

}
