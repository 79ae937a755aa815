/*
 * Shows one place for a pomm as a face, as an invitation to add one, or as neither when inactive.
 * A new pomm's picture stays hidden until its sprite has loaded.
 */
#include "photo/posing/PhotoStudioPommButton.h"
#include "core/resource/ResourceManager.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

void PhotoStudioPommButton::Set(int charaId, bool isActive) {
    const bool isOther = std::exchange(pommId, charaId) != charaId;
    button->isInteractable = isActive;
    addTextObject->SetActive(isActive && !AlreadySetPomm());
    pommImage->SetEnabled(isActive && AlreadySetPomm() && !isOther);
    if (!isActive || !AlreadySetPomm() || !isOther) return;
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, [this, charaId](Ref<Sprite> face) {
                                                                       // The place may have got another pomm or become
                                                                       // inactive during the load, so both are looked at
                                                                       // again.
                                                                       if (charaId != pommId) return;
                                                                       pommImage->sprite = face;
                                                                       pommImage->SetEnabled(button->isInteractable);
                                                                   }});
}

}
