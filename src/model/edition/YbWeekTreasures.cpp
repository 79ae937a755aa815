#include "model/edition/YbWeekTreasures.h"
#include "model/player/Item.h"

namespace Orbwell::Net {

SERIALIZER(YbWeekTreasuresTask, Id, Name, Exp, CurrentCount, RequiredCount, RewardItem, State, Rairy)

}
