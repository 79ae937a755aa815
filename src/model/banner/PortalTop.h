#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct Portal;

struct PortalTopRequest : Model<PortalTopRequest> {
    int PortalId = 0;
};

struct PortalTopResponse : Model<PortalTopResponse> {
    Shared<Net::Portal> Portal;
    DateTime StartAt;  // of what the portal is about: it counts the days until then
};

ENDPOINT(PortalTopApi, PortalTopRequest, PortalTopResponse, Get, "/api/portal/top", authorize)

}
