#include "model/event/GuideReward.h"

namespace Orbwell::Net {

SERIALIZER(GuideReward, Id, ClearStarAmount, Item)
SERIALIZER(GuideSubReward, Id, SubClearStarId, SubClearStarAmount, Item)

}
