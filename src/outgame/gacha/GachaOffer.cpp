/*
 * Works out from one cabinet and the player's tickets which draws are offered and what their keys
 * say. GachaOffer::Of starts with an empty offer and fills in just what the cabinet has. The place
 * in its list decides the kind: the first is the single draw, the second the draw of several.
 * Nothing is kept between calls.
 */
#include "outgame/gacha/GachaOffer.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "model/gacha/GachaCabinet.h"
#include "model/player/UserGachaTicket.h"

namespace Orbwell {

// With 3 left of 10 this gives "3/10".
static std::string TimesOf(int left, const Net::GachaCabinet& cabinet) {
    return Format("{0}/{1}", left, cabinet.GachaMaxTimes);
}

static std::string CouponNotes(const Net::Gacha& gacha) {
    std::string notes;
    if (gacha.HasCoupon()) notes = TextOf(Message::GACHA_COUPON_INFO_FORMAT, gacha.TotalCouponAmount());
    // The break needs both kinds, so that one alone leaves no empty line.
    if (gacha.HasCoupon() && gacha.HasDrawCountCoupon()) notes += '\n';
    if (gacha.HasDrawCountCoupon())
        notes += TextOf(Message::GACHA_DRAWCOUNT_COUPON_INFO_FORMAT, gacha.TotalDrawCountCouponAmount());
    return notes;
}

GachaOffer GachaOffer::Of(const Net::GachaCabinet& cabinet, int ticketCount, bool isFreeLottery) {
    GachaOffer offer;
    if (!cabinet.Gachas.empty()) {
        const auto gacha = cabinet.Gachas.Share(0);
        // Fills one key of the two. With 2 tickets and a draw that isn't free, onceTicket costs
        // "1" and once stays empty; a free draw goes to once, however many tickets there are.
        if (ticketCount > 0 && !isFreeLottery && !gacha->isFree) offer.onceTicket = {.gacha = gacha, .price = "1"};
        else
            offer.once = {.gacha = gacha,
                          .price = isFreeLottery ? "0" : gacha->UseGoldTextDiffUserGold(),
                          .leaveTimes = TimesOf(cabinet.GachaOnceLeftTimes, cabinet)};
    }
    if (cabinet.Gachas.size() > 1) {
        const auto gacha = cabinet.Gachas.Share(1);
        offer.multi = {.gacha = gacha,
                       .price = gacha->UseGoldTextDiffUserGold(),
                       .priceBefore = gacha->HasCoupon() ? Utility::FormatNumber(gacha->UseGold) : "",
                       .leaveTimes = TimesOf(cabinet.GachaTenLeftTimes, cabinet)};
        offer.balloon = gacha->BalloonMessage;
        offer.coupons = CouponNotes(*gacha);
    }
    if (!cabinet.GachaDiscountInfos.empty()) {
        // Its Gacha is read unchecked, so entries without one must be gone by now; UIGacha takes
        // them out of the answer.
        const Net::GachaDiscountInfo& info = cabinet.GachaDiscountInfos[0];
        offer.discountOnce = {.gacha = info.Gacha,
                              .price = info.Gacha->UseGoldTextDiffUserGold(),
                              .priceBefore = Utility::FormatNumber(cabinet.GetBeforeDiscountGoldCount(info.Gacha->Id))};
        offer.discount = WithLineBreaks(info.Description);
        offer.isDiscountLeft = info.Enabled;
    }
    return offer;
}

}
