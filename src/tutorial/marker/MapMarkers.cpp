/*
 * Passes locks and click checks on to the icons, the gate and the scrolling of the map. Icons and
 * scrolling are looked up on the marker's object at each call, while the gate comes from a field.
 * Where the component isn't there, its part of the lock is skipped.
 */
#include "tutorial/marker/MapMarkers.h"
#include "model/stage/Stage.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/map/input/MapInput.h"
#include "outgame/map/stage/StageIcon.h"

namespace Orbwell {

// ---- Icons

Ref<MapTouchHandler> MapIconMarker::Icon() const { return Object().GetComponent<MapTouchHandler>(); }

void MapIconMarker::LockImpl() {
    if (Icon()) Icon()->SetLocked(true);
}

void MapIconMarker::UnLockImpl() {
    if (Icon()) Icon()->SetLocked(false);
}

bool MapIconMarker::CheckOnClick() {
    // Read before the reset, which clears it. A tap is thus told once: the next call gives false
    // until the icon is tapped again.
    const bool wasTapped = Icon() && Icon()->IsTapUp();
    ResetOnClick();
    return wasTapped;
}

void MapIconMarker::ResetOnClick() {
    if (Icon()) Icon()->ResetIsTapUp();
}

bool MapIconMarker::CheckEnable() const { return bool(Icon()); }

bool MapIconMarker::CheckClickable() const {
    // A locked icon isn't asked about its lock here; only its colliders and its object count.
    return Icon() && Object().IsActiveInHierarchy() && Icon()->IsCollidersEnabled();
}

int AttractionMarker::GetId() const { return Object().GetComponent<AttractionIcon>()->AttractionId(); }

bool StageIconMarker::CheckNonClearStageMarker() const {
    const auto icon = Object().GetComponent<StageIcon>();
    // An open stage with 0 stars passes, one with 1 star doesn't, nor does an icon that has no
    // stage yet.
    return icon->Stage() && !icon->Stage()->IsLock() && icon->ClearStarAmount() == 0;
}

// ---- The gate

bool EventTriggerMarker::CheckClickable() const {
    return eventTrigger && Object().IsActiveInHierarchy() && eventTrigger->IsEnabled();
}

void EventTriggerMarker::LockImpl() {
    if (eventTrigger) eventTrigger->SetEnabled(false);
    ColorChangeLockableMarker::LockImpl();
}

void EventTriggerMarker::UnLockImpl() {
    if (eventTrigger) eventTrigger->SetEnabled(true);
    ColorChangeLockableMarker::UnLockImpl();
}

// ---- Scrolling

void MapInputScrollLockMarker::SetCanScroll(bool can) {
    if (const auto input = Object().GetComponent<MapInput>()) input->SetCanScroll(can);
}

}
