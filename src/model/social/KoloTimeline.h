/*
 * Declares the call that posts a text and an image to the player's timeline at Kolo.
 */
#pragma once
#include "model/player/ShareParam.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct ExternalServiceTimelineKoloTimelineRequest : Model<ExternalServiceTimelineKoloTimelineRequest> {
    // The serializer wraps this in Secret; keep that when the field list changes.
    std::optional<std::string> ExternalServiceToken;
    KoloTimelineType TimelineType{};
    List<std::string> TextParams;
    // Both image fields are optional, and the type itself does not demand that either one is set.
    std::optional<std::string> ImageData;
    std::optional<std::string> ImageOid;
};

struct ExternalServiceTimelineKoloTimelineResponse : Model<ExternalServiceTimelineKoloTimelineResponse> {};

// Posts on the player's timeline at the messaging service.
ENDPOINT(ExternalServiceTimelineKoloTimelineApi, ExternalServiceTimelineKoloTimelineRequest,
         ExternalServiceTimelineKoloTimelineResponse, Post, "/api/external-service-timeline/kolo-timeline", authorize)

}
