#include "model/event/battle/BattleEventTop.h"

namespace Orbwell::Net {

SERIALIZER(BattleEventTop)

}
