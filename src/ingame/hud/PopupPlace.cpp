/*
 * Places a popup by its world position, then corrects it in the local space of its parent, where
 * its siblings are compared with it.
 */
#include "ingame/hud/PopupPlace.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

constexpr float FARTHEST = 200;
constexpr Vec2 COVERED{170, 64};  // around its middle
constexpr float PALE = 0.05f;     // the layers of its outline add up

void PlacePopup(GameObject& popup, Vec3 worldPosition, float lowered) {
    popup.Transform().SetWorldPosition(worldPosition);
    const Vec3 won = popup.Transform().LocalPosition();
    const Vec3 place{std::clamp(won.x, -FARTHEST, FARTHEST), won.y - lowered, 0};
    popup.Transform().SetLocalPosition(place);

    for (const auto& other : popup.Parent()->Children()) {
        // Both distances must be below the limits: 150 across and 60 up is covered, 170 across is
        // not.
        const Vec3 distance = glm::abs(other->Transform().LocalPosition() - place);
        if (other->name == popup.name && distance.x < COVERED.x && distance.y < COVERED.y)
            other->GetComponent<CanvasGroup>()->alpha = PALE;
    }
    // Comes after the loop, which also meets the popup itself at distance 0 and turns it pale.
    popup.GetComponent<CanvasGroup>()->alpha = 1;
}

}
