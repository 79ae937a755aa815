#pragma once
#include "engine/base/DateTime.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class InputField;
}
namespace Orbwell {

// Asks for a password, for which the server issues a migration number. Whether both entries are the same is for the
// server to say.
class UIAdvancedRegisterInputDialog : public ClosableDialog {
public:
    Action<std::int64_t, DateTime> onSuccess;  // the number, and until when it holds

    bool CheckIsValid() const;
    void OnClickOk();

protected:
    void OnInit() override;

private:
    void UpdateButton(std::string = {});

    Ref<InputField> passwordField, confirmField;
    Ref<Button> okButton;

    REFLECT(UIAdvancedRegisterInputDialog, ClosableDialog, passwordField, confirmField, okButton)
    METHODS(OnClickOk)
};

}
