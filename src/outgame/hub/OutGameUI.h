#pragma once
#include "core/Game.h"

namespace Orbwell {

class UIFooterControl;
class UIShield;

// The UI that stays while the out-game's scenes come and go.
class OutGameUI : public Singleton<OutGameUI> {
public:
    // What lies over the scenes and fills the screen.
    MEMBER_ENUM(Panel, int, None, Treasure, MyPomm, Gacha, Handbook, Max)

    // ---- Its parts, below its object

    Ref<UIShield> Shield() const { return shield; }
    Ref<UIShield> HidePlane() const { return hideField; }  // darkens the screen for tutorials
    Ref<UIFooterControl> Footer() const { return footer; }

private:
    Ref<UIShield> shield;
    Ref<UIShield> hideField;
    Ref<UIFooterControl> footer;

    REFLECT(OutGameUI, Behaviour, shield, hideField, Optional(footer))
};

}
