/*
 * Sets a slider to the page of a list, rounds it to whole pages, and reports its changes to one
 * listener. Show also leads to OnShow, where the character list refreshes its labels.
 */
#include "ui/paging/UIPageSliderBase.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"

namespace Orbwell {

constexpr const char* USER_POMM_COUNT_FORMAT = "<size=18>{0}</size>个";
constexpr const char* PAGE_NUM_FORMAT = "<size=23>{0}</size>/{1}";

void UIPageSliderBase::Setup(int pageCount, Action<float> newOnValueChanged) {
    // The old listener goes first and the new one comes last, so neither hears the changes that
    // the setup itself makes.
    onValueChanged = {};
    Object().SetActive(pageCount > 1);
    if (pageCount > 1) {
        slider->maxValue = float(pageCount - 1);
        Show(currentSelectIndex);
    }
    onValueChanged = std::move(newOnValueChanged);
}

void UIPageSliderBase::Show(int selectIndex) {
    currentSelectIndex = std::max(selectIndex, 0);
    slider->SetValue(float(currentSelectIndex));
    OnShow();
}

void UIPageSliderBase::OnValueChanged(float changeParam) {
    SetCorretionValue();
    onValueChanged(changeParam);
}

void UIPageSliderBase::SetCorretionValue() { slider->SetValue(std::nearbyint(slider->Value())); }

void UICharaListPageSlider::OnShow() {
    if (GlobalDataManager::IsValid()) SetUserPommCount(Data<UserCharaData>().Count());
    SetPageNum();
}

void UICharaListPageSlider::SetUserPommCount(int count) {
    if (UserPommCountText) UserPommCountText->text = Format(USER_POMM_COUNT_FORMAT, count);
}

void UICharaListPageSlider::SetPageNum() {
    if (PageNumText) PageNumText->text = Format(PAGE_NUM_FORMAT, slider->Value() + 1, slider->maxValue + 1);
}

}
