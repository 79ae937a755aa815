#pragma once
#include "core/Game.h"

namespace Orbwell {

class StreetSlotObject;
class StreetSlotRow;

// What the player does with what stands beside the road. A tap begins it, and each window leads to the next.
class StreetSlotWindows : public Behaviour {
protected:
    void OnWake() override;

private:
    template<class Kind>
    void Serve(StreetSlotRow& row);
    void Begin(Routine road);

    template<class Kind>
    Routine ShowObject(Ref<StreetSlotObject> object);
    template<class Kind>
    Routine ShowStock(Ref<StreetSlotObject> plot);
    Routine ShowMove(Ref<StreetSlotRow> row);
    Routine ShowLogo(Ref<StreetSlotObject> object);

    RoutineHandle road;

    REFLECT(StreetSlotWindows, Behaviour)
};

}
