/*
 * Sets the logo, background and point text of a reward dialog, leaving out the parts that its
 * template doesn't have.
 */
#include "events/totalpoint/reward/EventRewardDialogBase.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void EventRewardDialogBase::SetLogo(Ref<Sprite> sprite) {
    if (!logoImage) return;
    logoImage->Object().SetActive(bool(sprite));
    if (sprite) logoImage->sprite = sprite;
}

void EventRewardDialogBase::SetBg(Ref<Sprite> sprite) {
    // Without a sprite the present background stays, while a missing logo is hidden.
    if (bgImage && sprite) bgImage->sprite = sprite;
}

void EventRewardDialogBase::SetTotalPointText(const std::string& text) {
    if (pointText) pointText->text = text;
}

}
