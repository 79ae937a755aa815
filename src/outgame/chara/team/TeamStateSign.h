#pragma once
#include "core/Game.h"

namespace Orbwell {

class TeamUIData;

// The sign of the pomms that can't play now, as the present event draws it. The hub has one, for all that show it.
class TeamStateSign : public Singleton<TeamStateSign> {
public:
    void EnableBreakLogo(bool enable) { Show(enable, false); }
    void EnableLockedLogo(bool enable) { Show(false, enable); }

private:
    void OnFrame() override;
    void Dress();
    void Show(bool isBreak, bool isLocked);

    Ref<GameObject> breakLogoRoot;

    Ref<TeamUIData> look;
    Ref<GameObject> breakLogoObj, lockedLogoObj;

    REFLECT(TeamStateSign, Behaviour, breakLogoRoot)
};

}
