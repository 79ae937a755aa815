#pragma once
#include "core/Game.h"
#include "engine/ui/control/Controls.h"

namespace Orbwell {

// The slider under a paged list. It rests on whole pages, and the list follows it.
class UIPageSliderBase : public UiBehaviour {
public:
    void Setup(int pageCount, Action<float> onValueChanged);
    void Show(int selectIndex);  // the page that the list shows now

    int SliderValue() const { return int(slider->Value()); }
    int CurrentSelectIndex() const { return currentSelectIndex; }

protected:
    virtual void OnShow() {}
    void OnWake() override { slider->onValueChanged.Add(this, &UIPageSliderBase::OnValueChanged); }

    Ref<Slider> slider;

private:
    void OnValueChanged(float changeParam);
    void SetCorretionValue();

    Action<float> onValueChanged;
    int currentSelectIndex = 0;

    REFLECT(UIPageSliderBase, UiBehaviour, slider)
};

// Also tells how many characters the player has.
class UICharaListPageSlider : public UIPageSliderBase {
public:
    void SetUserPommCount(int count);
    void SetPageNum();

protected:
    void OnShow() override;

private:
    Ref<Label> UserPommCountText;
    Ref<Label> PageNumText;

    REFLECT(UICharaListPageSlider, UIPageSliderBase, Optional(UserPommCountText), Optional(PageNumText))
};

}
