#include "model/event/EventTop.h"

namespace Orbwell::Net {

SERIALIZER(AttractionGroup, Difficulty, Attractions)
SERIALIZER(EventCurrentStage, StageId, InitScore, InitCombo, InitMissionValue)
SERIALIZER(FriendProgress, UserId, StageId)
SERIALIZER(GuideEventTop, SplitStageIds, AttractionGroups, FriendProgresses, StarName, CurrentClearStarAmount,
           TotalClearStarAmount, HelpUrl, EventCurrentStage, IntParams, StringParams)

SERIALIZER(EventTopRequest, EventId, EventStageId, DailyEventId)
SERIALIZER(EventTopResponse, Event, OpeningDirections, OutGameUIAsset, DirectionBackgroundAsset, StandbyBonuses,
           StandbyCharas, UserEventTeam, GuideEvent, EventMissionClearCount, Badge, User, BenefitExpireAt,
           BillingPackOutlines)

SERIALIZER(EventResetEventTeamRequest, EventId)
SERIALIZER(EventResetEventTeamResponse, UserEventTeam, EventCurrentStage)

}
