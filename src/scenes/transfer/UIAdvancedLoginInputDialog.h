#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class InputField;
}
namespace Orbwell {

// Logs in with the migration number and the password from the player's other device.
class UIAdvancedLoginInputDialog : public ClosableDialog {
public:
    void OpenDialog(Action<> onSuccess);  // which runs when it has closed
    void OnClickOk();

private:
    std::optional<std::int64_t> Number() const;

    std::array<Ref<InputField>, 4> numberFields;
    Ref<InputField> passwordField;
    Action<> onSuccess;

    REFLECT(UIAdvancedLoginInputDialog, ClosableDialog, numberFields, passwordField)
    METHODS(OnClickOk)
};

}
