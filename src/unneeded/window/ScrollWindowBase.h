#pragma once
#include "ui/list/ListEnds.h"
#include "ui/screen/UI_Base.h"
#include "unneeded/window/DraggingShowScrollRect.h"

namespace Orbwell {

// A screen around one list, whose items change their places as it scrolls. Its kinds make the items and fill them.
class ScrollWindowBase : public UI_Base {
public:
    using BAR_POS = ListEnds::BarPos;

    void ResetScrollView();

    // For templates: on the change of the view, and of its bar.
    void OnValueChanged(Vec2 normalizedPosition);
    void OnBarValueChanged(float value);

    void StopScrollBarFade() { fadeOut.Stop(); }

protected:
    // ---- For kinds of windows

    virtual float scrollBarMinSize() const { return ListEnds::SCROLL_BAR_MIN_SIZE; }
    virtual float diffMinThreshHold() const { return 0; }
    virtual float diffMaxThreshHold() const;
    virtual float disapperDuration() const { return 0.5f; }
    virtual float scrollBarFadeOutSpeed() const { return 0.3f; }

    virtual int InitializeItemCount() const { return 10; }
    virtual int ItemMaxCount() const { return InitializeItemCount(); }
    virtual float ItemSize() const { return 0; }  // from one item to the next
    virtual void InitializeList() {}              // puts the items into ItemList
    virtual void UpdateList() {}                  // fills them, when the window opens
    virtual void OnUpdateItem(int, GameObject&) {}

    virtual void UpdateItem();
    virtual void SetUpScrollView();

    void Init() override;
    Routine OnOpenRequest() override;
    void OnOpen() override;
    void OnClose() override;
    void OnFrame() override;

    std::vector<Ref<RectTransform>> ItemList;  // as they are shown
    int currentItemNo = 0;                     // that of the first

    Ref<RectTransform> contentsRoot;  // the content of the scroll view
    Ref<DraggingShowScrollRect> scrollRect;

private:
    bool IsVertical() const { return scrollRect->isVertical; }
    Vec2 ItemPosMargin() const { return IsVertical() ? Vec2(0, -ItemSize()) : Vec2(ItemSize(), 0); }
    float ContentPosition() const;  // falls as the list scrolls on
    void MoveItem(bool isToEnd);
    Routine FadeOutScrollBar();

    Ref<Scrollbar> scrollBar;
    Ref<CanvasGroup> scrollBarGroup;
    float velocityCoef = 0.04f;
    float moveDuration = 0.3f;
    Ease easeOption = Ease::OutCubic;

    ListEnds ends;
    RoutineHandle fadeOut;
    float diffPreFramePosition = 0;  // where the items were arranged last

    REFLECT(ScrollWindowBase, UI_Base, Optional(contentsRoot), scrollRect, Optional(scrollBar),
            Optional(scrollBarGroup), velocityCoef, moveDuration, easeOption)
    METHODS(OnValueChanged, OnBarValueChanged, StopScrollBarFade)
};

}
