#pragma once
#include "outgame/map/info/UIOpeningDirectionConfirmDialog.h"

namespace Orbwell {

// Below the scene that tells of a completed mission. After the last of them the player may go and fetch his rewards.
class UICompletedMissionDirectionConfirmDialog : public UIOpeningDirectionConfirmDialog {
public:
    std::string ActionUrl;

    void SetIsLastDirection(bool isLast);

    void OnClickReceiveAction();
    void OnClickCloseAction() { OnClickAction(); }

private:
    Ref<GameObject> next, receiveOrClose;

    REFLECT(UICompletedMissionDirectionConfirmDialog, UIOpeningDirectionConfirmDialog, next, receiveOrClose)
    METHODS(OnClickReceiveAction, OnClickCloseAction)
};

}
