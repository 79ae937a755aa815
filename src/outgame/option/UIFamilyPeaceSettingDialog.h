/*
 * A dialog with two forms, one to set a password and one to remove it. The caller picks the form
 * with SetDialogType and then opens it, as OnOpen reads the type.
 */
#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class InputField;
}
namespace Orbwell {

// Sets the password that parents put before purchases, or removes it.
class UIFamilyPeaceSettingDialog : public ClosableDialog {
public:
    MEMBER_ENUM(FamilyPeaceSettingType, int, On, Off)

    void SetDialogType(FamilyPeaceSettingType type) { diologType = type; }  // before it opens

    void OnSubmitTrueOnButtonClick();
    void OnSubmitTrueOffButtonClick();

protected:
    void OnOpen() override;

private:
    // Defined in the source file, which is enough because only the two handlers there use it.
    template<class Api>
    void Submit(Api api, Ref<Button> button);

    Ref<GameObject> FamilyPeaceSettingOnContent, FamilyPeaceSettingOffContent;
    Ref<InputField> passwordFiled, confirmPasswordFiled, trueOffPasswordFiled;
    Ref<Button> submitTrueOnButton, submitTrueOffButton;
    // Keeps its value from one opening to the next, so it has to be set before each.
    FamilyPeaceSettingType diologType = FamilyPeaceSettingType::On;

    REFLECT(UIFamilyPeaceSettingDialog, ClosableDialog, FamilyPeaceSettingOnContent, FamilyPeaceSettingOffContent,
            passwordFiled, confirmPasswordFiled, trueOffPasswordFiled, submitTrueOnButton, submitTrueOffButton)
    METHODS(OnSubmitTrueOnButtonClick, OnSubmitTrueOffButtonClick)
};

}
