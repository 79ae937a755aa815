#pragma once
#include "core/Game.h"

namespace Orbwell {

// Who may be in a scenery of the tower: the player's pomm, those who are in the cages or were freed, and the villains.
ENUM(Event10009PommModelType, int, MYPOMM, JAILED_1, JAILED_2, JAILED_3, RESCUED_1, RESCUED_2, RESCUED_3, BOSS,
     ROOF_BOSS_FIRST, ROOF_BOSS_SECOND, ROOF_BOSS_THIRD)

using TowerCast = std::map<Event10009PommModelType, int>;  // with the pomms who play them

class EventTop10009PommModelReplacer : public Behaviour {
public:
    Routine ReplaceAsync(TowerCast cast);  // whoever isn't named isn't there
    Routine ReplaceAsync(Event10009PommModelType who, int charaId);
    Ref<Transform> PlaceOf(Event10009PommModelType who) const;

private:
    struct Slot {
        Event10009PommModelType who{};
        Ref<GameObject> place;  // like an "event_pomm"
        Ref<GameObject> cell;   // comes and goes with him
        FIELDS(who, place, Optional(cell))
    };
    std::vector<Slot> slots;

    REFLECT(EventTop10009PommModelReplacer, Behaviour, slots)
};

}
