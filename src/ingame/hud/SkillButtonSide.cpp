/*
 * Reads the side from the saved settings, and takes the right while there are none to read.
 */
#include "ingame/hud/SkillButtonSide.h"
#include "data/GlobalDataManager.h"
#include "data/save/ConfigSaveData.h"

namespace Orbwell {

int SkillButtonSide() {
    const auto data = GlobalDataManager::I();
    const bool isLeft = data && data->ConfigSaveData && data->ConfigSaveData->IsSkillButtonLeft();
    return isLeft ? SkillButtonPositionLeft : SkillButtonPositionRight;
}

}
