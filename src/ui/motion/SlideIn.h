#pragma once
#include "core/Game.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
}

namespace Orbwell {

// What flies to its place when a screen opens.
struct SlideInBlock {
    Ref<RectTransform> rect;
    Ref<CanvasGroup> group;
    float from = 0;   // units above its place
    float delay = 0;  // seconds
    Vec2 place{0};
    FIELDS(rect, group, from, delay)
};

void RememberPlaces(std::vector<SlideInBlock>& blocks);  // once, before the first time
void SlideIn(const std::vector<SlideInBlock>& blocks);

}
