#include "ingame/skill/SkillManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/InGameData.h"

namespace Orbwell {

Routine SkillManager::PrepareStage(std::shared_ptr<InGameParam> param) {
    const auto& leader = GameManager::I()->MyCharaData();
    requiredSkillPoint = leader ? leader->RequiredSkillPoint : 0;
    skillPoint = 0;
    AddSkillPoint(param->inGameData->InitSkillPoint);
    co_return;
}

void SkillManager::AddSkillPoint(float points) {
    if (GameManager::I()->CurrentMode() == GameManager::Mode::GAME_OVER) return;
    skillPoint = std::min(skillPoint + points, requiredSkillPoint);
    onUpdateSkillPoint(FillRate());
}

}
