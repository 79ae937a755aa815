#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

// A panel at the upper or lower edge, which slides out of view and back. The latest wish wins.
class SlidingPanel : public UiBehaviour {
public:
    void Show() { Slide(0); }
    void Hide();

private:
    void Slide(float y);

    Tween slide;

    REFLECT(SlidingPanel, UiBehaviour)
};

}
