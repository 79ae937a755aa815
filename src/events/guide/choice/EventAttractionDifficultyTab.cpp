/*
 * Keeps one tab of a row chosen. An opened index redraws the tabs and goes to OnSelectOpenedTab;
 * one that isn't opened leaves them as they are and goes to OnSelectUnopenedTab.
 */
#include "events/guide/choice/EventAttractionDifficultyTab.h"

namespace Orbwell {

void EventAttractionDifficultyTab::Setup(int index, std::vector<int> opened, bool force) {
    // -1 is no tab, so the present index is drawn again instead of being ignored as a repeat.
    if (force) currentIndex = -1;
    openedIndex = std::move(opened);
    SetDifficultyOn(index);
}

void EventAttractionDifficultyTab::SetDifficultyOn(int index) {
    if (index == currentIndex) return;
    const auto isOpen = [this](int each) { return std::ranges::count(openedIndex, each) > 0; };
    if (!isOpen(index)) return OnSelectUnopenedTab(index);
    currentIndex = index;
    for (int i = 0; i < int(difficultyTab.size()); ++i) {
        const bool isOn = i == index && isOpen(i);
        difficultyTab[i].On->SetActive(isOn);
        difficultyTab[i].Off->SetActive(!isOn);
        difficultyTab[i].Lock->SetActive(!isOpen(i));
    }
    OnSelectOpenedTab(index);
}

}
