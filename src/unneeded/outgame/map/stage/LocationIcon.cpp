/*
 * Draws a stage's icon in one of two states. A locked stage gets its plate and number as text, and
 * Set ends there; an open one gets its colour, stars and a number built from digit sprites.
 */
#include "unneeded/outgame/map/stage/LocationIcon.h"
#include "engine/ui/Label.h"
#include "model/stage/Stage.h"

namespace Orbwell {

void LocationIcon::Set(Color color, const Net::Stage& stage, int clearStarCount, Action<> onClick) {
    lockObj->SetActive(stage.IsLock());
    activeObj->SetActive(!stage.IsLock());
    numberRect->Object().SetActive(!stage.IsLock());
    onClickAction = stage.IsLock() ? nullptr : std::move(onClick);
    if (stage.IsLock()) {
        lockNumberText->text = std::to_string(stage.OrderId());
        // Colour, stars and digit sprites keep what an earlier Set gave them.
        return;
    }
    activeIconImage->color = color;
    SetStarImages(clearStarCount);
    SetStageNumber(stage.OrderId(), clearStarCount);
}

void LocationIcon::SetStarImages(int count) {
    for (int i = 0; i < ALL_STARS; ++i) {
        stageStarImages[i]->SetEnabled(i < count);
        // The effects come on together, and only when no star is missing.
        clearStartEffect[i]->SetActive(count >= ALL_STARS);
    }
}

// Its last two digits.
void LocationIcon::SetStageNumber(int number, int clearStarCount) {
    const auto show = [&](Image& place, int digit) {
        place.sprite = GetCurrentDigitImage(digit % 10, clearStarCount);
        place.SetNativeSize();
        return std::trunc(place.NaturalSize().x);
    };
    const bool hasTens = number >= 10;
    tensPlaceImage->Object().SetActive(hasTens);
    // The width is the sum of the digits' whole widths: 20.5 and 18.9 give 38. A number of 7 hides
    // the tens place and counts only the ones.
    numberRect->sizeDelta.x = show(*onesPlaceImage, number) + (hasTens ? show(*tensPlaceImage, number / 10) : 0);
}

Ref<Sprite> LocationIcon::GetCurrentDigitImage(int digit, int clearStarCount) const {
    return (clearStarCount < ALL_STARS ? digitImages : completeDigitImages)[digit];
}

}
