/*
 * Holds one attraction for a selection list and hands it back when the entry is clicked. SetUp
 * receives the attraction together with the callback, and OnClick later passes the cached
 * attraction to that callback, so the list needs no lookup of its own. The remaining calls set the
 * pictures, the challenge mark and the open or locked look, or play and remove the opening effect.
 */
#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"
#include "engine/ui/RectTransform.h"
#include "events/guide/SE_ID.h"
#include "net/Model.h"

namespace Engine {
class CanvasGroup;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
// Naming the type is enough here, because the header handles attractions only through Shared.
struct Attraction;
}

class SlicedImageFillHorizon;

// An attraction of a guide event in the list of them, open or locked.
class EventAttractionSelectIcon : public UiBehaviour {
public:
    void SetUp(Shared<Net::Attraction> attraction, const std::string& starCountFormat,
               Action<Shared<Net::Attraction>> onButton);
    void SetSprite(Ref<Sprite> picture, Ref<Sprite> star);
    void SetIsChallenging(bool isChallenging);
    void SetOpenLook(float openness);  // 0: locked

    bool IsAt(int locationId) const;

    // The receiver gets the shared object itself, so it sees the state the attraction has at the
    // time of the click.
    void OnClick() { onButton(cachedAttraction); }

    // ---- It has just been opened
    std::uint32_t OpenLocationSEId() const { return openLocationSEId; }
    void PlayOpenEffect();
    void DestroyOpenEffect();

private:
    Ref<CanvasGroup> openLook, lockLook;
    Ref<SlicedImageFillHorizon> clearStarGauge;
    Ref<Label> attractionName, clearStarCountText;
    Ref<Image> clearStarCompleteImage, attractionImage, clearStarImage;
    Ref<GameObject> challengingRoot;
    Template<Transform> openLocationEffect;
    std::uint32_t openLocationSEId = SE_ID::EVENT_ATTRACTION_OPEN_BANNER;

    Shared<Net::Attraction> cachedAttraction;
    Action<Shared<Net::Attraction>> onButton;
    Ref<GameObject> openEffect;

    REFLECT(EventAttractionSelectIcon, UiBehaviour, openLook, lockLook, Optional(clearStarGauge), attractionName,
            clearStarCountText, Optional(clearStarCompleteImage), attractionImage, clearStarImage,
            Optional(challengingRoot), Optional(openLocationEffect), openLocationSEId)
    METHODS(OnClick)
};

}
