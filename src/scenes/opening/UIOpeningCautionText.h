#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// A few words on playing in good health. They go after a while, or with a tap.
class UIOpeningCautionText : public UI_Base {
public:
    bool HasEscapeClose() const override { return false; }

    void Show(Action<> onComplete);
    void OnTap() { isTapped = true; }

private:
    Routine Play(Action<> onComplete);

    float waitTime = 4;
    bool isTapped = false;

    REFLECT(UIOpeningCautionText, UI_Base, waitTime)
    METHODS(OnTap)
};

}
