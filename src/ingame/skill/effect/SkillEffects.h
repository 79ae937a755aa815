#pragma once
#include "ingame/chara/BubbleChara.h"
#include "ingame/skill/effect/SkillEffectPool.h"

namespace Orbwell {

namespace Skill {
class Sequence;
}

// The particles of the leader's skill and of instructions, and those that go from pomm to pomm as these come onto the
// launch pad and are shot.
class SkillEffects : public Singleton<SkillEffects> {
public:
    enum class EndActionType { Clean = 0, Stop = 2 };

    void PrepareStage();
    void LoadSkillEffect(const Skill::Sequence& sequence);  // its bundle is open

    // ---- In the field

    // An idle one; none where the skill has no such effect.
    Ref<ParticleEffect> CreateFixedPositionSkillEffect(const std::string& effectPath);

    Ref<SkillEffectPool> FindSkillEffectPool(const std::string& path) const;
    Routine InitEffectPool(std::string bundle, std::string objectName);  // unless there is one of that name

    // ---- For the next shots

    void SetShotSkillEffectCount(EndActionType endType, int count);
    void SetLaunchPadSkillEffect(int count);

    // The buff itself, and what shows it: on the pad while it waits, and on its shot.
    void EnqueueShotBuff(BubbleChara::ShotBuff buff, int count);
    void ShowShotBuff(BubbleChara& shotChara);

private:
    Ref<ParticleEffect> Create(const std::string& path) const;
    SkillEffectPool& AddPool(GameObject& pattern, const std::string& path);

    void OnChangeLaunchPadChara(Ref<BubbleChara> chara);
    void ShowWaitingBuff(BubbleChara& chara);
    void OnShotChara(Ref<BubbleChara> shotChara);
    Routine OnShotCharaEnd(Ref<ParticleEffect> effect);

    std::multimap<std::string, Ref<ParticleEffect>> cachedSkillEffects;
    std::vector<std::unique_ptr<SkillEffectPool>> skillAttachEffectPools;

    std::vector<Ref<ParticleEffect>> shotSkillEffects;
    int shotSkillEffectCount = 0;
    EndActionType shotSkillEffectEndType = EndActionType::Clean;
    Ref<ParticleEffect> laucnPadSkillEffect;
    int laucnPadSkillEffectCount = 0;
    Ref<ParticleEffect> launchPadShotBuffEffect;
    int shotBuffCount = 0;

    REFLECT(SkillEffects, Behaviour)
};

}
