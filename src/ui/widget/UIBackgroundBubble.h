#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

// A bubble that rises behind a screen, again and again, each time at another place, size and speed.
class UIBackgroundBubble : public Behaviour {
protected:
    void OnFirstFrame() override;
    void OnDestroy() override { rise.Kill(); }

private:
    void Rise(float fromHeight, Ease wobble);

    Tween rise;

    REFLECT(UIBackgroundBubble, Behaviour)
};

}
