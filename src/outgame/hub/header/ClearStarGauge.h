#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct Guide;
}

class SlicedImageFillHorizon;

// Which guide the map shows, and how many stars are missing for its next reward.
class ClearStarGauge : public Behaviour {
public:
    void SetGuideClearStar(const Net::Guide& guide);

    // Events put their own pictures in, and the usual ones back.
    void SetClearStarImage(Ref<Sprite> sprite);
    void SetDefaultClearStarSp(Ref<Sprite> sprite);
    void SetDefaultClearStarImage();

    // ---- Only other editions call these

    void SetClearRewardImage(Ref<Sprite> sprite);

private:
    Ref<GameObject> clearStarGaugeObj;
    Ref<SlicedImageFillHorizon> nextRewardGauge;
    Ref<Label> guideClearStarRewardText, guideNumberText;
    Ref<GameObject> completeImage;
    Ref<Image> clearStarImage, rewardIconImage;
    Ref<Sprite> normalStarSp, challengeStarSp;

    REFLECT(ClearStarGauge, Behaviour, clearStarGaugeObj, nextRewardGauge, guideClearStarRewardText, guideNumberText,
            completeImage, clearStarImage, rewardIconImage, normalStarSp, challengeStarSp)
};

}
