#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class UIOpeningExternalServiceAccountFoundDialog;
class UIOpeningNameInputDialog;

// A new player begins with his account of the messaging service, or without.
class UIOpeningRegisterDialog : public ClosableDialog {
public:
    // Where there is no such service, the question for his name comes at once.
    void OpenDialog(Action<> onCompleteLogin);

    void OnClickKolo();
    void OnClickNormal();

private:
    void OnCompleteKoloLogin(bool isSuccess);
    Routine LogInWithKolo();
    void OnCompleteAdvancedLogin();
    void AskForName();

    Ref<Image> tipsImage;
    Ref<UIOpeningNameInputDialog> nameInputDialog;
    Ref<UIOpeningExternalServiceAccountFoundDialog> koloAccountFoundDialog;
    Action<> onCompleteLogin;

    REFLECT(UIOpeningRegisterDialog, ClosableDialog, tipsImage)
    METHODS(OnClickKolo, OnClickNormal)
};

}
