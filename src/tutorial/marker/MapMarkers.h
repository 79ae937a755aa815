#pragma once
#include "ui/marker/ColorChangeLockableMarker.h"

// What stands in the world of the map. Each marker is on the object of what it marks.
namespace Orbwell {

class EventGate;
class MapTouchHandler;

// Takes an icon out of the finger's reach.
class MapIconMarker : public LockableMarker, public CheckClickInterface {
public:
    bool CheckOnClick() override;
    void ResetOnClick() override;
    bool CheckEnable() const override;
    bool CheckClickable() const override;

private:
    void LockImpl() override;
    void UnLockImpl() override;
    Ref<MapTouchHandler> Icon() const;

    REFLECT(MapIconMarker, LockableMarker)
};

class AttractionMarker : public MapIconMarker, public UniqueIdMarkerInterface {
public:
    int GetId() const override;

    REFLECT(AttractionMarker, MapIconMarker)
};

class StageIconMarker : public MapIconMarker {
public:
    bool CheckNonClearStageMarker() const;  // the stage is open, and not yet won

    REFLECT(StageIconMarker, MapIconMarker)
};

// The gate of the events.
class EventTriggerMarker : public ColorChangeLockableMarker, public CheckClickInterface {
public:
    void Click() { isClick = true; }

    bool CheckOnClick() override { return std::exchange(isClick, false); }
    void ResetOnClick() override { isClick = false; }
    bool CheckEnable() const override { return bool(eventTrigger); }
    bool CheckClickable() const override;

private:
    void LockImpl() override;
    void UnLockImpl() override;

    Ref<EventGate> eventTrigger;
    bool isClick = false;

    REFLECT(EventTriggerMarker, ColorChangeLockableMarker, eventTrigger)
};

// Keeps a location from being scrolled.
class MapInputScrollLockMarker : public LockableMarker {
    void LockImpl() override { SetCanScroll(false); }
    void UnLockImpl() override { SetCanScroll(true); }
    void SetCanScroll(bool can);

    REFLECT(MapInputScrollLockMarker, LockableMarker)
};

}
