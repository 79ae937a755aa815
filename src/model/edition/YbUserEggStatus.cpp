/*
 * Names the fields of the egg's status for serializing.
 */
#include "model/edition/YbUserEggStatus.h"

namespace Orbwell::Net {

SERIALIZER(YbUserEggStatus, IconShow, ReddotNum, StageNum, CharaId)

}
