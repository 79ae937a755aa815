#include "standin/shop/TimePacks.h"
#include "engine/device/Preferences.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/map/AttractionTop.h"
#include "model/player/Item.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/shop/Orders.h"
#include "standin/world/Kept.h"
#include "standin/world/Offers.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

// Packs that are sold for a short time, each once; a week later they come again. They start as
// content/server/records/timepacks.json.
namespace Orbwell {

constexpr int FIRST_STAGE_WITH_PACKS = 11003;
static const Term PACKS_TERM{.name = "timepacks", .days = 7};

struct TimePacks : Net::Model<TimePacks> {
    static TimePacks& I();
    Net::List<Net::YbTimePack> Offered;
};
SERIALIZER(TimePacks, Offered)

TimePacks& TimePacks::I() { return Orbwell::Offered<TimePacks>("timepacks"); }

// Their hours count from when the player is there.
static void RenewTimePacks() {
    if (PACKS_TERM.Passed()) BeginAnew(TimePacks::I(), "timepacks");
}

void SkipTimePacks() {
    std::string shown;
    for (const Net::YbTimePack& pack : TimePacks::I().Offered) shown += ";" + pack.ProductId;
    Preferences::I().SetString("timePickKey", shown);  // as the game keeps it
}

static void Deliver(const std::string& productId) {
    TimePacks::I().Offered.RemoveIf([&](const Net::YbTimePack& pack) {
        if (pack.ProductId != productId) return false;
        ThePlayer().Give(pack.RewardItems);
        return true;
    });
}

static bool IsOver(const Net::YbTimePack& pack) { return pack.EntAt <= DateTime::Now(); }

static const Orders::Seller TIME_PACK_SELLER([](const std::string& productId) -> std::optional<Ware> {
    for (const Net::YbTimePack& pack : TimePacks::I().Offered)
        if (pack.ProductId == productId && !IsOver(pack))
            return Ware{.name = "限时礼包", .price = pack.Price, .deliver = [productId] { Deliver(productId); }};
    return std::nullopt;
});

// Whoever has only begun wants to play. One that has ended meanwhile would open by itself, with nothing in it.
static void Offer(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    if (ThePlayer().MaxStageId < FIRST_STAGE_WITH_PACKS) return;
    for (Net::YbTimePack pack : TimePacks::I().Offered) {
        if (IsOver(pack)) continue;
        pack.EntAt = std::min(pack.EntAt, PACKS_TERM.EndAt());
        response.YbTimePacks.Add(pack);
    }
}

static const StandIn::Scripts TIME_PACK_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&RenewTimePacks);
    standIn.Also<Net::AttractionTopApi>(&Offer);
});

}
