/*
 * Keeps a slider and its two page labels in step, and passes its changes on as page numbers.
 */
#include "ui/paging/UIPageSlider.h"
#include "core/sound/PlaySE.h"

namespace Orbwell {

void UIPageSlider::SetSize(int size) {
    hasSELocked = true;
    slider->maxValue = float(size - 1);
    slider->SetValue(slider->Value());
    hasSELocked = false;
    ShowPage();
    SetSliderActive(size > 1);
}

void UIPageSlider::SetPosition(int position, bool withoutSE) {
    // This mutes the sound alone: a change still reaches OnPaging.
    hasSELocked = withoutSE;
    slider->SetValue(float(position));
    hasSELocked = false;
}

void UIPageSlider::OnValueChanged(float value) {
    ShowPage();
    OnPaging(std::max(int(std::floor(value)), 0));
    if (!hasSELocked) PlaySE(SE_ID::SLIDE_MYPOMM_LIST);
}

void UIPageSlider::ShowPage() {
    // Values count from 0 and labels from 1: value 2 of maximum 4 reads "3" and "/5".
    const auto pageAt = [](float value) { return std::to_string(std::max(int(std::floor(value)) + 1, 1)); };
    positionText->text = pageAt(slider->Value());
    pageSizeText->text = "/" + pageAt(slider->maxValue);
}

}
