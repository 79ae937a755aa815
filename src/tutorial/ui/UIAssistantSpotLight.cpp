/*
 * Picks the hole of the spotlight and its edge, by type from two parallel lists or as a custom
 * sprite without an edge.
 */
#include "tutorial/ui/UIAssistantSpotLight.h"

namespace Orbwell {

void SpotLightImage::ChangeSprite(PrimitiveLightType newType) {
    if (newType == PrimitiveLightType::None || newType == type) return;
    // None has no sprites, so Circle takes place 0 in both lists. A type past the end of holes is
    // ignored, but edges must reach as far, since at() throws.
    const auto place = std::size_t(newType) - 1;
    if (place < holes.size()) Show(newType, holes[place], edges.at(place));
}

void SpotLightImage::ChangeSprite(Ref<Sprite> sprite) {
    if (sprite) Show(PrimitiveLightType::Custom, sprite, nullptr);
}

void SpotLightImage::Show(PrimitiveLightType newType, Ref<Sprite> hole, Ref<Sprite> edge) {
    type = newType;
    cachedImage->sprite = hole;
    subCachedImage->sprite = edge;
    subCachedImage->SetEnabled(bool(edge));
}

}
