/*
 * Ties the record to its fields and compares its two dates with the game's clock, which is read
 * anew at each call.
 */
#include "model/treasure/LotteryTreasureTransform.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(LotteryTreasureTransform, Id, Scene, AttractionTopAssetName, RewardAssetName, DialogMessage, ExpiredAt,
           NextActiveAt)

bool LotteryTreasureTransform::HasActivated() const { return NextActiveAt < GlobalDataManager::I()->Now(); }

// The end itself already counts as expired, whereas activation needs a time strictly after
// NextActiveAt.
bool LotteryTreasureTransform::HasExpired() const { return ExpiredAt <= GlobalDataManager::I()->Now(); }

}
