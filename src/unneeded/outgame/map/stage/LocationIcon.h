/*
 * Holds the parts of a stage icon and the action for a tap. Set can be called again for another
 * stage, and it replaces both the look and the action.
 */
#pragma once

#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Image;
class Label;
class RectTransform;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct Stage;
}

// A stage as a part of a canvas: a locked plate, or its number with up to three stars.
class LocationIcon : public Behaviour {
public:
    void Set(Color color, const Net::Stage& stage, int clearStarCount, Action<> onClick);
    void OnClick() { onClickAction(); }

private:
    // Sizes the star arrays and is also the count from which the effects and the second set of
    // digits appear.
    static constexpr int ALL_STARS = 3;

    void SetStarImages(int count);
    void SetStageNumber(int number, int clearStarCount);
    Ref<Sprite> GetCurrentDigitImage(int digit, int clearStarCount) const;

    // Indexed by the digit itself, so the sprites must stand in order from 0 to 9.
    std::array<Ref<Sprite>, 10> digitImages, completeDigitImages;
    Ref<RectTransform> numberRect;
    Ref<Image> onesPlaceImage, tensPlaceImage, activeIconImage;
    Ref<GameObject> lockObj, activeObj;
    Ref<Label> lockNumberText;
    // Lit from index 0 upward: a count of 2 shows the first two.
    std::array<Ref<Image>, ALL_STARS> stageStarImages;
    std::array<Ref<GameObject>, ALL_STARS> clearStartEffect;

    // Left empty by Set for a locked stage.
    Action<> onClickAction;

    REFLECT(LocationIcon, Behaviour, Optional(digitImages), Optional(completeDigitImages), numberRect, onesPlaceImage,
            tensPlaceImage, activeIconImage, lockObj, activeObj, lockNumberText, stageStarImages, clearStartEffect)
    METHODS(OnClick)
};

}
