/*
 * Works out what a draw costs the player and how many coupons are left, and brings a cabinet up to
 * date from a newer answer. A draw's price comes from its gold, its best coupon and isFree, while
 * the cabinet's totals add up those of its draws. Merging renews the coupons, and so the
 * discounted prices and totals change with it.
 */
#include "model/gacha/GachaCabinet.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "model/player/User.h"
#include "model/player/UserGachaTicket.h"

namespace Orbwell::Net {

SERIALIZER(GachaCabinet, GachaRefId, Gachas, GachaDiscountInfos, CabinetName, CabinetTitleImage, GachaAds, EndAt,
           BannerImage, ListBannerImage, ListBannerDiscountDescription, ListEndAt, RedirectUrl, GachaRatioUrl,
           UserGachaTickets, OrderNo, ListTextOutlineAsset, IsPickup, GachaAttributeId, GachaOnceLeftTimes,
           GachaTenLeftTimes, GachaMaxTimes)
SERIALIZER(Gacha, Id, Name, UseGold, DrawCount, IsOneMore, HeaderImage, UserGachaCoupons, BalloonMessage, TextImage,
           UserGachaDrawCountCoupons)
SERIALIZER(GachaAd, CharaId, MovieName, MovieVersion, CharaName, MovieImage, RedirectUrl)
SERIALIZER(GachaDiscountInfo, Gacha, Enabled, Description)

template<class Records>
static int AmountOf(const Records& records) {
    // Adds up the amounts and doesn't count the records: two records with 3 and 2 give 5.
    int amount = 0;
    for (const auto& record : records) amount += record.Amount;
    return amount;
}

// ---- A draw

int Gacha::CouponDiscountValue() const {
    // Starting from 0 means no discount without coupons. Discounts of 50 and 120 give 120, not
    // 170.
    int value = 0;
    for (const UserGachaCoupon& coupon : UserGachaCoupons) value = std::max(value, coupon.DiscountValue);
    return value;
}

std::string Gacha::UseGoldTextDiffUserGold() const {
    const std::string price = Utility::FormatNumber(CouponApplyValue());
    // Compares with the price after the discount, and equal gold is enough: at 300 with a coupon
    // of 50, a player with 250 sees the plain price.
    const bool isEnough = IsEnoughGold(GlobalDataManager::I()->User().Gold);
    return isEnough ? price : Format("<color=#FF3E55>{0}</color>", price);
}

int Gacha::TotalCouponAmount() const { return AmountOf(UserGachaCoupons); }
int Gacha::TotalDrawCountCouponAmount() const { return AmountOf(UserGachaDrawCountCoupons); }

// ---- A cabinet

int GachaCabinet::GetBeforeDiscountGoldCount(int gachaId) const {
    // An unknown id gives 0, which a caller can't tell from a price of 0.
    for (const Gacha& gacha : Gachas)
        if (gacha.Id == gachaId) return gacha.UseGold;
    return 0;
}

int GachaCabinet::CouponRestCount() const {
    // Each draw adds its own coupons, so one that is listed with two draws counts twice.
    int count = 0;
    for (const Gacha& gacha : Gachas) count += gacha.TotalCouponAmount();
    return count;
}

int GachaCabinet::DrawCountCouponRestCount() const {
    int count = 0;
    for (const Gacha& gacha : Gachas) count += gacha.TotalDrawCountCouponAmount();
    return count;
}

// The price before discounts, DrawCount, isFree and the loaded sprites stay as they are.
static void Merge(Gacha& gacha, const Gacha& newer) {
    gacha.UserGachaCoupons = newer.UserGachaCoupons;
    gacha.UserGachaDrawCountCoupons = newer.UserGachaDrawCountCoupons;
    gacha.HeaderImage = newer.HeaderImage;
    gacha.TextImage = newer.TextImage;
    gacha.BalloonMessage = newer.BalloonMessage;
}

void GachaCabinet::Merge(const GachaCabinet& newer) {
    ListBannerDiscountDescription = newer.ListBannerDiscountDescription;
    IsPickup = newer.IsPickup;
    // A draw that only the newer answer has is passed over, and one missing there stays unchanged,
    // so the number and order of Gachas hold. GachaRefId isn't compared; the caller has to pair
    // the cabinets.
    for (const Gacha& from : newer.Gachas) {
        const auto same = std::find_if(Gachas.begin(), Gachas.end(), [&](const Gacha& to) { return to.Id == from.Id; });
        // Net:: is needed to reach the function for draws: inside this method a plain Merge would
        // find the member first.
        if (same != Gachas.end()) Net::Merge(*same, from);
    }
}

}
