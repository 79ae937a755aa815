#pragma once
#include "core/Game.h"
#include "engine/flow/Answer.h"

namespace Orbwell {

class StreetSign;
class StreetSlotObject;
class StreetSlotRow;
class UI_TownBuildingInfoBase;
enum class TownWish;

// What the player does with what stands beside the road. A tap begins it, and each window leads to the next.
class StreetSlotWindows : public Behaviour {
protected:
    void OnWake() override;

private:
    template<class Kind>
    void Serve(StreetSlotRow& row);
    template<class Sign>
    void ServeSign(Routine (StreetSlotWindows::*show)(Ref<StreetSign>));
    void Begin(Routine newRoad);
    Ask<TownWish> Choice(UI_TownBuildingInfoBase& window, StreetSlotObject& object);

    template<class Kind>
    Routine ShowObject(Ref<StreetSlotObject> object);
    template<class Kind>
    Routine ShowStock(Ref<StreetSlotObject> plot);
    Routine Build(std::uint64_t recordId, Ref<StreetSlotObject> place);
    Routine ShowMove(Ref<StreetSlotRow> row);
    Routine ShowLogo(Ref<StreetSlotObject> object);

    Routine ShowExtension(Ref<StreetSign> sign);
    Routine ShowAttraction(Ref<StreetSign> sign);
    Routine ShowCollectionRoom(Ref<StreetSign> sign);
    Routine ShowStore(Ref<StreetSign> sign);

    RoutineHandle road;
    Ref<UI_TownBuildingInfoBase> info;  // the one that was opened last

    REFLECT(StreetSlotWindows, Behaviour)
};

}
