/*
 * Lists for SERIALIZER the fields of the messages that fetch an event's top and reset its team.
 * The models and their endpoints are declared in the header.
 */
#include "model/event/EventTop.h"

namespace Orbwell::Net {

// Member names stand here as they do in the struct, so a renamed member has to be renamed here
// too.
SERIALIZER(EventTopRequest, EventId, EventStageId, DailyEventId)
SERIALIZER(EventTopResponse, Event, OpeningDirections, OutGameUIAsset, DirectionBackgroundAsset, StandbyBonuses,
           StandbyCharas, UserEventItems, UserEventTeam, TotalPointEvent, AdventureEvent, GuideEvent, DailyRankingEvent,
           BattleEvent, BingoEvent, FixedTermRankingEvent, PartyEvent, JigsawEvent, TeamMatchEvent,
           EventMissionClearCount, Badge, User, BenefitExpireAt, BillingPackOutlines)

SERIALIZER(EventResetEventTeamRequest, EventId)
SERIALIZER(EventResetEventTeamResponse, UserEventTeam, EventCurrentStage)

}
