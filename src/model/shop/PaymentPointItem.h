#pragma once
#include "model/shop/PaymentsDeposit.h"
#include "net/Api.h"

// What the points of some purchases can be exchanged for.
namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;
struct UserUpdateResource;

struct PaymentPointItem : Model<PaymentPointItem> {
    int Id = 0;
    bool IsUnlimited = false;
    std::int16_t PurchaseLimit = 0;  // how often the player still can
    std::int16_t RequiredPoint = 0;
    Shared<Net::Item> Item;

    bool IsSoldOut() const { return !IsUnlimited && PurchaseLimit < 1; }
};

struct PaymentPointTopRequest : Model<PaymentPointTopRequest> {
    int PaymentPointId = 0;
};

struct PaymentPointTopResponse : Model<PaymentPointTopResponse> {
    DateTime ExpireAt;
    List<PaymentPointItem> PaymentPointItems;
};

struct PaymentPointPurchaseRequest : Model<PaymentPointPurchaseRequest> {
    int PaymentPointItemId = 0;
    int Amount = 0;
    int NowPaymentPoint = 0;
};

struct PaymentPointPurchaseResponse : Model<PaymentPointPurchaseResponse> {
    List<PaymentPointItem> PaymentPointItems;  // all of them, as they are now
    std::uint32_t UserPaymentPoint = 0;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    List<ResultRewardChara> ResultRewardCharas;
    int UserPresentCount = 0;
    std::string DialogMessage;  // in place of showing what was gained
};

ENDPOINT(PaymentPointTopApi, PaymentPointTopRequest, PaymentPointTopResponse, Get, "/api/payment-point/top", authorize)
ENDPOINT(PaymentPointPurchaseApi, PaymentPointPurchaseRequest, PaymentPointPurchaseResponse, Post,
         "/api/payment-point/purchase", authorize)

}
