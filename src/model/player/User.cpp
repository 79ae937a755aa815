#include "model/player/User.h"

namespace Orbwell::Net {

SERIALIZER(User, Id, Coin, Gold, TicketRecoverInterval, TicketRemaining, TicketRecoveryStartedAt, RecoverableTicket,
           TicketRequestSendableAt, Name, CharaId, Introduction, ClearStarAmount, MaxFollowableCount, PassLevel,
           PassScore)
SERIALIZER(UserRecoverableTicket, StartAt, EndAt, Amount)
SERIALIZER(PlayableVersion, IosVersion, AndroidVersion)

}
