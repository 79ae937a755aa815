/*
 * Serializes the calls that ask for tickets and recover them, and tells whether an advertisement
 * may be shown yet. That test looks only at AdStartAt, and the exact moment of the start already
 * counts; RemainCount and ResetAt play no part in it.
 */
#include "model/inbox/TicketRecovery.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(AdMission, Id, Action, Name, LimitText, RemainCount, RewardItem, AdStartAt, ResetAt)
SERIALIZER(TicketAvailableAmountsRequest, CheckType)
SERIALIZER(TicketAvailableAmountsResponse, RewardsTicketPresent, AcceptedTicketRequest, RewardsTicketMission,
           RewardsTicketEventMission, AvailableTicketType, MissionType, EventId, AdMission)
SERIALIZER(TicketRecoverRequest, NowCoin, UseCoin, RequireAmount)
SERIALIZER(TicketRecoverResponse, User)

bool AdMission::IsMovieAdvertisementAvailable() const { return GlobalDataManager::I()->Now() >= AdStartAt; }

}
