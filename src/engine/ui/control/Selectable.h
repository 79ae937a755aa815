#pragma once
#include "engine/ui/Graphic.h"
#include "engine/ui/Pointer.h"

namespace Engine {

// The base of what is pressed: shows whether it can be, and whether it is.
class Selectable : public UiBehaviour,
                   public IPointerDown,
                   public IPointerUp,
                   public IPointerEnter,
                   public IPointerExit {
public:
    MEMBER_ENUM(Transition, int, Nothing, Tint, Swap)

    bool isInteractable = true;
    Transition transition = Transition::Tint;
    Ref<Graphic> targetGraphic;  // none: that of its own object
    Color normalColor = WHITE;
    Color pressedColor{0.78f, 0.78f, 0.78f, 1};
    Color disabledColor{0.78f, 0.78f, 0.78f, 0.5f};
    Ref<Sprite> pressedSprite;
    Ref<Sprite> disabledSprite;

    // Also asks the canvas groups above.
    bool CanBeUsed() const;

    // By a finger that is still on it.
    bool IsPressed() const { return isPressed && isUnderFinger; }

    void OnPointerDown(Pointer& pointer) override;
    void OnPointerUp(Pointer& pointer) override;
    void OnPointerEnter(Pointer& pointer) override;
    void OnPointerExit(Pointer& pointer) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateFrame() override;

private:
    void Show(float seconds);

    bool isPressed = false;
    bool isUnderFinger = false;
    Color shownColor = WHITE;
    float fadeTime = 0;  // what is left of it

    REFLECT(Selectable, UiBehaviour, isInteractable, transition, Optional(targetGraphic), normalColor, pressedColor,
            disabledColor, Optional(pressedSprite), Optional(disabledSprite))
};

class Button : public Selectable, public IPointerClick {
public:
    Event<> onClick;

    // As a finger would.
    void Click() {
        if (IsEnabled() && CanBeUsed()) onClick();
    }
    void OnPointerClick(Pointer&) override { Click(); }
    REFLECT(Button, Selectable, Bindings(onClick))
};

}
