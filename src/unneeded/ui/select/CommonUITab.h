#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
class Image;
}

namespace Orbwell {

class CommonUITabParts : public Behaviour {
public:
    void SetOnClick(Action<> onClick);
    void SetActive(bool isActive);

private:
    Ref<Image> notActiveImage, activeImage;
    Ref<Button> tabButton;

    REFLECT(CommonUITabParts, Behaviour, notActiveImage, activeImage, tabButton)
};

// A row of tabs. It keeps no selection itself: the pictures show it, and whoever listens hears each one.
class CommonUITab : public Behaviour {
public:
    Event<int> OnChangeTabIndexEvent;  // with the index as it was asked for

    void SelectTab(int index);  // the nearest one that there is

private:
    void OnWake() override;

    std::vector<Ref<CommonUITabParts>> tabPartsArray;  // none: those below it, in their order

    REFLECT(CommonUITab, Behaviour, Optional(tabPartsArray))
};

}
