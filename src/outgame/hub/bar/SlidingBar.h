#pragma once
#include "ui/screen/UI_Base.h"

namespace Engine {
class RectTransform;
}

namespace Orbwell {

// A bar at an edge of the screen, which never closes: it slides out of view and back. The latest wish wins.
class SlidingBar : public UI_Base {
public:
    void Show() { Slide(true); }
    void Hide() { Slide(false); }
    void ShowImmediate() { Place(true); }
    void HideImmediate() { Place(false); }

    // Out of view until the last who holds this gives it back, in whatever order. Null where a plain Hide() has come
    // first: that one's bar stays away.
    Shared<Guard> PutAway(bool slidesBack);

    bool IsShow() const { return isShow; }  // or on its way there
    bool IsButtonAnimationPlaying() const { return slide.IsPlaying(); }

    Event<> onShow, onHide;  // when a slide begins, or at once where it is shown without one

    bool HasEscapeClose() const override { return false; }

protected:
    // `inset` moves it clear of what a notch hides, and `way` from there out of view.
    void InitBar(float inset, float way);

private:
    void Slide(bool show);
    void Place(bool show);
    Vec2 Target() const { return backgroundRootOriginPosition + Vec2(0, isShow ? 0 : hideOffset); }

    Ref<RectTransform> backgroundRoot;
    Vec2 backgroundRootOriginPosition{0};
    float hideOffset = 0;
    bool isShow = true;
    std::weak_ptr<Guard> away;  // whoever has put it away
    Tween slide;

    REFLECT(SlidingBar, UI_Base, backgroundRoot)
};

}
