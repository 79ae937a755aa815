#pragma once

#include "model/map/Attraction.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct Badge;
struct BillingPack;
struct GameEvent;
struct OpeningDirection;
struct StageClearMission;
struct StandbyBonus;
struct StandbyChara;
struct User;
struct UserEventTeam;

// ---- Guide events, which are played on the map

// The attractions of one difficulty.
struct AttractionGroup : Model<AttractionGroup> {
    int Difficulty = 0;
    List<Attraction> Attractions;

    AttractionDifficulty AttractionDifficultyEnum() const { return AttractionDifficulty(Difficulty); }
};

// The stage that the player's team is in the middle of, and what it carries into the next play.
struct EventCurrentStage : Model<EventCurrentStage> {
    int StageId = 0;  // none below 1
    int InitScore = 0;
    int InitCombo = 0;
    int InitMissionValue = 0;

    // Where the map has found it.
    int StageIndex = -1;
    Shared<StageClearMission> Mission;
    Shared<Attraction> StageInAttraction;
};

struct FriendProgress : Model<FriendProgress> {
    int UserId = 0;
    int StageId = 0;
};

struct GuideEventTop : Model<GuideEventTop> {
    List<int> SplitStageIds;
    List<AttractionGroup> AttractionGroups;  // the easiest first
    List<FriendProgress> FriendProgresses;
    std::string StarName;
    int CurrentClearStarAmount = 0;
    int TotalClearStarAmount = 0;
    std::string HelpUrl;
    Shared<Net::EventCurrentStage> EventCurrentStage;
    List<int> IntParams;
    List<std::string> StringParams;
};

// ---- The top of an event

struct EventTopRequest : Model<EventTopRequest> {
    int EventId = 0;
    int EventStageId = 0;
    int DailyEventId = 0;
};

// What all kinds share, and a block for each kind.
struct EventTopResponse : Model<EventTopResponse> {
    Shared<GameEvent> Event;
    List<OpeningDirection> OpeningDirections;
    std::string OutGameUIAsset;
    std::string DirectionBackgroundAsset;
    List<StandbyBonus> StandbyBonuses;
    List<StandbyChara> StandbyCharas;
    Shared<Net::UserEventTeam> UserEventTeam;
    Shared<GuideEventTop> GuideEvent;
    int EventMissionClearCount = 0;
    Shared<Net::Badge> Badge;
    Shared<Net::User> User;
    DateTime BenefitExpireAt;
    List<BillingPack> BillingPackOutlines;
};

ENDPOINT(EventTopApi, EventTopRequest, EventTopResponse, Get, "/api/event/top", authorize)

// ---- The team gives up its stage

struct EventResetEventTeamRequest : Model<EventResetEventTeamRequest> {
    int EventId = 0;
};

struct EventResetEventTeamResponse : Model<EventResetEventTeamResponse> {
    Shared<Net::UserEventTeam> UserEventTeam;
    Shared<Net::EventCurrentStage> EventCurrentStage;
};

ENDPOINT(EventResetEventTeamApi, EventResetEventTeamRequest, EventResetEventTeamResponse, Post,
         "/api/event/reset-event-team", authorize)

}
