/*
 * Buys PurchaseCount of one support item in a single authorised call.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct User;
struct UserSupportItem;

struct SupportItemPurchaseRequest : Model<SupportItemPurchaseRequest> {
    int ItemId = 0;
    int PurchaseCount = 0;
    // Stays without a value unless the caller sets it, which is not the same as an empty string.
    std::optional<std::string> Token;
};

struct SupportItemPurchaseResponse : Model<SupportItemPurchaseResponse> {
    Shared<Net::User> User;
    Shared<Net::UserSupportItem> UserSupportItem;  // all that he has of it now
};

ENDPOINT(SupportItemPurchaseApi, SupportItemPurchaseRequest, SupportItemPurchaseResponse, Post,
         "/api/support-item/purchase", authorize)

}
