#include "model/chara/CharaSupport.h"

namespace Orbwell::Net {

SERIALIZER(CharaSupportListRequest)
SERIALIZER(CharaSupportListResponse, YbUserCharaSupportLists, Score)

}
