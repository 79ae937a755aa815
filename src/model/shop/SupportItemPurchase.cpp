/*
 * Serialises the purchase of support items, answered with the user and the item's record.
 */
#include "model/shop/SupportItemPurchase.h"
#include "model/player/User.h"
#include "model/shop/UserSupportItem.h"

namespace Orbwell::Net {

SERIALIZER(SupportItemPurchaseRequest, ItemId, PurchaseCount, Token)
SERIALIZER(SupportItemPurchaseResponse, User, UserSupportItem)

}
