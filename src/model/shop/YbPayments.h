#pragma once
#include "net/Api.h"

// What is sold for money through the publisher, and the orders for it.
namespace Orbwell::Net {

struct BillingPack;
struct YbUserInstructionItem;

struct YbNormalProduct : Model<YbNormalProduct> {
    std::string ProductId;
    float Price = 0;
    int GoldNum = 0;
    int RewardGoldNum = 0;       // on top, each time
    int RewardFirstGoldNum = 0;  // on top of both, the first time
    bool IsFirst = false;        // the player hasn't bought it yet

    int Bonus() const { return RewardGoldNum + (IsFirst ? RewardFirstGoldNum : 0); }
};

struct YbPaymentsListRequest : Model<YbPaymentsListRequest> {};

struct YbPaymentsListResponse : Model<YbPaymentsListResponse> {
    List<YbNormalProduct> NormalProducts;
    List<BillingPack> BillingPacks;
    std::string CharaAssetPath;  // the bundle of the clerk
    DateTime BenefitExpireAt;
};

struct YbPaymentsCreateOrderRequest : Model<YbPaymentsCreateOrderRequest> {
    std::string ProductId;
};

struct YbPaymentsCreateOrderResponse : Model<YbPaymentsCreateOrderResponse> {
    std::string OrderId;
    std::string ProductId;
    std::string ProductName;
    float Price = 0;
    std::string NotifyUrl;  // where the publisher tells the server of the payment
};

struct YbPaymentsSearchOrderRequest : Model<YbPaymentsSearchOrderRequest> {
    std::string OrderId;
};

// What the player has after a paid order. The last three are those of his season pass.
struct YbPaymentsSearchOrderResponse : Model<YbPaymentsSearchOrderResponse> {
    bool PayResult = false;
    int GoldNum = 0;
    std::int16_t Type = 0;
    std::int16_t PassRank = 0;
    std::int16_t LevelNumUser = 0;
    std::int16_t ScoreUser = 0;
    List<YbUserInstructionItem> UserInstructionItems;
};

ENDPOINT(YbPaymentsListApi, YbPaymentsListRequest, YbPaymentsListResponse, Get, "/api/yb-payments/list", authorize)
ENDPOINT(YbPaymentsCreateOrderApi, YbPaymentsCreateOrderRequest, YbPaymentsCreateOrderResponse, Post,
         "/api/yb-payments/create-order", authorize)
ENDPOINT(YbPaymentsSearchOrderApi, YbPaymentsSearchOrderRequest, YbPaymentsSearchOrderResponse, Get,
         "/api/yb-payments/search-order", authorize)

}
