#pragma once
#include "assets/AssetBundleLoader.h"
#include "events/totalpoint/edition10010/parade/Event10010Vehicle.h"

namespace Orbwell {

// Lanes on which the floats of the night come towards the player without end. Whenever one starts over, it brings the
// next float of its kind; after each round the parade is another one.
class Event10010ParadeController_Complete : public Behaviour {
public:
    Routine LoadVehicles();
    std::vector<std::uint32_t> GetUsedSE() const;               // of all floats that will come
    void Begin(Ref<GameObject> newListener, float newFalloff);  // when all of that is there

private:
    Routine Roll(Ref<GameObject> node, Action<> onReset);
    void ShowNextVehicle(int lane);
    Routine ChangeVehicle(int lane, Net::VehicleState state);

    float limitPositionZ = 0.3f, resetPositionZ = 3.5f;  // where a run ends, and where it begins
    float moveSpeed = -0.1f;
    std::vector<Ref<GameObject>> vehicleRoot;     // the lanes, by the places of the floats in a parade
    std::vector<Ref<GameObject>> autoMoveObject;  // what else moves with them

    std::vector<BundleHolder> bundles;
    Ref<GameObject> listener;
    float soundFalloff = 0;
    Net::VehicleState currentVhehicleState = Net::VehicleState::NightFloat1;
    int shownOfState = 0;

    REFLECT(Event10010ParadeController_Complete, Behaviour, limitPositionZ, resetPositionZ, moveSpeed, vehicleRoot,
            autoMoveObject)
};

}
