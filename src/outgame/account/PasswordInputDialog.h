#pragma once
#include "engine/flow/Answer.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class InputField;
}
namespace Orbwell {

// Asks for the parents' password before a purchase. Whoever opens it checks what was typed.
class PasswordInputDialog : public ClosableDialog {
public:
    Action<std::string> onTapOkAction;
    Action<> onTapCloseAction;

    void OnTapOK();
    void OnClickClose() override;

protected:
    void OnOpen() override;

private:
    Ref<InputField> inputField;

    REFLECT(PasswordInputDialog, ClosableDialog, inputField)
    METHODS(OnTapOK)
};

// Empty where the parents have set none; nothing where the player can't tell it.
Ask<std::string> AskForParentPassword();

}
