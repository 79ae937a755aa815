#include "model/banner/MiniBanner.h"
#include "model/banner/PortalTop.h"
#include "standin/StandIn.h"

// Portals that lead to each other: content/server/api/portal/1.json and so on.
namespace Orbwell {

static void ShowPortal(const Net::PortalTopRequest& request, Net::PortalTopResponse& response) {
    StandIn::I().ReadFile(fmt::format("/api/portal/{}", request.PortalId), response);
    if (!response.Portal) throw StandIn::Refusal{.message = "这个页面已经关闭了"};
}

static const StandIn::Scripts PORTAL_SCRIPTS([](StandIn& standIn) { standIn.On<Net::PortalTopApi>(&ShowPortal); });

}
