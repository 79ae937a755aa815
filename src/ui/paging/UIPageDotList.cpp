/*
 * Copies a template dot for each page, spreads the copies evenly around the centre and marks the
 * present one. CreateList fills the pool and passes on to Show, which places the dots and ends in
 * Select.
 */
#include "ui/paging/UIPageDotList.h"
#include "core/util/Utility.h"

namespace Orbwell {

void UIPageDot::Select(bool isSelect) {
    selectIcon->SetEnabled(isSelect);
    unselectIcon->SetEnabled(!isSelect);
}

void UIPageDotList::CreateList(int dotCount) {
    Object().SetActive(false);
    baseDot->Object().SetActive(false);
    // Dots of an earlier call are used again, and a smaller count removes none: Show hides the
    // surplus.
    while (int(dotList.size()) < dotCount) {
        dotList.push_back(Utility::Instantiate(*baseDot, Object()));
        dotList.back()->Rectangle().scale = Vec3(1);
        dotList.back()->Clear();
    }
    if (dotCount < 2) return;
    if (bgTrans) bgTrans->SetSize({dotIntervalX * float(dotCount) + padding, bgTrans->Size().y});
    Object().SetActive(true);
    Show(dotCount, currentSelectIndex);
}

void UIPageDotList::DestroyList() {
    currentShowIndex = currentSelectIndex = 0;
    Utility::DestroySceneObjects(dotList);
    dotList.clear();
}

void UIPageDotList::Show(int dotCount, int selectIndex) {
    currentShowIndex = std::min(dotCount, int(dotList.size()));
    for (int i = 0; i < int(dotList.size()); ++i) {
        dotList[i]->Object().SetActive(i < dotCount);
        // With five dots 50 apart, they stand at -100, -50, 0, 50 and 100.
        dotList[i]->Rectangle().SetLocalPosition({dotIntervalX * (float(i) - float(dotCount - 1) / 2), 0, 0});
    }
    Select(selectIndex);
}

void UIPageDotList::Select(int selectIndex) {
    // Next on the last dot stays there. The inner max keeps the upper bound at 0 when no dot is
    // shown, as clamp needs ordered bounds.
    currentSelectIndex = std::clamp(selectIndex, 0, std::max(currentShowIndex - 1, 0));
    for (int i = 0; i < currentShowIndex; ++i) dotList[i]->Select(i == currentSelectIndex);
}

}
