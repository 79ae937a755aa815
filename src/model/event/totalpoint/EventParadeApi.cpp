/*
 * Names the fields of the parade's request and answer, and turns the float's name into its enum
 * value or throws.
 */
#include "model/event/totalpoint/EventParadeApi.h"

namespace Orbwell::Net {

SERIALIZER(EventParadeRequest, EventId)
SERIALIZER(EventParadeResponse, CanSkip, BgAssetName, VehicleType, BgmId, UserUpdateResource, Rewards, SceneInfo, Badge)

Net::VehicleState EventParadeResponse::VehicleState() const {
    if (const auto state = Engine::ValueOf<Net::VehicleState>(VehicleType)) return *state;
    throw std::invalid_argument("no float is called " + VehicleType);
}

}
