#pragma once
#include "core/Game.h"
#include "engine/flow/Guard.h"
#include "town/street/StreetView.h"

namespace Orbwell {

struct SceneParam;

// How the street comes to a parade: the sign and the header's points lead to its windows, and those to the server. The
// same ones hold it, whoever has asked.
class ParadeOffer : public Behaviour {
public:
    void Open();               // the windows
    void Hold(bool isReady);   // by the header: at once, if nothing would be lost; else the windows
    static bool HasCaution();  // some of what a parade brings would be lost

protected:
    void OnWake() override;

private:
    void Begin(Routine newRoad);
    template<class Window>
    Routine Offer(StreetView around);
    Routine OfferBoth();
    Routine HoldNormal();
    Routine HoldSpecial();
    Routine Leave(Shared<SceneParam> param);
    void Stay();

    RoutineHandle road;
    Guard taken, nameless, hushed;  // the view, the partner's name and the sounds, until the street goes

    REFLECT(ParadeOffer, Behaviour)
};

}
