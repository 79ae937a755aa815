#pragma once
#include "net/Api.h"

// What an event does at the server without an endpoint of its own. Only the event knows what numbers and texts mean.
namespace Orbwell::Net {

struct Badge;

struct EventInvokeRequest : Model<EventInvokeRequest> {
    int EventId = 0;
    List<int> IntParams;
    List<std::string> StringParams;
};

struct EventInvokeResponse : Model<EventInvokeResponse> {
    Shared<Net::Badge> Badge;
    List<int> IntParams;
    List<std::string> StringParams;
};

ENDPOINT(EventInvokeApi, EventInvokeRequest, EventInvokeResponse, Post, "/api/event/invoke", authorize)

}
