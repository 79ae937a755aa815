/*
 * Puts a popup near a given spot and settles overlaps. Take stores the area, clamps the spot,
 * steps down if givesWay is set, then hides other popups it still covers. A popup can be in
 * another's way from Take until Leave clears its area.
 */
#include "ingame/hud/popup/PopupPlace.h"
#include "engine/ui/Canvas.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"

namespace Orbwell {

// The same for all kinds, so that the popups of one chain stay together.
constexpr float FARTHEST = 160;     // praise swells to twice its size
constexpr float BELOW_SCORE = 150;  // leaves room for praise
constexpr float FARTHEST_BESIDE_COUNTER = 80, COUNTER_REACH = 130;
constexpr float STEP_DOWN = 8;

static Vec3 RoomNear(Vec3 worldPosition, const Placement& layer) {
    const auto heightOf = [&](Vec3 place) { return layer.Inside(place).y; };
    const Vec3 won = layer.Inside(worldPosition);
    // The lower of the two heights wins, and beside the combo counter the sideways range halves
    // from 160 to 80: an x of 120 becomes 80 there.
    const float y = std::min(won.y, heightOf(UIManager::I()->GetScorePosition()) - BELOW_SCORE);
    const bool isBesideCounter = std::abs(y - heightOf(UIManager::I()->GetComboPosition())) < COUNTER_REACH;
    const float farthest = isBesideCounter ? FARTHEST_BESIDE_COUNTER : FARTHEST;
    return {std::clamp(won.x, -farthest, farthest), y, 0};
}

void PopupPlace::Take(Vec3 worldPosition, Rect covered, float lowered) {
    area = covered;
    Transform& own = Object().Transform();
    own.SetLocalPosition(RoomNear(worldPosition, Object().Parent()->Transform().WorldPlacement()) -
                         Vec3(0, lowered, 0));

    const auto popups = UIManager::I()->GameActive()->Object().FindComponents<PopupPlace>();
    const auto isInTheWay = [this](const Ref<PopupPlace>& other) { return !other->givesWay && Covers(*other); };
    while (givesWay && std::ranges::any_of(popups, isInTheWay)) own.position.y -= STEP_DOWN;

    for (const Ref<PopupPlace>& other : popups) {
        if (!Covers(*other)) continue;
        // Only the alpha goes; nothing here stops the other's routines, so what it carries can
        // still arrive.
        other->Object().GetComponent<CanvasGroup>()->alpha = 0;
        other->Leave();
    }
    // An earlier Take by another popup may have hidden this one.
    Object().GetComponent<CanvasGroup>()->alpha = 1;
}

bool PopupPlace::Covers(const PopupPlace& other) const {
    if (&other == this || !other.area) return false;
    const Rect a = Covered(), b = other.Covered();
    return a.min.x < b.max.x && b.min.x < a.max.x && a.min.y < b.max.y && b.min.y < a.max.y;
}

// Needs a set area: Take sets its own first, and Covers checks the other's.
Rect PopupPlace::Covered() const {
    const Vec2 middle = Object().Transform().LocalPosition();
    return {middle + area->min, middle + area->max};
}

}
