#pragma once
#include "core/Game.h"
#include "engine/ui/control/Controls.h"

namespace Orbwell {

// Shows the present page and how many there are, and lets the player drag to another one.
class UIPageSlider : public UiBehaviour {
public:
    Event<int> OnPaging;  // pages count from 0

    void SetSize(int size);
    void SetPosition(int position, bool withoutSE);
    void SetSliderActive(bool active) { slider->Object().SetActive(active); }

protected:
    void OnWake() override { slider->onValueChanged.Add(this, &UIPageSlider::OnValueChanged); }

private:
    void OnValueChanged(float value);
    void ShowPage();

    Ref<Slider> slider;
    Ref<Label> positionText;
    Ref<Label> pageSizeText;

    bool hasSELocked = false;

    REFLECT(UIPageSlider, UiBehaviour, slider, positionText, pageSizeText)
};

}
