/*
 * Runs an endless parade on lanes that start over again and again. LoadVehicles collects the
 * bundles, GetUsedSE reads the sounds from them, and Begin sets the lanes rolling. Each start of a
 * run asks for the next vehicle of that lane, and after every FLOATS_OF_A_PARADE requests, counted
 * over all lanes, the state moves on.
 */
#include "events/totalpoint/edition10010/parade/Event10010ParadeController_Complete.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/kit/SoundsOf.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"

namespace Orbwell {

using Net::VehicleState;
using VehicleCategory = Event10010Vehicle::VehicleCategory;

constexpr int FLOATS_OF_A_PARADE = 3;

Routine Event10010ParadeController_Complete::LoadVehicles() {
    const auto data = EventTopManagerBase::I()->EventTopResource<EventTotalPoint10010SecOutGameData>();
    std::vector<Ask<BundleHolder>> loads;
    for (int state = int(VehicleState::NightFloat1); data && state <= int(VehicleState::NightFloat5); ++state)
        for (int category = 0; category < FLOATS_OF_A_PARADE; ++category) {
            const std::string name = data->GetVehicleAssetName(VehicleState(state), VehicleCategory(category));
            loads.push_back(AssetBundleLoader::I()->LoadSync(name, {.isOptional = true}));
        }
    // Awaited only after all have been requested. Assets are optional, so those without a bundle
    // are left out.
    for (Ask<BundleHolder>& load : loads)
        if (const auto bundle = (co_await load).value) bundles.push_back(bundle);
}

// Gives nothing before LoadVehicles has ended, as it looks only into the bundles kept there.
// Inactive objects count too, since they may sound later.
std::vector<std::uint32_t> Event10010ParadeController_Complete::GetUsedSE() const {
    std::vector<Ref<EventAnimatorGameObject>> objects;
    for (const BundleHolder& bundle : bundles)
        if (const auto vehicle = bundle->LoadAsset<GameObject>(bundle->MainAssetName()))
            std::ranges::copy(vehicle->FindComponents<EventAnimatorGameObject>(Inactive::Include),
                              std::back_inserter(objects));
    return SoundsOf(objects);
}

void Event10010ParadeController_Complete::Begin(Ref<GameObject> newListener, float newFalloff) {
    // Set before the lanes start, because ChangeVehicle hands both values to the new vehicle's
    // objects.
    listener = newListener;
    soundFalloff = newFalloff;
    for (int lane = 0; lane < int(vehicleRoot.size()); ++lane)
        StartRoutine(Roll(vehicleRoot[std::size_t(lane)], {this, [this, lane] { ShowNextVehicle(lane); }}));
    for (const auto& node : autoMoveObject) StartRoutine(Roll(node, {}));
}

Routine Event10010ParadeController_Complete::Roll(Ref<GameObject> node, Action<> onReset) {
    while (node) {
        // Also runs before the first move, so each lane gets a vehicle right away.
        onReset();
        const Vec3 from = node->Transform().LocalPosition();
        // The time follows from the distance, so a node that begins partway keeps the same speed:
        // from 3.5 to 0.3 at -0.1 takes 32 seconds, from 1.3 only 10. The speed needs the sign of
        // the direction, or the time would be negative.
        co_await LocalMoveTo(node->Transform(), {from.x, from.y, limitPositionZ}, (limitPositionZ - from.z) / moveSpeed)
            .SetEase(Ease::Linear);
        if (node) node->Transform().SetLocalPosition({from.x, from.y, resetPositionZ});
    }
}

void Event10010ParadeController_Complete::ShowNextVehicle(int lane) {
    StartRoutine(ChangeVehicle(lane, currentVhehicleState));
    // Requests 1 to 3 show NightFloat1, 4 to 6 NightFloat2, and after NightFloat5 it begins again.
    if (++shownOfState < FLOATS_OF_A_PARADE) return;
    shownOfState = 0;
    const bool wasLast = currentVhehicleState == VehicleState::NightFloat5;
    currentVhehicleState = wasLast ? VehicleState::NightFloat1 : VehicleState(int(currentVhehicleState) + 1);
}

// The old one stays where there is no other.
Routine Event10010ParadeController_Complete::ChangeVehicle(int lane, VehicleState state) {
    const Ref<GameObject> place = vehicleRoot[std::size_t(lane)];
    // Listed before the load, so that the new vehicle isn't among those destroyed below.
    auto old = place->Children();
    const auto vehicle = (co_await Event10010Vehicle::Load(*place, state, VehicleCategory(lane))).value;
    if (!vehicle) co_return;
    Utility::DestroySceneObjects(old);
    co_await vehicle->PutDefaultCharas();
    for (const auto& object : vehicle->Object().FindComponents<EventAnimatorGameObject>()) {
        object->SetSoundDistanceRefer(listener, soundFalloff);
        object->PlayAnimation();
    }
}

}
