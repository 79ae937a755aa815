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
struct PaymentsAmazonDepositResponse : PurchaseDepositResult<PaymentsAmazonDepositResponse> {};
struct PaymentsAmazonRestoreResponse : PurchaseDepositResult<PaymentsAmazonRestoreResponse> {};
struct PaymentsIosDepositResponse : PurchaseDepositResult<PaymentsIosDepositResponse> {
    std::string OrderId;
    std::string Result;
};

struct PaymentsAndroidRequestResponse : Model<PaymentsAndroidRequestResponse> {
    PaymentResult Code{};
};

// ---- The stores' proofs, in their own words

using ProofText = std::optional<std::string>;

struct PaymentsAndroidRequestRequest : Model<PaymentsAndroidRequestRequest> {
    ProofText MainToken, Payload, ItemId;
};

struct PaymentsAndroidDepositRequest : Model<PaymentsAndroidDepositRequest> {
    ProofText MainToken, Signature, SignedData;
};

struct PaymentsIosDepositRequest : Model<PaymentsIosDepositRequest> {
    ProofText MainToken, ReceiptData, UserAgent, ClientVersion;
};

struct PaymentsAmazonDepositRequest : Model<PaymentsAmazonDepositRequest> {
    ProofText MainToken, AmazonUserId, Sku, ReceiptId;
};

struct PaymentsAmazonRestoreRequest : Model<PaymentsAmazonRestoreRequest> {
    ProofText MainToken, AmazonUserId, Receipts;
};

ENDPOINT(PaymentsAndroidRequestApi, PaymentsAndroidRequestRequest, PaymentsAndroidRequestResponse, Post,
         "/api/payments/android-request")
ENDPOINT(PaymentsAndroidDepositApi, PaymentsAndroidDepositRequest, PaymentsAndroidDepositResponse, Post,
         "/api/payments/android-deposit")
ENDPOINT(PaymentsIosDepositApi, PaymentsIosDepositRequest, PaymentsIosDepositResponse, Post,
         "/api/payments/ios-deposit")
ENDPOINT(PaymentsAmazonDepositApi, PaymentsAmazonDepositRequest, PaymentsAmazonDepositResponse, Post,
         "/api/payments/amazon-deposit")
ENDPOINT(PaymentsAmazonRestoreApi, PaymentsAmazonRestoreRequest, PaymentsAmazonRestoreResponse, Post,
         "/api/payments/amazon-restore")

}
