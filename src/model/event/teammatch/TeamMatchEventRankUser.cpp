#include "model/event/teammatch/TeamMatchEventRankUser.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventRankUser, UserId, MemberId, Name, CharaId, IsFriend, IsBestFriend, GroupType, Rank, Score,
           IsPlaying)

}
