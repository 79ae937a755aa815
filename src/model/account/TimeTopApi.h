/*
 * Asks for the server's time with an empty request, which needs no authorize.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct TimeTopRequest : Model<TimeTopRequest> {};

struct TimeTopResponse : Model<TimeTopResponse> {
    DateTime Time;
};

// What the server's clock says.
ENDPOINT(TimeTopApi, TimeTopRequest, TimeTopResponse, Get, "/api/time/top")

}
