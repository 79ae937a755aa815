#include "model/shop/LimitedTermItem.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(LimitedTermItem, Id, Type, AttractionTopAssetName, RewardAssetName, DialogMessage, ExpiredAt, NextActiveAt)

bool LimitedTermItem::IsActiveNow() const {
    const DateTime now = GlobalDataManager::I()->Now();
    return NextActiveAt < now && now < ExpiredAt;
}

}
