/*
 * Pins a logo to the top of a slot object, plays its animation once through and then releases the
 * place that held it there.
 */
#include "town/street/dialogs/UI_TownGradeUpLogo.h"
#include "engine/animation/Animator.h"
#include "town/street/slot/StreetSlotObject.h"
#include "town/ui/WorldWidget.h"

namespace Orbwell {

constexpr const char* GradeUpLogoAnimationKey = "UI_GradeUP";

void UI_TownGradeUpLogo::Show(const StreetSlotObject& object) {
    const Ref<Transform> transform = object.Object().Transform();
    place->Follow(transform, object.TopPos() - transform->WorldPosition());
    StartRoutine(Play());
}

Routine UI_TownGradeUpLogo::Play() {
    gradeUpLogoAnimator->Play(GradeUpLogoAnimationKey);
    // Without this frame, the check below could still read the state from before Play.
    co_await NextFrame();
    co_await Until([this] { return gradeUpLogoAnimator->CurrentState().normalizedTime >= 1; });
    place->Release();
}

}
