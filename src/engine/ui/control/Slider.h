#pragma once
#include "engine/ui/control/Selectable.h"

namespace Engine {

class Slider : public Selectable, public IPointerDrag {
public:
    MEMBER_ENUM(Direction, int, LeftToRight, RightToLeft, BottomToTop, TopToBottom)

    Event<float> onValueChanged;  // at once, and only on a change
    Ref<RectTransform> fill;      // both move in the rectangles that they are in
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
    void OnEnable() override;
    void OnLateFrame() override;

private:
    void Follow(const Pointer& pointer);
    void Place();

    float value = 0;
    float grip = 0;  // how far from the handle's middle it was taken, 0 to 1 of the way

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

protected:
    void OnEnable() override;

private:
    void Follow(const Pointer& pointer);
    void Place();

    float value = 0;
    float size = 0.2f;
    float grip = 0;

    REFLECT(Scrollbar, Selectable, Bindings(onValueChanged), Optional(handle), direction, value, size)
};

}
