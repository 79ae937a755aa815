#include "model/inbox/MiniBanner.h"
#include "model/map/AttractionTop.h"
#include "model/town/StreetTop.h"
#include "model/treasure/TreasureTop.h"
#include "standin/StandIn.h"

// What the footer wears comes anew with every top, and is the same in all of them: the map's file has it.
namespace Orbwell {

template<class Response>
static void ListPickups(Response& response) {
    Net::AttractionTopResponse map;
    StandIn::I().ReadFile(Net::AttractionTopApi().Path, map);
    response.PickupFooters = map.PickupFooters;
}

static const StandIn::Scripts PICKUP_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::StreetTopApi>([](const auto&, auto& response) { ListPickups(response); });
    standIn.Also<Net::TreasureTopApi>([](const auto&, auto& response) { ListPickups(response); });
});

}
