/*
 * Plays the "Show" motion and reports whether it still runs; the first IsPlaying after Show uses
 * up a flag and answers true without asking the animator.
 */
#include "unneeded/town/ui/UI_TownPommLevelUpAnimation.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

void UI_TownPommLevelUpAnimation::Show() {
    animationObj->SetActive(true);
    animator->speed = 1;
    animator->Play("Show");
    isPlayFrame = true;
}

void UI_TownPommLevelUpAnimation::Hide() {
    animator->speed = 0;
    animationObj->SetActive(false);
}

bool UI_TownPommLevelUpAnimation::IsPlaying() {
    return std::exchange(isPlayFrame, false) || animator->CurrentState().normalizedTime < 1;
}

}
