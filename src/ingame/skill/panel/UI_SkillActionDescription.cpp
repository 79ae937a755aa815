/*
 * Shows the text of a waiting skill, with an appearing animation if there is an animator, and the
 * seconds left.
 */
#include "ingame/skill/panel/UI_SkillActionDescription.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UI_SkillActionDescription::Show(const std::string& description) {
    descriptionText->text = description;
    if (descriptionTextAnimtor) descriptionTextAnimtor->Play(descriptionTextAppearAnimName);
}

void UI_SkillActionDescription::UpdateRestTimeText(std::optional<float> seconds) {
    restTimeTextRoot->SetActive(seconds.has_value());
    // The fraction is cut off: 4.9 shows as 4, and the last second as 0.
    if (seconds) restTimeText->text = std::to_string(int(*seconds));
}

}
