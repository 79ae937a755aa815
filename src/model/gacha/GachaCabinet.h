#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Gacha;
struct GachaAd;
struct GachaDiscountInfo;
struct UserGachaCoupon;
struct UserGachaDrawCountCoupon;
struct UserGachaTicket;

// One offer of the draws.
struct GachaCabinet : Model<GachaCabinet> {
    int GachaRefId = 0;  // the same in each answer
    List<Gacha> Gachas;  // one pomm, and several
    List<GachaDiscountInfo> GachaDiscountInfos;
    std::optional<std::string> CabinetName;
    std::optional<std::string> CabinetTitleImage;
    List<GachaAd> GachaAds;
    std::optional<std::string> EndAt;  // a text to show, like the other one
    std::optional<std::string> BannerImage;
    std::optional<std::string> ListBannerImage;
    std::optional<std::string> ListBannerDiscountDescription;
    std::optional<std::string> ListEndAt;
    std::optional<std::string> RedirectUrl;
    std::optional<std::string> GachaRatioUrl;
    List<UserGachaTicket> UserGachaTickets;  // those of the first cabinet are good for all
    int OrderNo = 0;
    std::optional<std::string> ListTextOutlineAsset;
    bool IsPickup = false;
    int GachaAttributeId = 0;
    int GachaOnceLeftTimes = 0;
    int GachaTenLeftTimes = 0;
    int GachaMaxTimes = 0;
};

// One draw of a cabinet.
struct Gacha : Model<Gacha> {
    int Id = 0;
    std::optional<std::string> Name;
    int UseGold = 0;
    int DrawCount = 0;
    bool IsOneMore = false;
    std::optional<std::string> HeaderImage;
    List<UserGachaCoupon> UserGachaCoupons;
    std::optional<std::string> BalloonMessage;
    std::optional<std::string> TextImage;
    List<UserGachaDrawCountCoupon> UserGachaDrawCountCoupons;
};

// One pomm that a cabinet advertises.
struct GachaAd : Model<GachaAd> {
    int CharaId = 0;
    std::optional<std::string> MovieName;
    int MovieVersion = 0;
    std::optional<std::string> CharaName;
    std::optional<std::string> MovieImage;
    std::optional<std::string> RedirectUrl;
};

struct GachaDiscountInfo : Model<GachaDiscountInfo> {
    Shared<Net::Gacha> Gacha;  // has the id of the one that it makes cheaper
    bool Enabled = false;
    std::optional<std::string> Description;
};

}
