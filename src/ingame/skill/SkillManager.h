#pragma once
#include "core/util/Listeners.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

// The skill of the deck's leader, and the gauge that its broken pomms fill.
class SkillManager : public Singleton<SkillManager>, public IStagePart {
public:
    Routine PrepareStage(std::shared_ptr<InGameParam> param) override;

    void AddSkillPoint(float points);  // not after the end of the stage
    float CurrentSkillPoint() const { return skillPoint; }
    float RequiredSkillPoint() const { return requiredSkillPoint; }
    bool IsFullSkillPoint() const { return skillPoint >= requiredSkillPoint; }
    Event<float> onUpdateSkillPoint;  // how full the gauge is, from 0 to 1
    LISTENERS(UpdateSkillPoint, FillRate())
    float FillRate() const { return requiredSkillPoint > 0 ? std::min(1.f, skillPoint / requiredSkillPoint) : 1; }

    // Where the characters fly that fill the gauge.
    Ref<Engine::Transform> skillButton;

private:
    float skillPoint = 0;
    float requiredSkillPoint = 0;

    REFLECT(SkillManager, Behaviour, Optional(skillButton))
};

}
