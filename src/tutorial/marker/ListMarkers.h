#pragma once
#include "ui/marker/ButtonMarker.h"

// Parts of screens that aren't plain buttons.
namespace Orbwell {

// A pomm in a list.
class CharaListButtonMarker : public ButtonMarker, public UniqueIdMarkerInterface {
public:
    int GetId() const override;

    REFLECT(CharaListButtonMarker, ButtonMarker)
};

// An instruction item beside the field.
class InGameInstructionItemMarker : public ButtonMarker, public UniqueIdMarkerInterface {
public:
    int GetId() const override;

    REFLECT(InGameInstructionItemMarker, ButtonMarker)
};

// Switches what its object can do by fingers: a list, pages or a slider.
class ScrollLockMarker : public LockableMarker {
    void LockImpl() override { SetUsable(false); }
    void UnLockImpl() override { SetUsable(true); }
    void SetUsable(bool usable);

    REFLECT(ScrollLockMarker, LockableMarker)
};

// Hides its object.
class SetActiveMarker : public LockableMarker {
    void LockImpl() override;
    void UnLockImpl() override { Object().SetActive(prevActive); }

    bool prevActive = true;

    REFLECT(SetActiveMarker, LockableMarker)
};

}
