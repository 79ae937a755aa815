#include "model/event/EventTop.h"
#include "model/map/AttractionTop.h"
#include "model/shop/BillingPack.h"
#include "model/shop/YbPayments.h"
#include "model/town/StreetTop.h"
#include "model/treasure/TreasureTop.h"
#include "standin/StandIn.h"

// Every screen with a key to the gold shop hears which packs are sold there.
namespace Orbwell {

template<class... Endpoints>
static void TellPacksIn(StandIn& standIn) {
    const auto tell = [](const auto&, auto& response) {
        response.BillingPackOutlines = StandIn::I().Kept<Net::YbPaymentsListResponse>("goldshop").BillingPacks;
    };
    (standIn.Also<Endpoints>(tell), ...);
}

static const StandIn::Scripts PACK_NEWS(
    &TellPacksIn<Net::AttractionTopApi, Net::StreetTopApi, Net::TreasureTopApi, Net::EventTopApi>);

}
