/*
 * Declares two calls to the server about one event, each as a request model, a response model and
 * an ENDPOINT that ties them to a path. The top call is a Get that takes an event, a stage and a
 * daily event and brings back shared data plus a block for each kind of event. The reset call is a
 * Post that needs the event alone and brings back the team and its current stage.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

// Names are enough here, as the responses hold these types through Shared and List. Code that
// reads their members includes the headers that define them.
struct AdventureEventTop;
struct Badge;
struct BattleEventTop;
struct BillingPack;
struct BingoEventTop;
struct DailyRankingEventTop;
struct EventCurrentStage;
struct FixedTermRankingEventTop;
struct GameEvent;
struct GuideEventTop;
struct JigsawEventTop;
struct OpeningDirection;
struct PartyEventTop;
struct StandbyBonus;
struct StandbyChara;
struct TeamMatchEventTop;
struct TotalPointEventTop;
struct User;
struct UserEventItem;
struct UserEventTeam;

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
    List<UserEventItem> UserEventItems;
    // Net:: is needed because the member bears the name of its type, which would otherwise change
    // meaning inside the struct.
    Shared<Net::UserEventTeam> UserEventTeam;
    Shared<TotalPointEventTop> TotalPointEvent;
    Shared<AdventureEventTop> AdventureEvent;
    Shared<GuideEventTop> GuideEvent;
    Shared<DailyRankingEventTop> DailyRankingEvent;
    Shared<BattleEventTop> BattleEvent;
    Shared<BingoEventTop> BingoEvent;
    Shared<FixedTermRankingEventTop> FixedTermRankingEvent;
    Shared<PartyEventTop> PartyEvent;
    Shared<JigsawEventTop> JigsawEvent;
    Shared<TeamMatchEventTop> TeamMatchEvent;
    int EventMissionClearCount = 0;
    Shared<Net::Badge> Badge;
    Shared<Net::User> User;
    // Not optional, unlike GameEvent::EndAt, so the type itself can't tell that there is no date.
    DateTime BenefitExpireAt;
    List<BillingPack> BillingPackOutlines;
};

ENDPOINT(EventTopApi, EventTopRequest, EventTopResponse, Get, "/api/event/top", authorize, isDeed)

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
