/*
 * Holds the data for showing gift boxes and buying them. The list call returns the packs with
 * price, limit and count so far. The purchase call names one pack by its Id and sends the amount
 * with the total price; its answer carries the player's new state and what was gained.
 */
#pragma once
#include "net/Api.h"

// Gift boxes: packs that are bought with diamonds, each only so many times.
namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;
struct User;
struct UserUpdateResource;

struct GoldPurchasePack : Model<GoldPurchasePack> {
    int Id = 0;
    int UseGold = 0;  // for one
    std::string Name;
    std::string SubName;
    std::string NewsUrl;
    std::string BannerAsset;  // a bundle with a GiftBoxUIData
    std::string InformationText;
    int PurchaseLimit = 0;
    int CurrentPurchaseCount = 0;
    List<Item> Rewards;
    DateTime EndAt;

    // With a limit of 5 and 3 bought, 2 are left. The result isn't clamped: a count above the
    // limit makes it negative, so test for below 1 rather than for 0.
    int Remaining() const { return PurchaseLimit - CurrentPurchaseCount; }
};

struct GoldPurchasePackListRequest : Model<GoldPurchasePackListRequest> {
    bool NoDelay = false;  // right after a purchase
};

struct GoldPurchasePackListResponse : Model<GoldPurchasePackListResponse> {
    std::string TitleBannerAsset;
    List<GoldPurchasePack> GoldPurchasePacks;
};

struct GoldPurchasePackPurchaseRequest : Model<GoldPurchasePackPurchaseRequest> {
    int GoldPurchasePackId = 0;
    int NowGold = 0;
    // A pack at 50 bought 3 times sends 150 here, while the pack's own UseGold stays 50.
    int UseGold = 0;  // for all of them
    int Amount = 0;
    std::optional<std::string> Token;
};

struct GoldPurchasePackPurchaseResponse : Model<GoldPurchasePackPurchaseResponse> {
    Shared<Net::User> User;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    int UserPresentCount = 0;
    List<ResultRewardChara> ResultRewardCharas;
    List<Item> RewardItems;
    std::string DialogMessage;
};

ENDPOINT(GoldPurchasePackListApi, GoldPurchasePackListRequest, GoldPurchasePackListResponse, Get,
         "/api/gold-purchase-pack/list", authorize)
ENDPOINT(GoldPurchasePackPurchaseApi, GoldPurchasePackPurchaseRequest, GoldPurchasePackPurchaseResponse, Post,
         "/api/gold-purchase-pack/purchase", authorize)

}
