/*
 * Ties the markers of the town to what they mark, by components looked up at each call.
 * WorldMarker drives them: it asks CheckEnable first, then compares IsReachable with what it
 * wants, and calls SetReachable only where they differ. Most taps are flags on the marked thing,
 * which CheckOnClick takes away as it reads them.
 */
#include "tutorial/marker/TownMarkers.h"
#include "engine/physics/Physics3D.h"
#include "town/minigame/TownCharaModelBubble.h"
#include "town/parade/ParadeBubble.h"
#include "town/pomm/TownPomm.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/pomm/TownPommParts.h"
#include "town/rooms/RoomDisplay.h"
#include "town/street/deco/StreetDeco.h"

namespace Orbwell {

// ---- Beside the road

Ref<StreetSlotObject> StreetBuildMarker::Slot() const { return Object().GetComponent<StreetSlotObject>(); }

// A decoration has nothing to touch before its model is there.
bool StreetBuildMarker::CheckEnable() const {
    const auto deco = Object().GetComponent<StreetDeco>();
    // Where there is no decoration, as with a house, the slot alone is enough.
    return deco ? deco->IsThere() : bool(Slot());
}

// The exchange leaves false behind, so one tap gives true once. ResetOnClick calls this too, and
// drops the answer.
bool StreetBuildMarker::CheckOnClick() { return Slot() && std::exchange(Slot()->isTapUp, false); }
bool StreetBuildMarker::IsReachable() const { return Slot()->IsColliderEnabled(); }
void StreetBuildMarker::SetReachable(bool reachable) { Slot()->SetColliderEnabled(reachable); }

// The id is the place, not the kind: the same decoration in another slot has another id.
int StreetDecoBaseMarker::GetId() const { return Slot()->position; }

// ---- Pomms

Ref<TownPomm> TownPommEmotionMarker::Pomm() const { return Object().FindComponentAbove<TownPomm>(); }
// Sought upwards, as the marker sits on a part of the pomm and not on his own object.
Ref<TownPommParts> TownPommEmotionMarker::Parts() const { return Object().FindComponentAbove<TownPommParts>(); }

bool TownPommEmotionMarker::CheckOnClick() { return Parts() && std::exchange(Parts()->isTapUp, false); }
bool TownPommEmotionMarker::IsReachable() const { return Parts()->IsReachable(); }
void TownPommEmotionMarker::SetReachable(bool reachable) { Parts()->SetReachable(reachable); }

Ref<TownCharaModelBubble> TownPommBubbleMarker::Bubble() const { return Object().GetComponent<TownCharaModelBubble>(); }
// There is no flag to take away: this stays true for as long as the bubble isn't whole, and
// ResetOnClick does nothing.
bool TownPommBubbleMarker::CheckOnClick() { return Bubble() && !Bubble()->IsWhole(); }

void TownPommBubbleMarker::SetReachable(bool reachable) {
    // IsReachable answers from this copy. It starts as true, so the first lock differs from it and
    // gets through to the collider.
    isReachable = reachable;
    Bubble()->SetEnableCollider(reachable);
}

// ---- Elsewhere

Ref<RoomDisplay> RoomDisplayMarker::Display() const { return Object().GetComponent<RoomDisplay>(); }
bool RoomDisplayMarker::CheckOnClick() { return Display() && std::exchange(Display()->isTapUp, false); }
// WorldMarker calls this only after CheckEnable has found the display, hence no test for null.
bool RoomDisplayMarker::IsReachable() const { return Display()->IsColliderEnabled(); }
void RoomDisplayMarker::SetReachable(bool reachable) { Display()->SetColliderEnabled(reachable); }

Ref<ParadeBubble> ParadeBubbleMarker::Bubble() const { return Object().GetComponent<ParadeBubble>(); }
bool ParadeBubbleMarker::CheckOnClick() { return Bubble() && std::exchange(Bubble()->isTapUp, false); }
// The reach is that of the collider on the marker's object, while the tap is kept by the bubble.
bool ParadeBubbleMarker::IsReachable() const { return Object().GetComponent<Collider3D>()->IsEnabled(); }
void ParadeBubbleMarker::SetReachable(bool reachable) { Object().GetComponent<Collider3D>()->SetEnabled(reachable); }

}
