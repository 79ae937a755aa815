/*
 * Loads the vehicles of a parade and moves them in one of two ways. The march treats a single
 * animation as the way and its normalized time as the position, frozen at a stop and run only
 * between stops. The other kind plays one state name on the mover, the vehicles and the dancers
 * together. Setup has to end first, since vehicles is filled only as the loads finish.
 */
#include "events/totalpoint/edition10010/parade/Event10010ParadeController.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "events/framework/kit/PommPlace.h"

namespace Orbwell {

constexpr int LAST_MARCH_STOP = 5;
constexpr const char* MARCH_STATE = "Move";
constexpr float MARCH_NEARLY_OVER = 0.9f;

Routine Event10010ParadeController::Setup(Net::VehicleState state) {
    std::vector<RoutineHandle> loads;
    // All loads start before the first is awaited, so they overlap. The vehicles therefore stand
    // in the order of arrival, not of their locators.
    for (const VehicleLocator& locator : vehicleLocators) loads.push_back(StartRoutine(CreateVehicle(locator, state)));
    for (const RoutineHandle& load : loads) co_await load;
}

Routine Event10010ParadeController::CreateVehicle(VehicleLocator locator, Net::VehicleState state) {
    const auto vehicle = co_await Event10010Vehicle::Load(*locator.transform, state, locator.vehicleCategory);
    if (!vehicle.value) co_return;
    vehicles.push_back(vehicle.value);
    co_await vehicle.value->PutDefaultCharas();
}

// ---- From stop to stop

void Event10010ParadeController_March::Locate(int progress) const {
    // Stop 2 of 5 is normalized time 0.4. Speed 0 holds the animation there until Move sets it
    // running.
    moveAnimator->Play(MARCH_STATE, 0, float(progress) / LAST_MARCH_STOP);
    moveAnimator->speed = 0;
}

Routine Event10010ParadeController_March::Move(int progress) {
    const AnimatorState now = moveAnimator->CurrentState();
    moveAnimator->speed = 1;
    // Waits for just the part of the clip still ahead: from 0.2 to stop 2 at 0.4 in a clip of 10
    // seconds, that is 2 seconds. Locate then removes what the frame timing added or left out.
    co_await Seconds((float(progress) / LAST_MARCH_STOP - now.normalizedTime) * now.length);
    Locate(progress);
}

bool Event10010ParadeController_March::IsAtItsEnd() const {
    return moveAnimator->CurrentState().normalizedTime >= MARCH_NEARLY_OVER;
}

// The progress must have a locator, else at() throws.
void Event10010ParadeController_March::Put(const Ref<GameObject>& root, int progress) const {
    root->SetParent(*myCharaLocators.at(std::size_t(progress)), Keep::LocalValues);
    Initialize(root->Transform());
}

// ---- In one go

void Event10010ParadeController_Parade::PlayAllAnimation(const std::string& state) const {
    moveAnimator->Play(state);
    for (const auto& vehicle : vehicles) vehicle->PlayAnimators(state);
    for (const auto& place : dancers)
        if (const auto dancer = PommAt(place)) dancer->PlayAnimation(state);
}

Routine Event10010ParadeController_Parade::Zoom() {
    PlayAllAnimation("Zoom");
    co_await Seconds(zoomAnimationDuration);
}

Routine Event10010ParadeController_Parade::PutCharasOnMainVehicle(std::vector<int> charaIds) {
    const auto main =
        std::ranges::find(vehicles, Event10010Vehicle::VehicleCategory::Main, &Event10010Vehicle::Category);
    // Without a main vehicle, such as one that couldn't be loaded, nothing happens.
    if (main != vehicles.end()) co_await (*main)->PutCharas(std::move(charaIds));
}

std::vector<Ref<GameObject>> Event10010ParadeController_Parade::FindAllVehicleLocators() const {
    std::vector<Ref<GameObject>> places;
    for (const VehicleLocator& locator : vehicleLocators) places.push_back(locator.transform);
    return places;
}

}
