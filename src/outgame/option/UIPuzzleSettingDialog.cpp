/*
 * Shows on which side the skill button is and changes it in the local config. Each change is saved
 * at once, so closing has nothing left to do.
 */
#include "outgame/option/UIPuzzleSettingDialog.h"
#include "data/GlobalDataManager.h"
#include "data/save/ConfigSaveData.h"
#include "ui/select/UISelectButtonGroup.h"

namespace Orbwell {

constexpr int LEFT_BUTTON = 0;
constexpr int RIGHT_BUTTON = 1;

void UIPuzzleSettingDialog::OnOpen() {
    skillButtonSettingGroup->SetUp(GlobalDataManager::I()->ConfigSaveData->IsSkillButtonLeft() ? LEFT_BUTTON
                                                                                               : RIGHT_BUTTON);
}

void UIPuzzleSettingDialog::OnSkillButtonSettingChanged() {
    ConfigSaveData& config = *GlobalDataManager::I()->ConfigSaveData;
    // The stored value isn't the index: index 0 is stored as leftPosition, index 1 as 0.
    config.SetSkillButtonPosition(
        skillButtonSettingGroup->CurrentSelectIndex() == LEFT_BUTTON ? ConfigSaveData::leftPosition : 0);
    config.Save();
}

}
