#pragma once
#include "outgame/map/info/loginbonus/LoginBonusListItem.h"

namespace Orbwell {

// What a login bonus adds to the dialog that shows an item: a word of its own, and a look at tomorrow's.
class LoginBonusGetItemAdditive : public Behaviour {
public:
    void Setup(const Net::List<Net::Item>& nextRewards);

    // A new pomm needs more room, and one that stacks all of it.
    void SetupGetChara(bool isStack);

private:
    Ref<GameObject> nextItemIconRoot, getHeaderRoot;
    LoginBonusIconPlaces icons;

    REFLECT(LoginBonusGetItemAdditive, Behaviour, nextItemIconRoot, Optional(getHeaderRoot), icons)
};

}
