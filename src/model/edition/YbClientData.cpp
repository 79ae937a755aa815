/*
 * Names the fields of the player's logged steps and their call.
 */
#include "model/edition/YbClientData.h"

namespace Orbwell::Net {

SERIALIZER(YbClientData, Id, Param1, Param2, Param3, Param4)
SERIALIZER(YbClientDataLogLogRequest, Data)
SERIALIZER(YbClientDataLogLogResponse, Res)

}
