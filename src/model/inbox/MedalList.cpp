/*
 * Names the fields of the medal list call to the serializer.
 */
#include "model/inbox/MedalList.h"

namespace Orbwell::Net {

SERIALIZER(MedalListRequest, UserId)
SERIALIZER(MedalListResponse, UserMedals)

}
