#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// The red mark on a button that tells how many things wait behind it.
class CountBadge : public Behaviour {
public:
    void Show(int count);  // hidden at 0

private:
    Ref<Label> text;
    bool isLimited = false;  // to "99+"

    REFLECT(CountBadge, Behaviour, text, isLimited)
};

}
