/*
 * Names the fields that the serializer handles for two calls: asking where tickets can be had, and
 * recovering them.
 */
#include "model/player/TicketRecovery.h"

namespace Orbwell::Net {

SERIALIZER(TicketAvailableAmountsRequest, CheckType)
SERIALIZER(TicketAvailableAmountsResponse, RewardsTicketPresent, AcceptedTicketRequest, RewardsTicketMission,
           RewardsTicketEventMission, AvailableTicketType, MissionType, EventId, AdMission)
SERIALIZER(TicketRecoverRequest, NowCoin, UseCoin, RequireAmount)
SERIALIZER(TicketRecoverResponse, User)

}
