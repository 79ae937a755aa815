/*
 * Lets a hidden mark flicker, be found by a tap and fade away. A tap counts once; what follows is
 * left to onFound, or to Vanish if nobody listens.
 */
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGHiddenMark.h"
#include "engine/base/Text.h"
#include "engine/draw/Renderer.h"

namespace Orbwell {

constexpr float FLASH = 0.8f, FLASH_SECONDS = 0.3f;
constexpr float POP_SCALE = 3, POP_SECONDS = 0.2f;

int AreaInName(const GameObject& thing) {
    // Reads the number after the last underscore: "Mark_B_12" gives 12, and a name without one
    // gives -1.
    const std::size_t line = thing.name.rfind('_');
    return line == std::string::npos ? -1 : LeadingNumber(std::string_view(thing.name).substr(line + 1), -1);
}

void EventTop10012RoundBGHiddenMark::Flicker() {
    Sequence twice;
    // Four fades of 0.3 seconds, so the mark is dark again after 1.2.
    for (const float alpha : {FLASH, 0.f, FLASH, 0.f})
        twice.Append(FadeTo(addRenderer->color, *addRenderer, alpha, FLASH_SECONDS));
    flashing = twice;
}

void EventTop10012RoundBGHiddenMark::OnTapUp() {
    EventTapableGameObject::OnTapUp();
    // Later taps end here, so onFound cannot run twice for one mark.
    if (std::exchange(isFound, true)) return;
    SetColliderEnable(false);
    // A flicker still running would draw the light back to 0 while it is being lit.
    flashing.Kill();
    FadeTo(addRenderer->color, *addRenderer, 1, FLASH_SECONDS);
    Transform& light = addRenderer->Object().Transform();
    Sequence pop;
    pop.Append(ScaleTo(light, Vec3(POP_SCALE), POP_SECONDS).SetEase(Ease::OutCubic));
    pop.Append(ScaleTo(light, Vec3(1), POP_SECONDS).SetEase(Ease::InCubic));
    if (onFound) onFound(*this);
    else Vanish();
}

void EventTop10012RoundBGHiddenMark::Vanish() {
    FadeTo(addRenderer->color, *addRenderer, 0, FLASH_SECONDS);
    FadeTo(cachedRenderer->color, *cachedRenderer, 0, FLASH_SECONDS).OnComplete({this, [this] {
                                                                                     Object().SetActive(false);
                                                                                 }});
}

}
