/*
 * Reports a touch on the skin and bursts by turning the skin off beside a breaking effect.
 */
#include "town/minigame/TownCharaModelBubble.h"
#include "engine/physics/Physics3D.h"
#include "town/view/TownInputManager.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

void TownCharaModelBubble::OnWake() {
    // onTap is looked up at each touch, so owners can set it later.
    skin->onTapDownAction = {this, [this] { onTap(); }};
}

void TownCharaModelBubble::Pop() {
    skin->Object().SetActive(false);
    bubbleBreakEffect->Play();
}

bool TownCharaModelBubble::IsWhole() const { return skin->Object().IsActive(); }
void TownCharaModelBubble::SetEnableCollider(bool enabled) {
    skin->Object().GetComponent<Collider3D>()->SetEnabled(enabled);
}

}
