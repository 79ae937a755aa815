#pragma once
#include "net/Api.h"

// Buying in the phone's store.
namespace Orbwell::Net {

struct BillingMenu;
struct BillingPack;
struct PaymentPoint;

ENUM(PaymentErrorCode, int, IsNotEnabledException = 9000, PasswordIsNotValid = 9100, OverLimitGold, LimitterOverUse)

struct PaymentsCanPurchaseRequest : Model<PaymentsCanPurchaseRequest> {
    std::optional<std::string> ProductId;
    int PurchaseType = 0;                 // the store, as the phone tells it
    std::optional<std::string> Password;  // of the parents; empty where they have set none
};

struct PaymentsCanPurchaseResponse : Model<PaymentsCanPurchaseResponse> {
    bool IsStopper = false;  // goes beyond what the player wanted to spend
};

struct PaymentsListRequest : Model<PaymentsListRequest> {
    int PurchaseType = 0;
};

struct PaymentsListResponse : Model<PaymentsListResponse> {
    List<BillingMenu> BillingMenus;
    List<BillingPack> BillingPacks;
    std::string CharaAssetPath;
    DateTime BenefitExpireAt;
    Shared<Net::PaymentPoint> PaymentPoint;
    std::uint32_t UserPaymentPoint = 0;
    std::string GoldPurchasePackBannerAsset;
};

ENDPOINT(PaymentsCanPurchaseApi, PaymentsCanPurchaseRequest, PaymentsCanPurchaseResponse, Post,
         "/api/payments/can-purchase", authorize)
ENDPOINT(PaymentsListApi, PaymentsListRequest, PaymentsListResponse, Get, "/api/payments/list", authorize)

}
