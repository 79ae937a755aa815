#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell::Net {

SERIALIZER(TotalPointEventTop, EventParam)
SERIALIZER(TotalPointEventParam, ResetCoinAmount, CharaIntervalInfo)

}
