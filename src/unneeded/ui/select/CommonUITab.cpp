/*
 * Ties each tab's button to its index, and shows the selected tab by switching between two
 * pictures. A click runs SelectTab, which updates the tabs first and raises the event last.
 */
#include "unneeded/ui/select/CommonUITab.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

void CommonUITabParts::SetOnClick(Action<> onClick) { tabButton->onClick.Add(std::move(onClick)); }

void CommonUITabParts::SetActive(bool isActive) {
    activeImage->SetEnabled(isActive);
    notActiveImage->SetEnabled(!isActive);
}

void CommonUITab::OnWake() {
    if (tabPartsArray.empty()) tabPartsArray = Object().FindComponents<CommonUITabParts>(Inactive::Include);
    for (int i = 0; i < int(tabPartsArray.size()); ++i)
        tabPartsArray[std::size_t(i)]->SetOnClick({this, [this, i] { SelectTab(i); }});
}

void CommonUITab::SelectTab(int index) {
    // With three tabs, 5 lights tab 2 and -1 lights tab 0. Without tabs this becomes -1 and the
    // loop has nothing to light.
    const int shown = std::min(std::max(index, 0), int(tabPartsArray.size()) - 1);
    for (int i = 0; i < int(tabPartsArray.size()); ++i) tabPartsArray[std::size_t(i)]->SetActive(i == shown);
    OnChangeTabIndexEvent(index);
}

}
