/*
 * Serialises the event shop: a ShopId gives the items, and a purchase names one by ShopIdItemId
 * and returns its new state.
 */
#include "model/shop/ShopItem.h"
#include "model/event/EventTutorialFlag.h"
#include "model/player/Item.h"
#include "model/player/User.h"

namespace Orbwell::Net {

SERIALIZER(ShopItem, Id, UpperLimit, IsUnlimited, PurchasedNum, SrcItems, DstItems)
SERIALIZER(ShopTopRequest, ShopId)
SERIALIZER(ShopTopResponse, ShopItems, UserEventItems)
SERIALIZER(ShopPurchaseRequest, ShopIdItemId, Amount)
SERIALIZER(ShopPurchaseResponse, User, UserEventItems, ShopItem, Message)

}
