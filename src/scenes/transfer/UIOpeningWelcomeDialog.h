#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class UIOpeningAdvancedLoginDialog;
class UIOpeningRegisterDialog;

// On a device without an account: begin anew, or bring one over. In this edition the publisher's login decides that.
class UIOpeningWelcomeDialog : public ClosableDialog {
public:
    // The action runs when the player has an account, by either way.
    void OpenDialog(Action<> onCompleteLogin);

    void OnClickRegister();
    void OnClickAdvancedLogin();
    void OnClickClose() override;  // asks whether to leave the game

private:
    template<class T>
    void GoOnWith(Ref<T>& dialog);

    Ref<UIOpeningRegisterDialog> registerDialog;
    Ref<UIOpeningAdvancedLoginDialog> advancedLoginDialog;
    Action<> onCompleteLogin;

    REFLECT(UIOpeningWelcomeDialog, ClosableDialog)
    METHODS(OnClickRegister, OnClickAdvancedLogin)
};

}
