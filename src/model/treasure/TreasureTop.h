#pragma once
#include <array>
#include "model/treasure/TreasureBanner.h"
#include "net/Api.h"

// What the treasure shelf and the draws show beside what the player owns.
namespace Orbwell::Net {

struct BillingPack;
struct Chara;
struct GachaCabinet;
struct Item;
struct PickupFooter;
struct UserGachaTicket;
struct UserUpdateResource;

struct TreasureTopRequest : Model<TreasureTopRequest> {
    bool NoDelayGachaPickup = false;
};

struct TreasureTopResponse : Model<TreasureTopResponse> {
    int UseGold = 0;  // to open one bubble
    List<TreasureBanner> Banners;
    DateTime ReloadAt;  // when all this is stale
    List<TreasureButtonBanner> ButtonBanners;
    List<UserTreasureTicket> UserTreasureTickets;
    bool IsOpenForTreasureTicket = false;
    List<GachaCabinet> GachaCabinets;
    bool IsTutorialGacha = false;
    DateTime BenefitExpireAt;
    List<BillingPack> BillingPackOutlines;
    Shared<Net::TreasureDeleteAnytime> TreasureDeleteAnytime;  // none: only a full shelf can be emptied
    Shared<Net::PickupFooter> PickupFooter;
    List<Net::PickupFooter> PickupFooters;
    List<Chara> StackPlusDiscountCharas;
    List<Item> Items;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    std::optional<std::string> GoldPurchasePackBannerAsset;

    bool CanDeleteAnyTime() const { return bool(TreasureDeleteAnytime); }

    // Each call draws anew among those that fit; null where there is none.
    Shared<TreasureBanner> GetPickUpCharaTreasureBanner(TreasureBannerType type) const;

    List<UserGachaTicket> GetEnableTickets() const;  // missing when none of them is still good

    // ---- Only other editions call these

    std::array<Shared<TreasureButtonBanner>, 2> GetPickupCharaTreasureButtonBanner() const;  // a chance, a premium one
};

ENDPOINT(TreasureTopApi, TreasureTopRequest, TreasureTopResponse, Get, "/api/treasure/top", authorize,
         checkAssetBundleManifest, isDeed)

}
