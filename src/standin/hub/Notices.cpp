#include "model/banner/MiniBanner.h"
#include "model/map/AttractionTop.h"
#include "model/town/CollectionRoom.h"
#include "model/town/StreetTop.h"
#include "model/treasure/TreasureTop.h"
#include "standin/StandIn.h"
#include "standin/hub/ParkNews.h"

// What the hub tells over the map, it tells elsewhere too: whoever answers for another place has to say it again.
namespace Orbwell {

static Net::List<Net::PickupFooter> Pickups() {
    Net::AttractionTopResponse map;
    StandIn::I().ReadFile("/api/attraction/top", map);
    return map.PickupFooters;
}

static const StandIn::Scripts NOTICES_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::StreetTopApi>([](const auto&, Net::StreetTopResponse& response) {
        response.MiniBanner = ParkNews::OverTheMap().MiniBannerRight;
        response.PickupFooters = Pickups();
    });
    standIn.Also<Net::CollectionRoomTopApi>([](const auto&, Net::CollectionRoomTopResponse& response) {
        response.MiniBanner = ParkNews::OverTheMap().MiniBannerRight;
    });
    standIn.Also<Net::TreasureTopApi>(
        [](const auto&, Net::TreasureTopResponse& response) { response.PickupFooters = Pickups(); });
});

}
