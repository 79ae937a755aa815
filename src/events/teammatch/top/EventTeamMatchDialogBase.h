#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"

namespace Orbwell {

// A dialog that has the screen for itself: the keys of the match go, too, while it is open.
class EventTeamMatchDialogBase : public UIAutoDisplayFooterHeaderDialogBase {
protected:
    void OnOpen() override;
    void CloseAction(Action<> onComplete) override;

private:
    std::optional<Guard> keys;

    REFLECT(EventTeamMatchDialogBase, UIAutoDisplayFooterHeaderDialogBase)
};

}
