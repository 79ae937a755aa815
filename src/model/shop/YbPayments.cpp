/*
 * Serialises the publisher's shop in the order a purchase takes: the list of products, an order
 * created from a ProductId, and the search for its result by the OrderId that creating it
 * returned.
 */
#include "model/shop/YbPayments.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/shop/BillingPack.h"

namespace Orbwell::Net {

SERIALIZER(YbNormalProduct, ProductId, Price, GoldNum, RewardGoldNum, RewardFirstGoldNum, IsFirst)
SERIALIZER(YbPaymentsListRequest)
SERIALIZER(YbPaymentsListResponse, NormalProducts, BillingPacks, CharaAssetPath, BenefitExpireAt)
SERIALIZER(YbPaymentsCreateOrderRequest, ProductId)
SERIALIZER(YbPaymentsCreateOrderResponse, OrderId, ProductId, ProductName, Price, NotifyUrl)
SERIALIZER(YbPaymentsSearchOrderRequest, OrderId)
SERIALIZER(YbPaymentsSearchOrderResponse, PayResult, GoldNum, Type, PassRank, LevelNumUser, ScoreUser,
           UserInstructionItems)

}
