#pragma once
#include "core/Game.h"

namespace Orbwell {

class TeamUIData;

// The sign of the pomms that can't play now, as the present event draws it. The hub has one, for all that show it. They
// rest, unless the event says that what comes next locks them out.
class TeamStateSign : public Singleton<TeamStateSign> {
public:
    void EnableLockedLogo(bool enable) { isLocked = enable; }

private:
    void OnFrame() override;
    void Dress();

    Ref<GameObject> breakLogoRoot;

    Ref<TeamUIData> look;
    bool isLocked = false;
    Ref<GameObject> breakLogoObj, lockedLogoObj;

    REFLECT(TeamStateSign, Behaviour, breakLogoRoot)
};

}
