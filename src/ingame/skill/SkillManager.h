#pragma once
#include "core/util/Listeners.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

namespace Skill {
class Player;
class Sequence;
}

// The skill of the deck's leader, and the gauge that its broken pomms fill.
class SkillManager : public Singleton<SkillManager>, public IStagePart, public IPauser {
public:
    Routine PrepareStage(Shared<InGameParam> param) override;

    // ---- The gauge

    void AddSkillPoint(float points);  // not after the end of the stage
    void SetSkillReady();              // by an item, an order or a continue
    float CurrentSkillPoint() const { return skillPoint; }
    float RequiredSkillPoint() const { return requiredSkillPoint; }
    bool IsFullSkillPoint() const;
    Event<float> onUpdateSkillPoint;  // how full the gauge is, from 0 to 1
    LISTENERS(UpdateSkillPoint, FillRate())
    float FillRate() const;

    // ---- Its use

    bool IsAvailableSkill() const;
    void DoSkill();  // nothing when it isn't available
    bool IsPlaying() const { return isPlaying; }
    Event<bool> onSkillPlaying;
    LISTENERS(SkillPlaying, isPlaying)
    Event<> onUseSkill;
    LISTENERS(UseSkill)

    void StopMovie();

    void OnPause() override;
    void OnResume() override;

    // ---- Only other editions call these

    bool isFinishedPlaying() const;  // its movie, if it has one

protected:
    void Init() override;

private:
    Routine LoadSkill(Shared<const BubbleCharaData> leader);
    void SetSkillPoint(float points);
    void SetIsPlaying(bool playing);
    void OnChangeCurrentMode(GameManager::Mode mode);
    Routine WaitForEndOfSkill();
    Routine Chance();

    Ref<Skill::Player> skillPlayer;
    Ref<Skill::Sequence> skillSequence;
    float skillPoint = 0;
    float requiredSkillPoint = -1;  // below 0: there is no skill in this stage
    float requiredVariableSkillPoint = 0;
    bool isPlaying = false;
    RoutineHandle chance;  // to use what SetSkillReady has filled

    REFLECT(SkillManager, Behaviour)
};

}
