#pragma once
#include "core/Game.h"

namespace Orbwell {

// The sign of the pomms that can't play now, as the present event draws it.
class TeamStateSign : public Behaviour {
public:
    void EnableBreakLogo(bool enable) { Show(enable, false); }
    void EnableLockedLogo(bool enable) { Show(false, enable); }

private:
    void OnWake() override;
    void Show(bool isBreak, bool isLocked);

    Ref<GameObject> breakLogoRoot;
    Ref<GameObject> breakLogoObj, lockedLogoObj;

    REFLECT(TeamStateSign, Behaviour, breakLogoRoot)
};

}
