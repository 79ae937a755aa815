#pragma once

#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct Attraction;
}

class SlicedImageFillHorizon;

// Beside an open attraction: how many of its stars the player has won.
class AreaIcon : public Behaviour {
public:
    // Once it is in its place.
    void Set(const Net::Attraction& attraction);

    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

    int LocationId() const { return locationId; }
    Transform& TextTran() const;

private:
    void SetGaugePosition();
    void SetShown(bool isShown);

    Ref<GameObject> gaugeObj;
    Ref<SlicedImageFillHorizon> gaugeImage;
    Ref<Label> starCountText;
    Ref<Image> starImg;
    Ref<Sprite> normalSp, challengeSp;
    int locationId = 0;

    REFLECT(AreaIcon, Behaviour, gaugeObj, gaugeImage, starCountText, starImg, normalSp, challengeSp)
};

}
