/*
 * Adds a timed glide and a fading bar to the abstract scroll view. A new content position either
 * jumps there or stores a start, an end and a time, from which OnUpdate works out the offset frame
 * by frame. Scrolling and gliding show the bar, and FadeBar then counts down two times in turn:
 * the wait, and the fade itself.
 */
#pragma once
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "ui/carousel/ScrollAbstract.h"

namespace Orbwell::UI {

// The plain one: it glides evenly to where it is sent, and its bar fades out when it rests.
template<class T>
class ScrollView : public ScrollAbstract<T> {
public:
    void ShowScrollBar() {
        ScrollBarEnable(true);
        // Starts the wait afresh, so the bar stays while calls keep coming.
        hideBeginTime = scrollbarHideBeginTime;
    }
    void HideScrollBar() { ScrollBarEnable(false); }
    void ScrollBarEnable(bool isOn) { SetScrollBarAlpha(isOn ? 1 : 0); }
    void SetScrollBarAlpha(float alpha) {
        if (scrollBarCanvasGroup) scrollBarCanvasGroup->alpha = std::max(alpha, 0.f);
    }

protected:
    TextAnchor StartAnchor() const override { return startAnchor; }

    void OnInitBegin(int) override {
        const auto& view = *this->scrollView;
        const Ref<Scrollbar> bar = this->axis == Axis::Vertical ? view.verticalBar : view.horizontalBar;
        if (bar) scrollBarCanvasGroup = AddComponentIfNotExists<CanvasGroup>(bar->Object());
        HideScrollBar();
    }

    void OnInitEnd(int) override {
        // Content that fits into the view leaves the bar hidden.
        if (this->ContentLength() > this->ViewLength()) ShowScrollBar();
    }

    void DoScroll() override { ShowScrollBar(); }

    void OnSetContentPosition(float offset, float time) override {
        // A time of zero or less also ends a glide that is still running, or OnUpdate would pull
        // the offset away again.
        moveRestTime = moveTime = std::max(time, 0.f);
        moveStartPos = this->ScrollOffset();
        moveEndPos = offset;
        if (moveTime > 0) ShowScrollBar();
        else this->SetScrollOffset(offset);
    }

    void OnUpdate() override {
        FadeBar();
        if (moveRestTime <= 0) return;
        moveRestTime -= Time::DeltaTime();
        // The rest counts down, so the end stands first: with 0.3 of 0.4 seconds left, the offset
        // is still three quarters start. Held at 0, the last step lands exactly on the end.
        this->SetScrollOffset(glm::mix(moveEndPos, moveStartPos, std::max(moveRestTime, 0.f) / moveTime));
    }

private:
    void FadeBar() {
        if (hideBeginTime > 0) {
            hideBeginTime -= Time::DeltaTime();
            // The wait is over, and the fade begins with the next frame.
            if (hideBeginTime <= 0) alphaTime = scrollbarHideTime;
        } else if (alphaTime > 0) {
            alphaTime -= Time::DeltaTime();
            // With 0.25 of 0.5 seconds left the alpha is 0.5. The last step may fall below zero,
            // which SetScrollBarAlpha catches.
            SetScrollBarAlpha(alphaTime / scrollbarHideTime);
        }
    }

    TextAnchor startAnchor = TextAnchor::UpperLeft;
    float scrollbarHideBeginTime = 0.5f;
    float scrollbarHideTime = 0.5f;

    Ref<CanvasGroup> scrollBarCanvasGroup;
    float hideBeginTime = 0;
    float alphaTime = 0;
    float moveRestTime = 0;
    float moveTime = 0;
    float moveStartPos = 0;  // offsets
    float moveEndPos = 0;

    REFLECT(ScrollView, ScrollAbstract<T>, startAnchor, scrollbarHideBeginTime, scrollbarHideTime)
};

}
