/*
 * Ties the answer for the treasure screen to its fields and picks from it what to show. Banners
 * and button banners go through AnyOf, which filters a list and draws one of the matches at
 * random. Tickets are not drawn: they come as a whole list or not at all.
 */
#include "model/treasure/TreasureTop.h"
#include "engine/base/Random.h"
#include "model/banner/MiniBanner.h"
#include "model/chara/Chara.h"
#include "model/gacha/GachaCabinet.h"
#include "model/player/Item.h"
#include "model/player/UserGachaTicket.h"
#include "model/player/UserUpdateResource.h"
#include "model/shop/BillingPack.h"

namespace Orbwell::Net {

SERIALIZER(TreasureTopRequest, NoDelayGachaPickup)
SERIALIZER(TreasureTopResponse, UseGold, Banners, ReloadAt, ButtonBanners, UserTreasureTickets, IsOpenForTreasureTicket,
           GachaCabinets, IsTutorialGacha, BenefitExpireAt, BillingPackOutlines, TreasureDeleteAnytime, PickupFooter,
           PickupFooters, StackPlusDiscountCharas, Items, UserUpdateResource, GoldPurchasePackBannerAsset)

template<class T, class Condition>
static Shared<T> AnyOf(const List<T>& list, Condition fits) {
    // Gathers shares of the matching records, so the one returned is still the record in the
    // answer's list.
    List<T> fitting;
    for (std::size_t i = 0; i < list.size(); ++i)
        if (fits(list[i])) fitting.Add(list.Share(i));
    // An empty selection must not reach Range or Share. The size is passed as the upper end, so
    // Range has to leave it out: three matches have places 0 to 2, and Share throws at 3.
    return fitting.empty() ? nullptr : fitting.Share(Engine::GameRandom().Range(0, int(fitting.size())));
}

Shared<TreasureBanner> TreasureTopResponse::GetPickUpCharaTreasureBanner(TreasureBannerType type) const {
    return AnyOf(Banners, [&](const TreasureBanner& banner) { return banner.BannerType == type; });
}

std::array<Shared<TreasureButtonBanner>, 2> TreasureTopResponse::GetPickupCharaTreasureButtonBanner() const {
    const auto any = [&](TreasureButtonType type) {
        return AnyOf(ButtonBanners, [&](const TreasureButtonBanner& banner) { return banner.Type == type; });
    };
    // Two separate draws in a fixed order, chance first and premium second. Either can be null
    // without affecting the other.
    return {any(TreasureButtonType::Chance), any(TreasureButtonType::Premium)};
}

List<UserGachaTicket> TreasureTopResponse::GetEnableTickets() const {
    // Taking place 0 of an empty or missing list would throw.
    if (GachaCabinets.empty()) return {};
    // Only the first cabinet counts. One good ticket is enough to return its whole list: of three
    // tickets with two expired, all three come back. The list is shared with the cabinet, so
    // removing tickets from the result removes them there too.
    for (const UserGachaTicket& ticket : GachaCabinets[0].UserGachaTickets)
        if (!ticket.HasExpired()) return GachaCabinets[0].UserGachaTickets;
    return {};
}

}
