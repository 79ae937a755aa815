#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class UISelectButtonGroup;

// On which side of a stage the button of the skill is.
class UIPuzzleSettingDialog : public ClosableDialog {
public:
    void OnSkillButtonSettingChanged();

protected:
    void OnOpen() override;

private:
    Ref<UISelectButtonGroup> skillButtonSettingGroup;

    REFLECT(UIPuzzleSettingDialog, ClosableDialog, skillButtonSettingGroup)
    METHODS(OnSkillButtonSettingChanged)
};

}
