#pragma once
#include "core/Game.h"
#include "engine/ui/control/ScrollView.h"

namespace Orbwell {

// Turns touches into the position of a row of covers, which is measured in items: at 2.5 the middle lies between the
// items 2 and 3. The row always comes to rest on a whole one.
class HorizontalCoverScrollController : public UiBehaviour, public IPointerDrag {
public:
    using MovementType = Engine::ScrollView::Movement;  // Free: the row goes round and round
    MEMBER_ENUM(ScrollMode, int, Drag, Flick, DragAndFlick)

    // Of a drag. Its time counts twice while the finger moves.
    static constexpr float FlickLimitTime = 0.3f;

    void SetDataCount(int count) { dataCount = count; }
    void SetUpdatePosition(Action<float> action) { onUpdatePosition = std::move(action); }
    void SetOnSelectIndex(Action<int> action);

    void UpdatePosition(float position);
    int CurrentPos() const { return int(std::nearbyint(currentPosition)); }
    bool IsDrag() const { return isDrag; }

    void ScrollTo(int index, bool isOpen = false);  // without a sound for a screen that opens
    void ToMoveIndex(int index);                    // at once

    float GetOffset(float position) const;  // the way back from beyond an end
    static float GetLoopPosition(float position, int length);
    float CalculateClosestPosition(int index) const;

    void OnBeginDrag(Pointer& pointer) override;
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer& pointer) override;

    // ---- Only other editions call these

    float GetNextPosition(float offs) const { return GetLoopPosition(currentPosition + offs, dataCount); }

protected:
    void OnFrame() override;

private:
    void PlayScroll();
    float PlaceOf(const Pointer& pointer) const;  // 1 is one view further to the right

    Ref<RectTransform> viewRect;  // none: its own rectangle
    MovementType movementType = MovementType::Elastic;
    float scrollSensitivity = 1;  // items for a drag across the whole view
    ScrollMode scrollMode = ScrollMode::Drag;

    int dataCount = 0;
    Action<float> onUpdatePosition;
    Action<int> onSelectAction;

    float currentPosition = 0;
    float prevScrollPosition = 0;
    float velocity = 0;           // items a second
    float dragStartPosition = 0;  // or where a scroll began

    bool isDrag = false;
    float dragTime = 0;
    float dragStartX = 0;
    float dragX = 0;

    bool isAutoScroll = false;
    double autoScrollStartTime = 0;
    float autoScrollPosition = 0;

    REFLECT(HorizontalCoverScrollController, UiBehaviour, Optional(viewRect), movementType, scrollSensitivity,
            scrollMode)
};

}
