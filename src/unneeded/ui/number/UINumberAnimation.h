#pragma once
#include "unneeded/ui/number/UIDelayNumberAnimation.h"

namespace Orbwell {

// A number that is to pop up somewhere.
struct ShowNumber {
    Vec3 Position{0};  // in the world
    int Number = 0;
    int Scale = 1;
    int Font = 0;  // 2: low, 3: high, otherwise middle
    Action<> OnComplete;
};

class UINumberAnimation : public UIDelayNumberAnimation {
public:
    using UIDelayNumberAnimation::ShowNumber;
    void ShowNumber(const Orbwell::ShowNumber& info);
    Ref<Font> GetFont(int font) const { return font == 3 ? highFont : font == 2 ? lowFont : middleFont; }

private:
    Ref<Font> lowFont, middleFont, highFont;

    REFLECT(UINumberAnimation, UIDelayNumberAnimation, Optional(lowFont), Optional(middleFont), Optional(highFont))
};

}
