/*
 * Notes the real time whenever the canvas above goes from hidden to shown; without a canvas it
 * counts as hidden.
 */
#include "engine/ui/ReadFirst.h"
#include "engine/object/World.h"
#include "engine/ui/Canvas.h"

namespace Engine {

void ReadFirst::OnLateFrame() {
    const auto canvas = Object().FindComponentAbove<Canvas>();
    const bool isShownNow = canvas && canvas->IsShown();
    if (!std::exchange(isShown, isShownNow) && isShownNow) timeOfAppearance = World::I().clock.RealTime();
}

}
