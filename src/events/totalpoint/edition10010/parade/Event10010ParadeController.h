#pragma once
#include "events/totalpoint/edition10010/parade/Event10010Vehicle.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// The floats of a parade, each at its place, and what moves all of them.
class Event10010ParadeController : public Behaviour {
public:
    Routine Setup(Net::VehicleState state);  // ends when all are there, or can't be had
    Ref<GameObject> VehicleRoot() const { return vehicleRoot; }

protected:
    struct VehicleLocator {
        Ref<GameObject> transform;
        Event10010Vehicle::VehicleCategory vehicleCategory{};
        FIELDS(transform, vehicleCategory)
    };

    Ref<Animator> moveAnimator;
    Ref<GameObject> vehicleRoot;
    std::vector<VehicleLocator> vehicleLocators;
    std::vector<Ref<Event10010Vehicle>> vehicles;

private:
    Routine CreateVehicle(VehicleLocator locator, Net::VehicleState state);

    REFLECT(Event10010ParadeController, Behaviour, moveAnimator, vehicleRoot, vehicleLocators)
};

// From stop to stop. They are evenly spread over the way.
class Event10010ParadeController_March : public Event10010ParadeController {
public:
    void Locate(int progress) const;
    Routine Move(int progress);
    bool IsAtItsEnd() const;

    void PutCurrentMyChara(int progress) const { Put(myCharaRoot, progress); }
    void PutPrevMyChara(int progress) const { Put(prevMyCharaRoot, progress); }

private:
    void Put(const Ref<GameObject>& root, int progress) const;

    std::vector<Ref<GameObject>> myCharaLocators;  // by the stops
    Ref<GameObject> myCharaRoot, prevMyCharaRoot;

    REFLECT(Event10010ParadeController_March, Event10010ParadeController, myCharaLocators, myCharaRoot, prevMyCharaRoot)
};

// Past the player, in one go. Motions are the states of all who take part.
class Event10010ParadeController_Parade : public Event10010ParadeController {
public:
    float MoveDuration = 10;

    void PlayAllAnimation(const std::string& state) const;
    void Move() const { PlayAllAnimation("ParadeMove"); }
    void ForceCompleteMove() const { PlayAllAnimation("PostShoot"); }
    Routine Zoom();

    Routine PutCharasOnMainVehicle(std::vector<int> charaIds);
    std::vector<Ref<GameObject>> FindAllVehicleLocators() const;

private:
    float zoomAnimationDuration = 1;
    std::vector<Ref<GameObject>> dancers;  // the places of those who dance beside it

    REFLECT(Event10010ParadeController_Parade, Event10010ParadeController, MoveDuration, zoomAnimationDuration, dancers)
};

}
