#pragma once
#include "unneeded/ui/number/UIDelayNumberAnimation.h"

namespace Orbwell {

// Counts a combo, in a larger font the higher it gets.
class UIComboAnimation : public UIDelayNumberAnimation {
public:
    void Init() override;
    void ShowNumber(int newNumber, Action<> onComplete = {}) override;

private:
    void InitPrefixImages() override;

    Ref<Font> lowFont, middleFont, highFont;
    float prefixXOffset = 0;
    float prefixWidth = 0;

    REFLECT(UIComboAnimation, UIDelayNumberAnimation, Optional(lowFont), Optional(middleFont), Optional(highFont))
};

}
