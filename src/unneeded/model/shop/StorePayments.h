/*
 * Declares the requests that report purchases in the Android, iOS and Amazon stores, and their
 * answers. The deposit and restore answers declared here build on PurchaseDepositResult, while the
 * Android request is answered by a Code alone. None of the five endpoints is marked authorize;
 * each request carries a MainToken of its own.
 */
#pragma once
#include "model/shop/PaymentsDeposit.h"

// Purchases in the phones' own stores.
namespace Orbwell::Net {

using ProofText = std::optional<std::string>;  // in the words of the store

// The struct passes itself to its base, as records do with Model, so that the base knows the final
// type.
struct PaymentsAmazonDepositResponse : PurchaseDepositResult<PaymentsAmazonDepositResponse> {};

struct PaymentsAmazonRestoreResponse : PurchaseDepositResult<PaymentsAmazonRestoreResponse> {};

// Beside the shared result, it has two texts that the Amazon answers lack.
struct PaymentsIosDepositResponse : PurchaseDepositResult<PaymentsIosDepositResponse> {
    std::string OrderId;
    std::string Result;
};

struct PaymentsAndroidRequestResponse : Model<PaymentsAndroidRequestResponse> {
    // The braces start it at zero rather than at a random value.
    PaymentResult Code{};
};

struct PaymentsAndroidRequestRequest : Model<PaymentsAndroidRequestRequest> {
    // Each text is optional, so one that isn't set can be told from an empty one.
    ProofText MainToken, Payload, ItemId;
};

// Its answer, PaymentsAndroidDepositResponse, comes from the included header, unlike those of the
// other stores.
struct PaymentsAndroidDepositRequest : Model<PaymentsAndroidDepositRequest> {
    ProofText MainToken, Signature, SignedData;
};

struct PaymentsIosDepositRequest : Model<PaymentsIosDepositRequest> {
    ProofText MainToken, ReceiptData, UserAgent, ClientVersion;
};

struct PaymentsAmazonDepositRequest : Model<PaymentsAmazonDepositRequest> {
    ProofText MainToken, AmazonUserId, Sku, ReceiptId;
};

// Differs from the deposit in that it has Receipts in place of a Sku and a ReceiptId.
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
