/*
 * Shows a choice and passes the selection to the callback given to Show.
 */
#include "ingame/skill/panel/UI_SkillActionJumpSelect.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UI_SkillActionJumpSelect::Show(Action<int> onSelected) {
    onSelect = std::move(onSelected);
    animator->Play("Show");
}

void UI_SkillActionJumpSelect::UpdateRemainingTimeText(int remainingTime) {
    remainingTimeText->text = std::to_string(remainingTime);
}

void UI_SkillActionJumpSelect::Hide() {
    // The callback is dropped at once, though the object lives on until its animator reaches the
    // state Hidden.
    onSelect = {};
    animator->Play("Hide");
    StartRoutine(DestroyWhenHidden());
}

Routine UI_SkillActionJumpSelect::DestroyWhenHidden() {
    co_await Until([this] { return animator->CurrentState().IsName("Hidden"); });
    Object().Destroy();
}

}
