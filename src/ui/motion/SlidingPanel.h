#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

// A panel at the upper or lower edge, clear of what a notch hides. It slides out of view and back; the latest wish
// wins.
class SlidingPanel : public UiBehaviour {
public:
    void Show() { Slide(ShownY()); }
    void Hide();

private:
    void OnWake() override;
    bool IsAbove() const { return Rectangle().anchorMin.y > 0.5f; }
    float ShownY() const;
    void Slide(float y);

    Tween slide;

    REFLECT(SlidingPanel, UiBehaviour)
};

}
