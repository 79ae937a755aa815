/*
 * Sells two kinds of goods from one kept record: gold products and packs of items. The seller
 * turns a product ID into a ware with its name, price and delivery, and Orders runs the delivery
 * once the payment is in. Deliveries change the record itself, so the next list the shop answers
 * with already shows what has been bought. The packs are also added to the answers of four other
 * screens.
 */
#include "model/edition/YbUserInstructionItem.h"
#include "model/event/EventTop.h"
#include "model/map/AttractionTop.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/shop/BillingPack.h"
#include "model/shop/YbPayments.h"
#include "model/town/StreetTop.h"
#include "model/treasure/TreasureTop.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/scoreattack/TrainingTime.h"
#include "standin/shop/Orders.h"
#include "standin/world/Kept.h"
#include "standin/world/Offers.h"
#include "standin/world/Player.h"

// What the gold shop sells. It starts as content/server/records/goldshop.json, and remembers what has been bought.
namespace Orbwell {

static Net::YbPaymentsListResponse& Goods() { return Offered<Net::YbPaymentsListResponse>("goldshop"); }

static void Deliver(Net::YbNormalProduct& product) {
    ThePlayer().User->Gold += product.GoldNum + product.Bonus();
    product.IsFirst = false;
    StandInCastle::GiveTrainingTime();
}

static void Deliver(Net::BillingPack& pack) {
    for (const Net::Item& item : pack.Detail) Presents::I().Send(item, pack.Name);
    // A pack with a PurchaseCount of 2 drops to 1 and stays on sale; the next purchase takes it to
    // 0 and disables it, after which the seller passes it over.
    pack.Enabled = --pack.PurchaseCount > 0;
}

// The deliveries hold references into the kept record, so they must run before its lists change.
// Orders::Pay looks the ware up anew and delivers at once.
static const Orders::Seller GOLD_SELLER([](const std::string& productId) -> std::optional<Ware> {
    for (Net::YbNormalProduct& product : Goods().NormalProducts)
        if (product.ProductId == productId)
            return Ware{.name = fmt::format("{}个钻石", product.GoldNum + product.Bonus()),
                        .price = product.Price,
                        .deliver = [&product] { Deliver(product); }};
    for (Net::BillingPack& pack : Goods().BillingPacks)
        if (pack.YbBillingMenu->ProductId == productId && pack.Enabled) {
            // Runs at each lookup, so for the check, for the new order and again before the
            // payment is counted.
            RequireUseFor(pack.Detail);
            return Ware{.name = pack.Name, .price = pack.YbBillingMenu->Price, .deliver = [&pack] { Deliver(pack); }};
        }
    return std::nullopt;
});

// The way to the shop glitters while there is a pack to be had.
template<class... Endpoints>
static void Advertise(StandIn& standIn) {
    (standIn.Also<Endpoints>([](const auto&, auto& response) { response.BillingPackOutlines = Goods().BillingPacks; }),
     ...);
}

static const StandIn::Scripts GOLD_SHOP_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(
        [] { SellAnew(Goods(), "goldshop", &Net::YbPaymentsListResponse::BillingPacks, &Net::BillingPack::PackId); });
    standIn.On<Net::YbPaymentsListApi>([](const auto&, auto& response) { response = Goods(); });
    Advertise<Net::AttractionTopApi, Net::StreetTopApi, Net::TreasureTopApi, Net::EventTopApi>(standIn);
});

}
