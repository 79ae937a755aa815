#pragma once
#include "net/Api.h"

// Where event items are exchanged for rewards.
namespace Orbwell::Net {

struct Item;
struct User;
struct UserEventItem;

struct ShopItem : Model<ShopItem> {
    int Id = 0;
    int UpperLimit = 0;
    bool IsUnlimited = false;
    int PurchasedNum = 0;
    List<Item> SrcItems;  // the price: event items, whose attribute is their id
    List<Item> DstItems;

    bool IsExchangable() const { return IsUnlimited || UpperLimit != PurchasedNum; }
};

struct ShopTopRequest : Model<ShopTopRequest> {
    int ShopId = 0;
};

struct ShopTopResponse : Model<ShopTopResponse> {
    List<ShopItem> ShopItems;
    List<UserEventItem> UserEventItems;
};

struct ShopPurchaseRequest : Model<ShopPurchaseRequest> {
    int ShopIdItemId = 0;
    int Amount = 0;
};

struct ShopPurchaseResponse : Model<ShopPurchaseResponse> {
    Shared<Net::User> User;
    List<UserEventItem> UserEventItems;  // those that have changed
    Shared<Net::ShopItem> ShopItem;      // as it is now
    std::string Message;
};

ENDPOINT(ShopTopApi, ShopTopRequest, ShopTopResponse, Get, "/api/shop/top", authorize)
ENDPOINT(ShopPurchaseApi, ShopPurchaseRequest, ShopPurchaseResponse, Post, "/api/shop/purchase", authorize)

}
