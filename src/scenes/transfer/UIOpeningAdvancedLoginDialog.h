#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell::Net {
enum class ExternalServiceType : int;
}
namespace Orbwell {

enum class Message : int;
class UIAdvancedLoginInputDialog;
class UIContactInputDialog;
class UIOpeningExternalServiceAccountNotFoundDialog;

// Brings an account over from another device: by the phone's game services, a migration number, or another service.
class UIOpeningAdvancedLoginDialog : public ClosableDialog {
public:
    void OpenDialog(Action<> onCompleteLogin);

    void OnClickSameOS();
    void OnClickOtherOS();
    void OnClickKolo();
    void OnClickContact();

    // For whoever signs in to that service. This edition has no way to, and so no button.
    void OnSuccessSiwaLogin(const std::string& token);

private:
    static Routine LeaveKolo();
    Routine LoginPlatform();
    Routine AskForNumber();
    Routine LogInWith(Net::ExternalServiceType service, std::string token, Message success);
    void TellSuccess(Message message);
    void OnCompleteAdvancedLogin();

    Ref<GameObject> koloButton;
    Ref<UIAdvancedLoginInputDialog> advancedLoginInputDialog;
    Ref<UIContactInputDialog> contactInputDialog;
    Ref<UIOpeningExternalServiceAccountNotFoundDialog> accountNotFoundDialog;
    Action<> onCompleteLogin;
    RoutineHandle loggingIn;

    REFLECT(UIOpeningAdvancedLoginDialog, ClosableDialog, koloButton)
    METHODS(OnClickSameOS, OnClickOtherOS, OnClickKolo, OnClickContact)
};

}
