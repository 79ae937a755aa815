/*
 * Serialises payment points and the deposit result, whose fields all come from the
 * PurchaseDepositResult base.
 */
#include "model/shop/PaymentsDeposit.h"
#include "model/player/Item.h"
#include "model/shop/BillingPack.h"

namespace Orbwell::Net {

SERIALIZER(PaymentPoint, Id, ItemName, ExpireAt, IconAssetName, ButtonAssetName, NewsUrl)
SERIALIZER(PaymentsAndroidDepositResponse, Code, BillingMenus, UserPresentCount, Gold, PaymentPoint, UserPaymentPoint)

}
