#pragma once
#include "core/Game.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

ENUM(ButtonTapSound, int, None, Open, Close)

// A button with a sound, which an impatient finger can't click twice.
class ButtonExtension : public Button {
public:
    void SetInteractable(bool enable);
    void ResetPress() { isPress = false; }

    void SetClickAction(Action<> call, bool isRemoveAllListener = true);
    void RemoveClickAction() { onClick.RemoveAll(); }

    void OnPointerDown(Pointer& pointer) override;
    void OnPointerExit(Pointer& pointer) override;
    void OnPointerUp(Pointer& pointer) override;
    void OnPointerClick(Pointer& pointer) override;

protected:
    void OnFrame() override;

private:
    void PlayTapSound() const;

    ButtonTapSound tapSound = ButtonTapSound::None;
    float clickableInterval = 0.5f;  // in seconds
    float clickIntervalTime = 0;     // what is left of it
    bool isPress = false;

    REFLECT(ButtonExtension, Button, tapSound, clickableInterval)
};

}
