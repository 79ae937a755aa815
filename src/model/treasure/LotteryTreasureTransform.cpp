#include "model/treasure/LotteryTreasureTransform.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(LotteryTreasureTransform, Id, Scene, AttractionTopAssetName, RewardAssetName, DialogMessage, ExpiredAt,
           NextActiveAt)

bool LotteryTreasureTransform::IsActiveNow() const {
    const DateTime now = GlobalDataManager::I()->Now();
    return NextActiveAt < now && now < ExpiredAt;
}

}
