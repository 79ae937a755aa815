#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class InputField;
}
namespace Orbwell {

// For a player who has lost his account: writes a mail with what he remembers of it.
class UIContactInputDialog : public ClosableDialog {
public:
    void OnClickSend();

private:
    Ref<InputField> nameField, myCharaField, birthDayYearField, birthDayMonthField, startDateField, lastLoginField,
        terminalField;

    REFLECT(UIContactInputDialog, ClosableDialog, nameField, myCharaField, birthDayYearField, birthDayMonthField,
            startDateField, lastLoginField, terminalField)
    METHODS(OnClickSend)
};

}
