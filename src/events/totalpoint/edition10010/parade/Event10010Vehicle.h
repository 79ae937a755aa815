#pragma once
#include "events/framework/data/TotalPointEventData.h"
#include "model/event/totalpoint/EventParadeApi.h"

namespace Orbwell {

// A float, and who rides on it.
class Event10010Vehicle : public Behaviour {
public:
    MEMBER_ENUM(VehicleCategory, int, Main, Sub_a, Sub_b)  // its place in the parade

    // Null where the event has none. Its bundle is named by the float and its place.
    static Ask<Ref<Event10010Vehicle>> Load(GameObject& place, Net::VehicleState state, VehicleCategory category);
    VehicleCategory Category() const { return category; }

    Routine PutCharas(std::vector<int> charaIds);  // as many as there are places for
    Routine PutDefaultCharas() { return PutCharas(defaultRidingCharaIds); }
    void PlayAnimators(const std::string& state) const;

private:
    VehicleCategory category{};
    std::vector<Ref<GameObject>> charaLocators;
    std::vector<int> defaultRidingCharaIds;

    REFLECT(Event10010Vehicle, Behaviour, category, charaLocators, defaultRidingCharaIds)
};

class EventTotalPoint10010SecOutGameData : public EventTotalPointSecOutGameData {
public:
    // Empty for a float that it doesn't name.
    std::string GetVehicleAssetName(Net::VehicleState state, Event10010Vehicle::VehicleCategory category) const;

private:
    struct VehicleData {
        std::string vehicleAssetBaseNames;
        FIELDS(vehicleAssetBaseNames)
    };
    std::vector<VehicleData> vihicleData;  // by the values of the floats

    REFLECT(EventTotalPoint10010SecOutGameData, EventTotalPointSecOutGameData, vihicleData)
};

}
