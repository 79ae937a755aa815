/*
 * Lists the serialized members of the medal list's request and response.
 */
#include "model/player/MedalList.h"

namespace Orbwell::Net {

SERIALIZER(MedalListRequest, UserId)
SERIALIZER(MedalListResponse, UserMedals)

}
