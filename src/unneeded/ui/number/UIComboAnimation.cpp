/*
 * Lays out a combo's digits in a font chosen by its height, 10 to 19 being the middle one, then
 * shifts the prefixes to match.
 */
#include "unneeded/ui/number/UIComboAnimation.h"
#include "engine/ui/control/Controls.h"

namespace Orbwell {

constexpr int MIDDLE_COMBO = 10;
constexpr int HIGH_COMBO = 20;

void UIComboAnimation::Init() {
    // The base class calls InitPrefixImages, which takes the old shift back, so the shift may be
    // cleared only afterwards, or the prefixes would drift.
    UIDelayNumberAnimation::Init();
    prefixXOffset = 0;
}

void UIComboAnimation::InitPrefixImages() {
    prefixWidth = 0;
    for (const Ref<RectTransform>& prefix : prefixes) {
        prefix->position.x -= prefixXOffset;
        if (const auto image = prefix->Object().FindComponent<Image>())
            prefixWidth += image->NaturalSize().x * prefix->scale.x;
    }
}

void UIComboAnimation::ShowNumber(int newNumber, Action<> onComplete) {
    Init();
    PlaceDigits(newNumber, newNumber >= HIGH_COMBO ? highFont : newNumber >= MIDDLE_COMBO ? middleFont : lowFont);
    prefixXOffset = (xOffset - prefixWidth) / 2;
    PlacePrefixes(prefixXOffset);
    Play(std::move(onComplete));
}

}
