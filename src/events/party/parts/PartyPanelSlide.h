#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

// Lets a panel come down into its place and go up again. It also moves one that sleeps.
class PartyPanelSlide {
public:
    void Show(UiBehaviour& panel, bool isShown);

private:
    std::optional<bool> isNow;
    Tween slide;
};

}
