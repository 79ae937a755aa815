#pragma once
#include "ui/marker/ColorChangeLockableMarker.h"

namespace Engine {
class Button;
}

namespace Orbwell {

// A button that tutorials lock, and whose clicks they wait for. Locking switches the button off and on again, so
// what its screen has to say goes into `isInteractable`.
class ButtonMarker : public ColorChangeLockableMarker, public CheckClickInterface {
public:
    Ref<Button> button;  // else that of its own object; it may also come later

    bool CheckOnClick() override { return std::exchange(isClick, false); }
    void ResetOnClick() override { isClick = false; }
    bool CheckEnable() const override { return bool(button); }
    bool CheckClickable() const override;

protected:
    void Initialize() override;
    void LockImpl() override;
    void UnLockImpl() override;

private:
    Routine WaitForButton();
    void Click() { isClick = true; }
    void SetUsable(bool usable);

    bool isClick = false;

    REFLECT(ButtonMarker, ColorChangeLockableMarker, Optional(button))
};

// One of whose graphics changes its color for good.
class ButtonColorChangeableMarker : public ButtonMarker {
public:
    void ChangeDefaultColor(Graphic& graphic);

    REFLECT(ButtonColorChangeableMarker, ButtonMarker)
};

}
