/*
 * Lists the serialized fields of a ranked user in team matches.
 */
#include "model/event/TeamMatchEventRankUser.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventRankUser, UserId, MemberId, Name, CharaId, IsFriend, IsBestFriend, GroupType, Rank, Score,
           IsPlaying)

}
