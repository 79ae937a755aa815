#pragma once
#include "core/Game.h"

namespace Orbwell {

class LaunchPad;

// The finger on the stage: it pulls the sling, also from afar, or taps the bench.
class InputManager : public Singleton<InputManager> {
public:
    // Who needs the player's hands for something else ends the touch.
    std::vector<std::function<bool()>> blockers;
    void Reset();

    // Whether the sling follows a touch from afar while it lasts.
    bool DragNewModeOpen = true;

protected:
    void OnFrame() override;

private:
    bool IsBlocked() const;
    void Begin(Vec2 place);
    void Track(Vec2 place);
    Vec2 OnField(Vec2 screen) const;

    Ref<LaunchPad> touchedPad;
    bool isNewAttackMode = false;  // from afar, the pull is mirrored: the finger points where the shot goes
    bool hasLostFinger = false;    // to one that may have come by chance, and so shoots nothing

    REFLECT(InputManager, Behaviour, DragNewModeOpen)
};

}
