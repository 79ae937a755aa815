#pragma once
#include "engine/ui/control/Slider.h"

namespace Engine {

// Moves its content under the finger, and on after it. Past an end the content follows ever more slowly, and springs
// back.
class ScrollView : public UiBehaviour, public IPointerDrag, public IPointerScroll {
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
    float wheelStep = 60;         // UI units
    Vec2 velocity{0};             // UI units a second

    // 0 to 1 from the left and from the bottom, and beyond while the content is pulled past its end.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    void StopMovement() { velocity = Vec2(0); }
    bool IsDragged() const { return isDragged; }

    void OnPress(Pointer& pointer) override;
    void OnBeginDrag(Pointer& pointer) override;
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer& pointer) override;
    void OnPointerScroll(Pointer& pointer) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateFrame() override;

private:
    const RectTransform& View() const { return viewport ? *viewport : Rectangle(); }
    Rect ContentRect() const;
    Vec2 WayBack(Vec2 move) const;
    void MoveTo(Vec2 place);
    Vec2 VelocityOfFinger() const;
    void Glide(float seconds);
    void UpdateBars();
    void FollowBars(float);

    bool isDragged = false;
    bool isUpdatingBars = false;
    Vec2 dragStart{0};
    Vec2 contentStart{0};
    Vec2 previous{0};  // where the content was a frame ago

    REFLECT(ScrollView, UiBehaviour, Bindings(onValueChanged), content, Optional(viewport), Optional(horizontalBar),
            Optional(verticalBar), isHorizontal, isVertical, movement, elasticity, hasInertia, deceleration, wheelStep)
};

}
