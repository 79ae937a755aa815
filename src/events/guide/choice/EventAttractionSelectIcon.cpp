/*
 * Draws an attraction as an icon with its picture, name, stars and lock. SetUp stores the
 * attraction and the click handler and sets the look; afterwards the dialog can change the
 * pictures, fade the lock away and play or remove the opening effect.
 */
#include "events/guide/choice/EventAttractionSelectIcon.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/map/Attraction.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

void EventAttractionSelectIcon::SetUp(Shared<Net::Attraction> attraction, const std::string& starCountFormat,
                                      Action<Shared<Net::Attraction>> onClick) {
    cachedAttraction = std::move(attraction);
    onButton = std::move(onClick);
    SetOpenLook(cachedAttraction->IsOpen() ? 1 : 0);
    const int won = cachedAttraction->GetClearStarAmount(), total = cachedAttraction->GetTotalClearStarAmount();
    attractionName->text = cachedAttraction->Name;
    clearStarCountText->text = Format(starCountFormat, won, total);
    // 6 of 8 stars fill 0.75; with no stars to win the gauge stays empty instead of dividing by
    // zero.
    if (clearStarGauge) clearStarGauge->SetFillAmount(total > 0 ? float(won) / float(total) : 0);
    // Without a complete mark the count stays visible even at full stars.
    if (!clearStarCompleteImage) return;
    clearStarCompleteImage->Object().SetActive(won == total);
    clearStarCountText->SetEnabled(won != total);
}

void EventAttractionSelectIcon::SetSprite(Ref<Sprite> picture, Ref<Sprite> star) {
    if (picture) attractionImage->sprite = picture;
    if (star) clearStarImage->sprite = star;
}

void EventAttractionSelectIcon::SetIsChallenging(bool isChallenging) { SetActiveCheck(challengingRoot, isChallenging); }

void EventAttractionSelectIcon::SetOpenLook(float openness) {
    // The two looks cross-fade: an openness of 0.25 leaves the lock at 0.75.
    openLook->alpha = openness;
    lockLook->alpha = 1 - openness;
}

bool EventAttractionSelectIcon::IsAt(int locationId) const {
    return cachedAttraction && cachedAttraction->LocationId == locationId;
}

void EventAttractionSelectIcon::PlayOpenEffect() {
    if (!openLocationEffect) return;
    openEffect = openLocationEffect.Instantiate(Object()).Object();
    PlaySE(openLocationSEId);
}

// openEffect is emptied as the object is handed over, so no stale reference is left behind.
void EventAttractionSelectIcon::DestroyOpenEffect() { Utility::DestroySceneObject(std::exchange(openEffect, nullptr)); }

}
