#include "ingame/skill/SkillManager.h"
#include "ingame/record/InGameRecorder.h"

namespace Orbwell {

Routine SkillManager::PrepareStage(std::shared_ptr<InGameParam>) {
    const auto& leader = GameManager::I()->MyCharaData();
    requiredSkillPoint = leader ? leader->RequiredSkillPoint : 0;
    skillPoint = 0;
    co_return;
}

void SkillManager::AddSkillPoint(float points) {
    if (GameManager::I()->CurrentMode() == GameManager::Mode::GAME_OVER) return;
    GameManager::I()->Recorder().ReceiveGainSkillPointInfo(skillPoint, points);
    skillPoint = std::min(skillPoint + points, requiredSkillPoint);
    onUpdateSkillPoint(FillRate());
}

}
