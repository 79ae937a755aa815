#pragma once
#include "core/Game.h"
#include "engine/ui/control/Controls.h"

namespace Orbwell {

// Shows the children of its content one at a time: they follow the finger, and come to rest on a whole one. The content
// needs a layout that puts them in a row.
class SnapScrollView : public UiBehaviour, public IPointerDrag {
public:
    MEMBER_ENUM(ScrollDirection, int, Vertical, Horizontal)

    Event<int> OnSnap;  // when a finger has let go
    Event<int> OnIndexChanged;
    Event<int> OnCountChanged;

    int CurrentIndex() const { return currentIndex; }
    void SetCurrentIndex(int index);
    int ContentItemCount() const { return int(content->Object().Children().size()); }

    void ToPrev() { To(currentIndex - 1); }
    void ToNext() { To(currentIndex + 1); }
    void To(int index);

    // Items become buttons: a tap goes to the one that is tapped.
    void AddItem(GameObject& item);
    void AddItem(const std::vector<Ref<GameObject>>& items);
    void Replace(std::vector<Ref<GameObject>> items);

    void OnBeginDrag(Pointer& pointer) override;
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer& pointer) override;

    // How far the content goes with a finger: ever less beyond the first and the last item.
    float CalcMoment(float source, float current, float lowerDecay, float lowerLimit, float upperDecay,
                     float upperLimit) const;

protected:
    void OnWake() override { origin = Vec2(content->LocalPosition()); }

private:
    int Along() const { return scrollDirection == ScrollDirection::Horizontal ? 0 : 1; }
    float UnitSize() const;
    Vec2 IndexToPosition(int index) const;
    int PositionToIndex(Vec2 position) const;

    float PlaceOf(const Pointer& pointer) const;
    int GetFlickIndex(float end) const;

    void Insert(GameObject& item, int index);
    Routine ReplaceNextFrame(std::vector<Ref<GameObject>> items);
    void GlideToCurrent();

    Ref<RectTransform> content;
    ScrollDirection scrollDirection = ScrollDirection::Vertical;
    float dragCompensation = 0.6f;  // the part of the finger's way that the content follows
    float dragThreshold = 0.15f;    // seconds that a flick takes at most
    float flickDistance = 10;

    int currentIndex = 0;
    Vec2 origin{0};  // where the content shows the first item
    std::optional<float> dragTime;
    float dragStartPosition = 0;
    float dragPosition = 0;
    RoutineHandle replacing;

    REFLECT(SnapScrollView, UiBehaviour, content, scrollDirection, dragCompensation, dragThreshold, flickDistance)
    METHODS(ToPrev, ToNext)
};

// Buttons to the neighbours of the item that the view beside this shows. Each hides where there is none.
class SnapScrollFromButton : public Behaviour {
protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void OnClickPrev();
    void OnClickNext();
    void OnCountChanged(int);
    void ActivateButtons(int index);

    Ref<Button> prevButton;
    Ref<Button> nextButton;
    Ref<SnapScrollView> snapScroll;

    REFLECT(SnapScrollFromButton, Behaviour, prevButton, nextButton, Own(snapScroll))
};

// "2" and "/5" for the second of five items.
class SnapScrollIndexViewer : public Behaviour {
protected:
    void OnWake() override;

private:
    void OnIndexChanged(int index);
    void OnCountChanged(int count);

    Ref<Label> indexText;
    Ref<Label> countText;
    Ref<SnapScrollView> snapScroll;

    REFLECT(SnapScrollIndexViewer, Behaviour, indexText, countText, Own(snapScroll))
};

}
