#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
}

namespace Orbwell {

// The difficulties of a guide event side by side. One that is locked can be tapped, but not chosen.
class EventAttractionDifficultyTab : public Behaviour {
public:
    void Setup(int index, std::vector<int> opened, bool force);
    void SetDifficultyOn(int index);
    void OnClickTab(int index) { SetDifficultyOn(index); }
    int CurrentIndex() const { return currentIndex; }

    Action<int> OnSelectOpenedTab, OnSelectUnopenedTab;

private:
    struct Tab {
        Ref<GameObject> On, Off, Lock;
        FIELDS(On, Off, Lock)
    };

    std::vector<Tab> difficultyTab;
    int currentIndex = -1;
    std::vector<int> openedIndex;

    REFLECT(EventAttractionDifficultyTab, Behaviour, difficultyTab)
    METHODS(OnClickTab)
};

}
