/*
 * Slides the posters sideways by whole pages and hides the arrow that would lead past either end.
 */
#include "unneeded/ui/widget/ChangePoster.h"
#include "engine/tween/Tween.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

constexpr float PAGE_WIDTH = 640;
constexpr float MOVE_TIME = 0.3f;

void ChangePoster::Turn(int pages) {
    turn = std::clamp(turn + pages, -1, 1);
    listArrowLeft->Object().SetActive(turn > -1);
    listArrowRight->Object().SetActive(turn < 1);
    // The instance's number sets this name apart, so that only its own slide is cut short.
    const std::string tweenId = "ChangePoster_" + std::to_string(InstanceId());
    KillTweens(tweenId);
    const Vec3 place = contentParent->LocalPosition();
    // Turn 1 puts the content at x = -640, turn -1 at 640.
    LocalMoveTo(contentParent, {-PAGE_WIDTH * float(turn), place.y, 0}, MOVE_TIME).SetId(tweenId);
}

}
