/*
 * Puts the pomms of a cast into their places in a tower scenery, after showing the slots that are
 * named and hiding the others.
 */
#include "events/totalpoint/edition10009/EventTop10009PommModelReplacer.h"
#include "core/util/SceneObjects.h"
#include "events/framework/kit/PommPlace.h"

namespace Orbwell {

Routine EventTop10009PommModelReplacer::ReplaceAsync(TowerCast cast) {
    // Where there is a cell it is switched in place of the pomm's own object.
    for (const Slot& slot : slots) SetActiveCheck(slot.cell ? slot.cell : slot.place, cast.contains(slot.who));
    for (const auto& [who, charaId] : cast) co_await ReplaceAsync(who, charaId);
}

Routine EventTop10009PommModelReplacer::ReplaceAsync(Event10009PommModelType who, int charaId) {
    for (const Slot& slot : slots)
        if (slot.who == who) co_await PutPomm(slot.place, charaId);
}

// Null if the scenery has no slot for him.
Ref<Transform> EventTop10009PommModelReplacer::PlaceOf(Event10009PommModelType who) const {
    const auto slot = std::ranges::find(slots, who, &Slot::who);
    return slot == slots.end() ? nullptr : Ref<Transform>((slot->cell ? slot->cell : slot->place)->Transform());
}

}
