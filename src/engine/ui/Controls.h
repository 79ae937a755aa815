#pragma once
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"

namespace Engine {

// The base of what is pressed: shows whether it can be, and whether it is.
class Selectable : public UiBehaviour, public IPointerDown, public IPointerUp {
public:
    MEMBER_ENUM(Transition, int, Nothing, Tint, Swap)

    bool isInteractable = true;
    Transition transition = Transition::Tint;
    Ref<Graphic> targetGraphic;
    Color normalColor = WHITE;
    Color pressedColor{0.78f, 0.78f, 0.78f, 1};
    Color disabledColor{0.78f, 0.78f, 0.78f, 0.5f};
    Ref<Sprite> pressedSprite;
    Ref<Sprite> disabledSprite;

    // Also asks the canvas groups above.
    bool CanBeUsed() const;
    bool IsPressed() const { return isPressed; }

    void OnPointerDown(Pointer& pointer) override;
    void OnPointerUp(Pointer& pointer) override;

protected:
    void OnFrame() override;
    void OnDisable() override;

private:
    bool isPressed = false;

    REFLECT(Selectable, UiBehaviour, isInteractable, transition, Optional(targetGraphic), normalColor, pressedColor,
            disabledColor, Optional(pressedSprite), Optional(disabledSprite))
};

class Button : public Selectable, public IPointerClick {
public:
    Event<> onClick;

    // As a finger would.
    void Click() {
        if (CanBeUsed()) onClick();
    }
    void OnPointerClick(Pointer&) override { Click(); }
    REFLECT(Button, Selectable, Bindings(onClick))
};

class Toggle;

// Of its toggles at most one is on.
class ToggleGroup : public Behaviour {
public:
    bool allowsNone = false;
    std::vector<Ref<Toggle>> toggles;
    Ref<Toggle> Active() const;
    REFLECT(ToggleGroup, Behaviour, allowsNone)
};

class Toggle : public Selectable, public IPointerClick {
public:
    Event<bool> onValueChanged;  // at once, and only on a change
    Ref<Graphic> checkmark;
    Ref<ToggleGroup> group;

    bool IsOn() const { return isOn; }
    void SetIsOn(bool on);

    void OnPointerClick(Pointer& pointer) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    bool isOn = false;

    REFLECT(Toggle, Selectable, Bindings(onValueChanged), Optional(checkmark), Optional(group), isOn)
};

class Slider : public Selectable, public IPointerDrag {
public:
    MEMBER_ENUM(Direction, int, LeftToRight, RightToLeft, BottomToTop, TopToBottom)

    Event<float> onValueChanged;  // at once, and only on a change
    Ref<RectTransform> fill;
    Ref<RectTransform> handle;
    Direction direction = Direction::LeftToRight;
    float minValue = 0;
    float maxValue = 1;
    bool isWhole = false;

    float Value() const { return value; }
    void SetValue(float value);

    void OnPointerDown(Pointer& pointer) override;
    void OnBeginDrag(Pointer&) override {}
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer&) override {}

protected:
    void OnFrame() override;

private:
    float value = 0;

    REFLECT(Slider, Selectable, Bindings(onValueChanged), Optional(fill), Optional(handle), direction, minValue,
            maxValue, isWhole, value)
};

// The handle's size and place show the visible part of something.
class Scrollbar : public Selectable, public IPointerDrag {
public:
    Event<float> onValueChanged;
    Ref<RectTransform> handle;
    Slider::Direction direction = Slider::Direction::BottomToTop;

    float Value() const { return value; }
    void SetValue(float value);
    float Size() const { return size; }
    void SetSize(float size);

    void OnPointerDown(Pointer& pointer) override;
    void OnBeginDrag(Pointer&) override {}
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer&) override {}

private:
    float value = 0;
    float size = 0.2f;

    REFLECT(Scrollbar, Selectable, Bindings(onValueChanged), Optional(handle), direction, value, size)
};

// Moves its content under the finger, and on after it.
class ScrollView : public UiBehaviour, public IPointerDown, public IPointerDrag, public IPointerScroll {
public:
    MEMBER_ENUM(Movement, int, Free, Elastic, Clamped)

    Event<Vec2> onValueChanged;  // the normalised position, each time the content has moved
    Ref<RectTransform> content;
    Ref<RectTransform> viewport;  // none: its own rectangle
    Ref<Scrollbar> horizontalBar;
    Ref<Scrollbar> verticalBar;
    bool isHorizontal = true;
    bool isVertical = true;
    Movement movement = Movement::Elastic;
    float elasticity = 0.1f;  // seconds
    bool hasInertia = true;
    float deceleration = 0.135f;  // what is left of the speed after a second
    Vec2 velocity{0};             // UI units a second

    // 0 to 1 from the left and from the bottom.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    void StopMovement() { velocity = Vec2(0); }
    bool IsDragged() const { return isDragged; }

    void OnPointerDown(Pointer& pointer) override;
    void OnBeginDrag(Pointer& pointer) override;
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer& pointer) override;
    void OnPointerScroll(Pointer& pointer) override;

protected:
    void OnLateFrame() override;

private:
    bool isDragged = false;
    Vec2 dragStart{0};
    Vec2 contentStart{0};
    Vec2 previous{0};

    REFLECT(ScrollView, UiBehaviour, Bindings(onValueChanged), content, Optional(viewport), Optional(horizontalBar),
            Optional(verticalBar), isHorizontal, isVertical, movement, elasticity, hasInertia, deceleration)
};

// A line or a few of text that the player writes.
class InputField : public Selectable, public IPointerClick {
public:
    MEMBER_ENUM(Content, int, Standard, Whole, Decimal, Alphanumeric, Name, Email, Password, Pin)

    Event<std::string> onValueChanged, onEndEdit;
    Ref<Label> label;
    Ref<Graphic> placeholder;
    Content content = Content::Standard;
    int characterLimit = 0;  // in UTF-16 units; 0: none
    bool isMultiLine = false;

    // Asked for each character that is added, also from an input method: gives it, another one, or 0 to refuse it.
    std::function<char32_t(const std::string& text, int place, char32_t added)> filter;

    const std::string& Text() const { return text; }
    void SetText(std::string text);
    void Activate();
    void Deactivate();
    bool IsFocused() const { return isFocused; }

    void OnPointerClick(Pointer& pointer) override;

protected:
    void OnFrame() override;
    void OnDisable() override;

private:
    void Insert(std::string_view typed);

    std::string text;
    int caret = 0;
    bool isFocused = false;

    REFLECT(InputField, Selectable, Bindings(onValueChanged), Bindings(onEndEdit), label, Optional(placeholder),
            content, characterLimit, isMultiLine, text)
};

}
