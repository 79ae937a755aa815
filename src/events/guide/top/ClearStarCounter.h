#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"

namespace Engine {
class Animator;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

class EventAttractionTopData;

// The stars of an event, or those of one of its tracks, over the stage top.
class ClearStarCounter : public Behaviour {
public:
    void Dress(const EventAttractionTopData& data);
    void SetExpired(bool isExpired);

    void SetStars(Ref<Sprite> star, int won, int total);
    bool IsClearStarComplete() const { return isClearStarComplete; }

    // The last of them has just been won: it is empty until that is shown.
    void PrepareComplete(const EventAttractionTopData& data);
    Routine ShowClearStarComplete();
    void EndComplete();

private:
    void ShowCompleteLook(bool isShown);

    Ref<Image> clearStarBg, clearStar, clearStarComplete, clearStarExpire;
    Ref<Label> currentClearStar, totalClearStar;
    Ref<GameObject> starProgressRoot, starCompleteRoot, starCompleteEffectRoot;
    Ref<Animator> clearStarCompleteAnimator;

    bool isClearStarComplete = false;
    Template<Transform> clearStarCompleteEffectTemplate;
    Ref<GameObject> clearStarCompleteEffect;
    std::uint32_t clearStarCompleteSEId = 0;
    bool starCompleteEffectCreateAtAnimStart = false;

    REFLECT(ClearStarCounter, Behaviour, clearStarBg, clearStar, clearStarComplete, clearStarExpire, currentClearStar,
            totalClearStar, starProgressRoot, starCompleteRoot, starCompleteEffectRoot,
            Optional(clearStarCompleteAnimator))
};

}
