#include "model/treasure/TreasureTop.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

namespace Orbwell {

static const StandIn::Scripts SHELF_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::TreasureTopApi>([](const Net::TreasureTopRequest&, Net::TreasureTopResponse& response) {
        response.UserTreasureTickets = ThePlayer().UserTreasureTickets;
    });
});

}
