#include "model/event/party/UserPartyEventStatus.h"

namespace Orbwell::Net {

SERIALIZER(UserPartyEventStatus, Point)
SERIALIZER(PartyEventReward, Point, Items)
SERIALIZER(PartyEventUser, UserId, KoloId, Name, CharaId, IsOwner, IsFriend, IsBestFriend)

}
