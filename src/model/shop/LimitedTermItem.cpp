/*
 * Serialises limited-term items and checks their two times against the game's clock.
 */
#include "model/shop/LimitedTermItem.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(LimitedTermItem, Id, Type, AttractionTopAssetName, RewardAssetName, DialogMessage, ExpiredAt, NextActiveAt)

SERIALIZER(LimitedTermItemListRequest, NoDelay)
SERIALIZER(LimitedTermItemListResponse, LimitedTermItems)

bool LimitedTermItem::HasActivated() const { return NextActiveAt < GlobalDataManager::I()->Now(); }
// Expiry includes the exact moment: with ExpiredAt at 12:00:00, the item has expired at 12:00:00
// itself.
bool LimitedTermItem::HasExpired() const { return ExpiredAt <= GlobalDataManager::I()->Now(); }

}
