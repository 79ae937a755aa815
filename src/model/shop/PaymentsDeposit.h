#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct BillingMenu;

ENUM(PaymentResult, int, Ok = 100, SystemFailure = 202, CancelledBeforePurchase = 203, Cancelled = 300)

// Points that some purchases give.
struct PaymentPoint : Model<PaymentPoint> {
    int Id = 0;
    std::string ItemName;
    DateTime ExpireAt;
    std::string IconAssetName;
    std::string ButtonAssetName;
    std::string NewsUrl;
};

// What a purchase in a phone's store has brought, whichever store that is.
template<class T>
struct PurchaseDepositResult : Model<T> {
    PaymentResult Code{};
    List<BillingMenu> BillingMenus;
    int UserPresentCount = 0;
    int Gold = 0;  // all that the player has now
    Shared<Net::PaymentPoint> PaymentPoint;
    std::uint32_t UserPaymentPoint = 0;
};

struct PaymentsAndroidDepositResponse : PurchaseDepositResult<PaymentsAndroidDepositResponse> {};

}
