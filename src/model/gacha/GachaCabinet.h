#pragma once
#include "engine/object/Ref.h"
#include "net/Model.h"

namespace Engine {
class Sprite;
}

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
    std::string CabinetName;
    std::string CabinetTitleImage;
    List<GachaAd> GachaAds;
    std::string EndAt;  // a text to show, like the other one
    std::string BannerImage;
    std::string ListBannerImage;
    std::string ListBannerDiscountDescription;
    std::string ListEndAt;
    std::string RedirectUrl;
    std::string GachaRatioUrl;
    List<UserGachaTicket> UserGachaTickets;  // those of the first cabinet are good for all
    int OrderNo = 0;
    std::string ListTextOutlineAsset;
    bool IsPickup = false;
    int GachaAttributeId = 0;
    int GachaOnceLeftTimes = 0;
    int GachaTenLeftTimes = 0;
    int GachaMaxTimes = 0;

    int GetBeforeDiscountGoldCount(int gachaId) const;
    int CouponRestCount() const;
    int DrawCountCouponRestCount() const;

    // Takes over what a newer answer says of the same cabinet. Its draws stay those that the player sees.
    void Merge(const GachaCabinet& newer);
};

// One draw of a cabinet.
struct Gacha : Model<Gacha> {
    int Id = 0;
    std::string Name;
    int UseGold = 0;
    int DrawCount = 0;
    bool IsOneMore = false;
    std::string HeaderImage;
    List<UserGachaCoupon> UserGachaCoupons;
    std::string BalloonMessage;
    std::string TextImage;
    List<UserGachaDrawCountCoupon> UserGachaDrawCountCoupons;

    Engine::Ref<Engine::Sprite> HeaderSprite, TextSprite;  // on its key, once they are loaded
    bool isFree = false;                                   // until it has been drawn

    // Of several coupons only the best one counts.
    int CouponDiscountValue() const;
    int CouponApplyValue() const { return isFree ? 0 : UseGold - CouponDiscountValue(); }
    bool IsEnoughGold(int gold) const { return gold >= CouponApplyValue(); }
    std::string UseGoldTextDiffUserGold() const;  // red where the player has less

    bool HasCoupon() const { return !UserGachaCoupons.empty(); }
    bool HasDrawCountCoupon() const { return !UserGachaDrawCountCoupons.empty(); }
    int TotalCouponAmount() const;
    int TotalDrawCountCouponAmount() const;
};

// One pomm that a cabinet advertises.
struct GachaAd : Model<GachaAd> {
    int CharaId = 0;
    std::string MovieName;
    int MovieVersion = 0;
    std::string CharaName;
    std::string MovieImage;
    std::string RedirectUrl;
};

struct GachaDiscountInfo : Model<GachaDiscountInfo> {
    Shared<Net::Gacha> Gacha;  // has the id of the one that it makes cheaper
    bool Enabled = false;
    std::string Description;
};

}
