#include "model/shop/PaymentsDeposit.h"
#include "model/player/Item.h"
#include "model/shop/BillingPack.h"

namespace Orbwell::Net {

SERIALIZER(PaymentPoint, Id, ItemName, ExpireAt, IconAssetName, ButtonAssetName, NewsUrl)
SERIALIZER(PaymentsAndroidRequestRequest, Secret(MainToken), Payload, ItemId)
SERIALIZER(PaymentsAndroidRequestResponse, Code)
SERIALIZER(PaymentsAndroidDepositRequest, Secret(MainToken), Signature, SignedData)
SERIALIZER(PaymentsIosDepositRequest, Secret(MainToken), ReceiptData, UserAgent, ClientVersion)
SERIALIZER(PaymentsAmazonDepositRequest, Secret(MainToken), AmazonUserId, Sku, ReceiptId)
SERIALIZER(PaymentsAmazonRestoreRequest, Secret(MainToken), AmazonUserId, Receipts)
SERIALIZER(PaymentsAmazonDepositResponse, Code, BillingMenus, UserPresentCount, Gold, PaymentPoint, UserPaymentPoint)
SERIALIZER(PaymentsAmazonRestoreResponse, Code, BillingMenus, UserPresentCount, Gold, PaymentPoint, UserPaymentPoint)
SERIALIZER(PaymentsIosDepositResponse, Code, OrderId, Result, BillingMenus, UserPresentCount, Gold, PaymentPoint,
           UserPaymentPoint)
SERIALIZER(PaymentsAndroidDepositResponse, Code, BillingMenus, UserPresentCount, Gold, PaymentPoint, UserPaymentPoint)

}
