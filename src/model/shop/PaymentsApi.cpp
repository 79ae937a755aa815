/*
 * Serialises the store list and the check whether a product can be bought. Password is the one
 * field here wrapped in Secret, so keep it wrapped.
 */
#include "model/shop/PaymentsApi.h"
#include "model/player/Item.h"
#include "model/shop/BillingPack.h"
#include "model/shop/PaymentsDeposit.h"

namespace Orbwell::Net {

SERIALIZER(PaymentsCanPurchaseRequest, ProductId, PurchaseType, Secret(Password))
SERIALIZER(PaymentsCanPurchaseResponse, IsStopper)
SERIALIZER(PaymentsListRequest, PurchaseType)
SERIALIZER(PaymentsListResponse, BillingMenus, BillingPacks, CharaAssetPath, BenefitExpireAt, PaymentPoint,
           UserPaymentPoint, GoldPurchasePackBannerAsset)

}
