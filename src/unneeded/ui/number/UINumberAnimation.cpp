/*
 * Shows a number through the inherited animation, then scales the whole and sets the font of as
 * many digits as the number takes up.
 */
#include "unneeded/ui/number/UINumberAnimation.h"
#include "unneeded/ui/number/UINumber.h"

namespace Orbwell {

void UINumberAnimation::ShowNumber(const Orbwell::ShowNumber& info) {
    ShowNumber(info.Number, info.OnComplete);
    Rectangle().scale = Vec3(float(info.Scale));
    for (std::size_t i = 0; i < Length(); ++i) numbers[i]->SetFont(GetFont(info.Font));
}

}
