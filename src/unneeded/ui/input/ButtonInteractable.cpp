/*
 * Shows the cover just while the button isn't interactable, and checks each frame, so changes made
 * on the button itself count too.
 */
#include "unneeded/ui/input/ButtonInteractable.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

void ButtonInteractableCover::SetInteractable(bool value) {
    if (button) button->isInteractable = value;
    Show();
}

void ButtonInteractableCover::Show() {
    if (button && coverImage) coverImage->SetEnabled(!button->isInteractable);
}

}
