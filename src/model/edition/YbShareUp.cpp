/*
 * Names the fields of the share request and its answer.
 */
#include "model/edition/YbShareUp.h"

namespace Orbwell::Net {

SERIALIZER(YbShareUpRequest, Position)
SERIALIZER(YbShareUpResponse, Res)

}
