/*
 * Serialises the exchange of payment points for items: the top call lists what a PaymentPointId
 * offers, and a purchase returns the items again with the point balance, so the client can refresh
 * both.
 */
#include "model/shop/PaymentPointItem.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/UserUpdateResource.h"

namespace Orbwell::Net {

SERIALIZER(PaymentPointItem, Id, IsUnlimited, PurchaseLimit, RequiredPoint, Item)
SERIALIZER(PaymentPointTopRequest, PaymentPointId)
SERIALIZER(PaymentPointTopResponse, ExpireAt, PaymentPointItems)
SERIALIZER(PaymentPointPurchaseRequest, PaymentPointItemId, Amount, NowPaymentPoint)
SERIALIZER(PaymentPointPurchaseResponse, PaymentPointItems, UserPaymentPoint, UserUpdateResource, ResultRewardCharas,
           UserPresentCount, DialogMessage)

}
