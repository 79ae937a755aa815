#include "model/event/adventure/AdventureEventTop.h"

namespace Orbwell::Net {

SERIALIZER(AdventureEventTop, CharaIntervalInfo, CharaIntervalResetCoinAmount, EventCommunicateInfo, StageInfo)

}
