/*
 * Lists the members that travel for store purchases. The token in each of the five requests is
 * wrapped in Secret, and a new request with a MainToken should keep to that.
 */
#include "unneeded/model/shop/StorePayments.h"
#include "model/player/Item.h"
#include "model/shop/BillingPack.h"

namespace Orbwell::Net {

// These members are inherited from PurchaseDepositResult, as the struct adds none, yet each
// response must name them in its own list.
SERIALIZER(PaymentsAmazonDepositResponse, Code, BillingMenus, UserPresentCount, Gold, PaymentPoint, UserPaymentPoint)
SERIALIZER(PaymentsAmazonRestoreResponse, Code, BillingMenus, UserPresentCount, Gold, PaymentPoint, UserPaymentPoint)
SERIALIZER(PaymentsIosDepositResponse, Code, OrderId, Result, BillingMenus, UserPresentCount, Gold, PaymentPoint,
           UserPaymentPoint)
SERIALIZER(PaymentsAndroidRequestResponse, Code)
SERIALIZER(PaymentsAndroidRequestRequest, Secret(MainToken), Payload, ItemId)
SERIALIZER(PaymentsAndroidDepositRequest, Secret(MainToken), Signature, SignedData)
SERIALIZER(PaymentsIosDepositRequest, Secret(MainToken), ReceiptData, UserAgent, ClientVersion)
SERIALIZER(PaymentsAmazonDepositRequest, Secret(MainToken), AmazonUserId, Sku, ReceiptId)
SERIALIZER(PaymentsAmazonRestoreRequest, Secret(MainToken), AmazonUserId, Receipts)

}
