/*
 * Serialises support items, their categories and the player's stock, and tells whether an item has
 * passed its EndAt.
 */
#include "model/shop/UserSupportItem.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(UserSupportItem, Id, ItemId, Amount)
SERIALIZER(SupportItemCategory, Id, Name, Description, SupportItems)
SERIALIZER(SupportItem, Id, CategoryId, Value, ValueDescription, UseDescription, PurchaseType, Price, EndAt)

bool SupportItem::IsExpire() const { return EndAt && GlobalDataManager::I()->IsOver(*EndAt); }

}
