#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// Asks whether the player really gives the stage up. Then it tells the server, and leaves.
class UIPauseConfirm : public DialogBase {
public:
    // The menu comes back unless the stage is left.
    bool OpenOver(DialogBase& menu);
    void EscapeClose() override { OnClickBack(); }

    void OnClickBack();
    void OnClickBackOutGame();

protected:
    void OnOpen() override;

private:
    bool IsButtonDisable() const;
    Routine BackOutGame();
    void GoBackOutGame();

    Ref<GameObject> itemConfirmText, supportConfirmText;  // what else is lost
    Ref<DialogBase> pauseMenu;

    REFLECT(UIPauseConfirm, DialogBase, itemConfirmText, supportConfirmText)
    METHODS(OnClickBack, OnClickBackOutGame)
};

}
