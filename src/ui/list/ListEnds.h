#pragma once
#include "core/Game.h"
#include "engine/tween/Ease.h"

namespace Engine {
class Scrollbar;
class ScrollView;
}

namespace Orbwell {

// What happens at the ends of a list beside the pull of its scroll view.
class ListEnds {
public:
    MEMBER_ENUM(BarPos, int, None, Top, Bottom, Left, Right)

    static constexpr const char* SCROLL_VIEW_TWEEN_ID = "scroll_view_tween_id";
    static constexpr float SCROLL_BAR_MIN_SIZE = 0.01f;

    // The bar is at its smallest once the content is pulled about a third of the bar's size past an end.
    static float LongestPull(float barSize) { return barSize / 2.87f; }

    // How far the content is pulled past an end, as a part of what the view hides.
    static float Pull(const Engine::ScrollView& view, Vec2 normalizedPosition);
    static void ShrinkBar(Scrollbar& bar, float pull, float leastPull, float longestPull,
                          float minSize = SCROLL_BAR_MIN_SIZE);

    // A list that is thrown against an end goes on a little: once, until it has left that end.
    void Bounce(Engine::ScrollView& view, float barValue, Ease ease, float velocityCoef = 0.04f,
                float moveDuration = 0.3f);

    BarPos currentBarPos = BarPos::None;  // where it did so last
};

}
