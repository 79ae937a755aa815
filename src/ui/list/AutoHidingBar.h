#pragma once
#include "core/Game.h"
#include "ui/list/Axis.h"

namespace Engine {
class CanvasGroup;
class ScrollView;
}

namespace Orbwell {

// The bar of a scroll view, which shows while the content moves and fades out some time after.
class AutoHidingBar {
public:
    // Hides the view's bar for that axis, and lets the view move only along it. A view may have none.
    void Take(Engine::ScrollView& view, Axis axis);

    bool Exists() const { return bool(group); }

    // At once, or away within a second.
    void Enable(bool show);

    // How long it stays from now on. After 0 it stays for good.
    void KeepFor(float seconds) { hideTime = seconds; }

    // To be called each frame. Tells whether the content has moved.
    bool Follow(float offset, float step, bool mayHide = true);

private:
    Ref<CanvasGroup> group;
    bool isShown = false;
    float hideTime = 0;
    float offsetBefore = 0;
};

}
