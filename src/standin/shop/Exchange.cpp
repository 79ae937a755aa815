/*
 * Runs three counters: points from purchases are exchanged for offers, event items for goods, and
 * coins or gold for support items. Points and event goods each have a term after which their
 * offers begin anew, and both keep what is left of each offer. The points also carry one common
 * date, which DatePoints moves when it finds more of them than last time. Exchanges check first,
 * then pay, then count the offer down and give.
 */
#include "engine/base/Text.h"
#include "model/event/EventTutorialFlag.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/shop/BillingPack.h"
#include "model/shop/PaymentPointItem.h"
#include "model/shop/PaymentsApi.h"
#include "model/shop/PaymentsDeposit.h"
#include "model/shop/ShopItem.h"
#include "model/shop/SupportItemPurchase.h"
#include "model/shop/UserSupportItem.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Kept.h"
#include "standin/world/Offers.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

// Where points and event items are exchanged, and support items bought.
namespace Orbwell {

using Net::ItemType;

// ---- The points of some purchases

constexpr int POINTS = 1;           // the only kind
constexpr int DAYS_OF_POINTS = 30;  // from the last purchase on, which keeps the older ones, too
static const Term OFFERS_TERM{.name = "paymentpoints", .days = 30};

// Known is the amount that DatePoints saw last. A higher amount is how it notices a purchase,
// since nothing reports one to it.
struct PointsDate : Net::Model<PointsDate> {
    int Known = 0;  // when he was here last
    DateTime EndAt;
    bool IsOver() const { return EndAt.ToUtc() <= DateTime::UtcNow(); }
};
SERIALIZER(PointsDate, Known, EndAt)

static PointsDate& DateOfPoints() { return StandIn::I().Kept<PointsDate>("paymentpoints_date"); }

static Net::PaymentPointTopResponse& PointOffers() { return Offered<Net::PaymentPointTopResponse>("paymentpoints"); }

// Those whose date is over go when new ones come. Until then they only don't count: maybe it is the clock that is
// wrong.
static void DatePoints() {
    // Without a user there is no amount to compare yet.
    if (!ThePlayer().User) return;
    PointsDate& date = DateOfPoints();
    const int known = date.Known;
    if (ThePlayer().AmountOf(ItemType::PaymentPoint, POINTS) > known) {
        // Must come before EndAt moves, or the old points would seem good again. With 40 known,
        // 100 now and the date over, 40 are taken and the 60 new ones stay. Had the date not been
        // over, all 100 would get the new one.
        if (date.IsOver()) ThePlayer().Pay(ItemType::PaymentPoint, known, POINTS);
        date.EndAt = NextMidnight().AddDays(DAYS_OF_POINTS);
    }
    // Read again, as the amount may just have been reduced. It is also stored when it has fallen
    // through an exchange, so that the next purchase is noticed.
    date.Known = ThePlayer().AmountOf(ItemType::PaymentPoint, POINTS);
}

static void RenewPointOffers() {
    if (OFFERS_TERM.Passed()) BeginAnew(PointOffers(), "paymentpoints");
}

// Points whose date is over count as 0 here, though the player still holds them. What is shown or
// checked should come from here, not from AmountOf.
static std::uint32_t PointsLeft() {
    return DateOfPoints().IsOver() ? 0 : std::uint32_t(ThePlayer().AmountOf(ItemType::PaymentPoint, POINTS));
}

// Without any, it is that of those which he may still buy today.
static DateTime EndOfPoints() {
    return PointsLeft() > 0 ? DateOfPoints().EndAt : NextMidnight().AddDays(DAYS_OF_POINTS);
}

static void TellPoints(const Net::PaymentsListRequest&, Net::PaymentsListResponse& response) {
    response.PaymentPoint->ExpireAt = EndOfPoints();
    response.UserPaymentPoint = PointsLeft();
}

static void ExchangePoints(const Net::PaymentPointPurchaseRequest& request,
                           Net::PaymentPointPurchaseResponse& response) {
    const auto offer = FindKept(PointOffers().PaymentPointItems, std::uint64_t(request.PaymentPointItemId));
    // Offers are exchanged one at a time, so any other amount is refused with the same words as
    // one that is sold out.
    if (request.Amount != 1 || offer->IsSoldOut()) throw StandIn::Refusal{.message = "已经兑换完了"};
    if (PointsLeft() == 0) throw StandIn::Refusal{.message = "积分不足"};  // or they are over
    const Net::Item& item = *offer->Item;
    // Asked before paying, so that points aren't spent on something that can't improve any
    // further.
    if (!ThePlayer().HasUseFor(item))
        throw StandIn::Refusal{.message = fmt::format("你的{}已经不能再提升了，\n换点别的吧", item.Name)};
    ThePlayer().Pay(ItemType::PaymentPoint, offer->RequiredPoint, POINTS);
    // Unlimited offers keep their PurchaseLimit untouched.
    if (!offer->IsUnlimited) --offer->PurchaseLimit;
    if (const auto chara = ThePlayer().Give(item)) response.ResultRewardCharas.Add(chara);
    response.PaymentPointItems = PointOffers().PaymentPointItems;
    // Worked out after the payment, so the client gets the new balance.
    response.UserPaymentPoint = PointsLeft();
    response.UserPresentCount = Presents::I().Count();
}

// ---- Event items

static const Term GOODS_TERM{.name = "eventshop", .days = 28};

static Net::ShopTopResponse& EventShop() { return Offered<Net::ShopTopResponse>("eventshop"); }

// Then there is as much of all as at first, but for what he has no use for any more.
static void FillEventShop() {
    if (!GOODS_TERM.Passed()) return;
    BeginAnew(EventShop(), "eventshop");
    // One reward without use is enough to mark the whole offer as sold out, even if its others
    // would still help. Setting PurchasedNum to the limit does that without taking it off the
    // list.
    for (Net::ShopItem& offer : EventShop().ShopItems)
        if (!std::ranges::all_of(offer.DstItems, [](const Net::Item& item) { return ThePlayer().HasUseFor(item); }))
            offer.PurchasedNum = offer.UpperLimit;
}

// What the player has of all that these cost.
static Net::List<Net::UserEventItem> EventItemsFor(const Net::List<Net::ShopItem>& offers) {
    // The set keeps one entry for each id, though several offers may cost the same item, and
    // orders them by id. Items of which the player has none are listed with their amount, too.
    std::set<int> ids;
    for (const Net::ShopItem& offer : offers)
        for (const Net::Item& price : offer.SrcItems) ids.insert(LeadingNumber(price.Attribute));
    Net::List<Net::UserEventItem> items;
    for (const int id : ids)
        items.Add(Net::UserEventItem{.ItemId = id, .Amount = ThePlayer().AmountOf(ItemType::EventItem, id)});
    return items;
}

static void ListEventShop(const Net::ShopTopRequest&, Net::ShopTopResponse& response) {
    response.ShopItems = EventShop().ShopItems;
    response.UserEventItems = EventItemsFor(response.ShopItems);
}

static void ExchangeEventItems(const Net::ShopPurchaseRequest& request, Net::ShopPurchaseResponse& response) {
    const auto offer = FindKept(EventShop().ShopItems, std::uint64_t(request.ShopIdItemId));
    if (request.Amount != 1 || !offer->IsExchangable()) throw StandIn::Refusal{.message = "已经兑换完了"};
    // An offer may cost several kinds of event items, and each is paid on its own, with its id
    // read from the beginning of the Attribute.
    for (const Net::Item& price : offer->SrcItems)
        ThePlayer().Pay(ItemType::EventItem, price.Amount, LeadingNumber(price.Attribute));
    ++offer->PurchasedNum;
    // Rewards go to the present box and not straight to the player, unlike those for points.
    for (const Net::Item& reward : offer->DstItems) Presents::I().Send(reward, "活动商店");
    response.ShopItem = offer;
    response.UserEventItems = EventItemsFor({*offer});
}

// ---- Support items

// A request that comes again with its token has been paid.
struct CountedPurchase : Net::Model<CountedPurchase> {
    // Only the latest is kept: a repeated request is recognised as long as no other purchase has
    // come in between.
    std::string Token;
};
SERIALIZER(CountedPurchase, Token)

static void BuySupportItem(const Net::SupportItemPurchaseRequest& request, Net::SupportItemPurchaseResponse& response) {
    Player& player = ThePlayer();
    const auto item = FindKept(Catalogue::SupportItems(), std::uint64_t(request.ItemId));
    if (request.PurchaseCount < 1) throw StandIn::Refusal{.message = "请选择数量"};
    auto& last = StandIn::I().Kept<CountedPurchase>("supportitem_purchase");
    // A request without a token is charged each time. A repeated one skips the payment and the
    // item but still gets the full answer below, as its first answer may have been lost.
    if (!request.Token || *request.Token != last.Token) {
        // The price is widened before it is multiplied, so a large count can't overflow an int. A
        // price of 50 taken 3 times makes 150.
        player.Pay(item->PurchaseType == Net::PurchaseType::ByGold ? ItemType::Gold : ItemType::Coin,
                   std::int64_t(item->Price) * request.PurchaseCount);
        Net::Item bought;
        bought.Type = ItemType::SupportItem;
        bought.Amount = request.PurchaseCount;
        bought.Attribute = std::to_string(item->Id);
        player.Give(bought);
        // Stored last: if paying or giving throws, the request isn't remembered as paid and can be
        // tried again.
        last.Token = request.Token.value_or("");
    }
    response.User = player.User;
    for (std::size_t i = 0; i < player.UserSupportItems.size(); ++i)
        if (player.UserSupportItems[i].ItemId == item->Id) response.UserSupportItem = player.UserSupportItems.Share(i);
}

// DatePoints has to run for a purchase of points to get its date; the handlers only read that
// date.
static const StandIn::Scripts EXCHANGE_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&DatePoints);
    standIn.OnTime(&RenewPointOffers);
    standIn.OnTime(&FillEventShop);
    standIn.Also<Net::PaymentsListApi>(&TellPoints);
    standIn.On<Net::PaymentPointTopApi>([](const auto&, auto& response) {
        // The offers are copied into the answer, and the date is then set on the copy, so the kept
        // offers don't change.
        response = PointOffers();
        response.ExpireAt = EndOfPoints();
    });
    standIn.On<Net::PaymentPointPurchaseApi>(&ExchangePoints);
    standIn.On<Net::ShopTopApi>(&ListEventShop);
    standIn.On<Net::ShopPurchaseApi>(&ExchangeEventItems);
    standIn.On<Net::SupportItemPurchaseApi>(&BuySupportItem);
});

}
