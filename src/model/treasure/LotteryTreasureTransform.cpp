#include "model/treasure/LotteryTreasureTransform.h"

namespace Orbwell::Net {

SERIALIZER(LotteryTreasureTransform, Id, Scene, AttractionTopAssetName, RewardAssetName, DialogMessage, ExpiredAt,
           NextActiveAt)

}
