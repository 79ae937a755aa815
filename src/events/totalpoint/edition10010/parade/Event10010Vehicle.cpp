/*
 * Finds the model of a parade float, loads it, seats characters on it and hands animation states
 * to its parts. Load asks the event's own data for the model's name and passes an empty one where
 * there is no top, data or entry.
 */
#include "events/totalpoint/edition10010/parade/Event10010Vehicle.h"
#include "core/util/Collections.h"
#include "events/framework/kit/PommPlace.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"

namespace Orbwell {

std::string EventTotalPoint10010SecOutGameData::GetVehicleAssetName(Net::VehicleState state,
                                                                    Event10010Vehicle::VehicleCategory category) const {
    if (!HasIndex(vihicleData, int(state))) return "";
    // A base name "Swan" with Sub_a becomes "swan_sub_a", since the joined name is lowered as a
    // whole.
    return ToLower(fmt::format("{}_{}", vihicleData[std::size_t(state)].vehicleAssetBaseNames, NameOf(category)));
}

Ask<Ref<Event10010Vehicle>> Event10010Vehicle::Load(GameObject& place, Net::VehicleState state,
                                                    VehicleCategory category) {
    const auto top = EventTopManagerBase::I();
    const auto data = top ? top->EventTopResource<EventTotalPoint10010SecOutGameData>() : nullptr;
    return EventUtilityBase::LoadModel<Event10010Vehicle>(place,
                                                          data ? data->GetVehicleAssetName(state, category) : "");
}

Routine Event10010Vehicle::PutCharas(std::vector<int> charaIds) {
    // Seats left over are switched off: with two characters and four seats, those at 2 and 3.
    for (std::size_t i = charaIds.size(); i < charaLocators.size(); ++i) charaLocators[i]->SetActive(false);
    std::vector<RoutineHandle> comings;
    for (std::size_t i = 0; i < std::min(charaIds.size(), charaLocators.size()); ++i)
        comings.push_back(StartRoutine(PutPomm(charaLocators[i], charaIds[i])));
    // All are started before the first is awaited, so they come side by side and this ends with
    // the slowest.
    for (const RoutineHandle& coming : comings) co_await coming;
}

void Event10010Vehicle::PlayAnimators(const std::string& state) const {
    for (const auto& object : Object().FindComponents<EventAnimatorGameObject>()) object->PlayAnimation(state);
}

}
