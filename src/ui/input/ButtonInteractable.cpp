/*
 * Sets a button's flag and gives its listed images and labels the colours that match; without a
 * button neither happens.
 */
#include "ui/input/ButtonInteractable.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

void ButtonInteractableGroup::SetInteractable(bool value) {
    if (button) button->isInteractable = value;
    Show();
}

void ButtonInteractableGroup::Show() {
    if (!button) return;
    const bool isNormal = button->isInteractable;
    // Entries whose picture is not set are passed over.
    for (const ImageInfo& info : childImages)
        if (info.image) info.image->color = isNormal ? info.normalColor : info.disableColor;
    for (const TextInfo& info : childTexts)
        if (info.text) info.text->color = isNormal ? info.normalColor : info.disableColor;
}

}
