/*
 * Lists the serialized fields of the timeline post, with the service token marked Secret.
 */
#include "model/social/KoloTimeline.h"

namespace Orbwell::Net {

SERIALIZER(ExternalServiceTimelineKoloTimelineRequest, Secret(ExternalServiceToken), TimelineType, TextParams,
           ImageData, ImageOid)
SERIALIZER(ExternalServiceTimelineKoloTimelineResponse)

}
