#pragma once
#include "net/Model.h"

// What each kind of event adds to a stage that is prepared for it.
namespace Orbwell::Net {

struct AdventureEventBehaviour;
struct BingoEventMission;
struct BingoEventRequestMission;
struct EventCommunicate;
struct PartyLobbyInfo;
struct PuzzleSupportEffectList;
struct TeamMatchEventRankUser;
struct UserBattleEventStatus;

struct TotalPointEventPrepare : Model<TotalPointEventPrepare> {
    List<PuzzleSupportEffectList> PuzzleSupportEffectLists;
    List<int> IntParams;
    List<std::string> StringParams;
};

struct AdventureEventPrepare : Model<AdventureEventPrepare> {
    List<AdventureEventBehaviour> Behaviours;
    List<int> IntParams;
    List<std::string> StringParams;  // the first one describes the start direction
};

struct BattleEventPrepare : Model<BattleEventPrepare> {
    Shared<Net::UserBattleEventStatus> UserBattleEventStatus;
    List<float> VirtualScoreLeadRate;
    List<int> IntParams;  // the rival's score after so many shots
    List<std::string> StringParams;
};

struct GuideEventPrepare : Model<GuideEventPrepare> {
    int SubClearStarId = 0;  // below 1: the main stars
};

struct BingoEventPrepare : Model<BingoEventPrepare> {
    List<BingoEventMission> Missions;
    Shared<BingoEventRequestMission> ChallengingMission;  // a friend's, played along
    List<BingoEventRequestMission> RequestMissions;
    int MissionBonusRate = 0;
};

struct FixedTermRankingEventPrepare : Model<FixedTermRankingEventPrepare> {
    int DisplayCharaId = 0;  // whose high score is shown
    int HighScore = 0;
};

struct PartyEventPrepare : Model<PartyEventPrepare> {
    Shared<Net::PartyLobbyInfo> PartyLobbyInfo;
    int UpdateIntervalSec = 0;  // between two reports of progress
    int MissionBonusRate = 0;   // per cent on top of the player's own value
    List<PuzzleSupportEffectList> PuzzleSupportEffectLists;
};

struct JigsawEventPrepare : Model<JigsawEventPrepare> {
    List<PuzzleSupportEffectList> PuzzleSupportEffectLists;
    List<int> IntParams;
    List<int> StringParams;
};

struct TeamMatchEventPrepare : Model<TeamMatchEventPrepare> {
    List<TeamMatchEventRankUser> RankUsers;
    Shared<Net::EventCommunicate> EventCommunicate;
};

}
