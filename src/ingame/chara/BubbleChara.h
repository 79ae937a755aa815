#pragma once
#include "ingame/bubble/BubbleObject.h"
#include "ingame/chara/BubbleCharaRenderer.h"
#include "ingame/target/Damage.h"
#include "model/puzzle/BubbleCharaData.h"

namespace Orbwell {

class AppealEffect;
class BubbleChara;
class BubbleCharaDetectStuck;
class CharaModel;
class PairJointSprite;
class ParticleEffect;
class TripleJointSprite;

// What a broken bubble carries out of the field.
struct FlyOutInfo {
    Shared<const BubbleCharaData> charaData;
    int innerCount = 1;
    std::vector<float> pointRateList;  // of each character in it; empty: that of the bubble
    int connectBubbleCount = 1;
    Ref<BubbleChara> bubbleChara;
};

// One pomm, or several of a kind, in a bubble. It is shot, ties itself to others of its group, and from a certain
// number on they all break and leave the field. The files in life/ tell that story.
class BubbleChara : public BubbleObject {
public:
    MEMBER_ENUM(CharaState, int, None, OnLaunchPad, Shooting, Floating, MoveTo, Chaining, Gathering, FreeFall, FlyOut,
                Bound, Inhaled, Landing, LightIn, FadeOut)
    MEMBER_ENUM(ShotBuff, int, None, Arrow)

    static constexpr float BrokenBubbleColliderRadius = 0.25f;
    static constexpr int GatheredSharedCount = 5;  // a group as large as this gathers before it breaks

    struct ShotInfo {
        float speed = 0;
        Vec2 direction{0, 1};
        ShotBuff buff = ShotBuff::None;
        Damage damage;
    };

    void SetChara(Shared<const BubbleCharaData> data);
    const Shared<const BubbleCharaData>& Data() const { return charaData; }
    int CharaId() const { return charaData->CharaId; }
    int CharaIndex() const { return charaData->Index; }
    Ref<BubbleCharaRenderer> Renderer() const { return bubbleCharaRenderer; }

    Type ObjectType() const override { return Type::Chara; }
    Net::ShotCollideReactionType ShotCollideReactionType() const override { return {}; }
    int Score() const override { return charaData->Score * innerCount; }
    float SkillPoint() const override;
    bool IsMatch(const PhysicsObjectCondition& condition) const override;
    bool IsShot() const override { return shotInfo.speed > 0; }

    // ---- On the launch pad and off it: life/BubbleCharaShot.cpp

    void WaitLaunch() { ChangeState(CharaState::None); }
    void RideToLaunchPad(GameObject& seat);
    void Shot(Vec2 direction, float speed, ShotBuff buff);
    void ChangeShotDirection(Vec2 direction, float speed);  // only in flight
    ShotBuff GetCurrentShotBuff() const { return shotInfo.buff; }
    void SetShotBuff(ShotBuff buff);

    // An effect that rides along until the shot, or its buff, ends. The end gives it back to its owner.
    using EffectEnd = Action<Ref<ParticleEffect>>;
    void SetSkillShotEffect(Ref<ParticleEffect> effect, EffectEnd onEnd, float lifeTime);
    void SetShotBuffEffect(Ref<ParticleEffect> effect, EffectEnd onEnd);

    // ---- Tied to others: life/BubbleCharaTies.cpp

    using Group = std::vector<Ref<BubbleChara>>;

    bool CanChainWith(const BubbleObject& other) const override;
    void Joint(BubbleChara& other);
    void Disjoint(BubbleChara& other);
    void DisjointAll();
    void Connect(BubbleChara& target);
    void Disconnect(BubbleChara& target);
    void DisconnectAll();
    void Separate() override;
    const Group& SharedConnectedList() const { return *sharedConnectedList; }
    int GetSharedConnectedCount() const { return int(sharedConnectedList->size()); }

    // Splits one off, or all but one.
    Ref<BubbleChara> Fission();
    std::vector<Ref<BubbleChara>> FissionUntilToOne();

    // ---- Bursting with its group: life/BubbleCharaChain.cpp

    void JudgeChain(Ref<BubbleChara> gatherPoint = nullptr);
    void GatherTo(Ref<Engine::Transform> target, float duration);

    // ---- Leaving the field: life/BubbleCharaWayHome.cpp

    void FlyOut(const FlyOutInfo& info);
    void EmitFryOut(const FlyOutInfo& info, Vec2 localPosition, Quat localRotation);
    void EmitFall(Vec2 localPosition, Vec2 impulse, Quat localRotation);

    // Its characters, one by one: they fall, or fly into the gauge of the skill.
    void ScatterInnerChara(const std::vector<float>& pointRates = {});
    void ScatterInnerCharaToSkillGauge(const std::vector<float>& pointRates = {});

    void Release() override;
    void ReleaseUnregistered();  // for one that was never in the field

    using BubbleObject::ChangeState;
    void ChangeState(CharaState next, bool force = false);

    // ---- Only other editions call these

    float ShotSpeed() const { return shotInfo.speed; }
    CharaState CurrentCharaStateValue() const { return currentCharaStateValue; }

protected:
    void AwakeAction() override;
    void ChangeState(State next, bool force = false) override;
    std::vector<std::unique_ptr<StateAbstract>> CreateStates() override;
    void Init() override;
    void BreakAction() override;

private:
    class CharaStateBase;
    class StateOnLaunchPad;
    class StateShooting;
    class StateFloatingChara;
    class StateMoveToChara;
    class StateChaining;
    class StateGathering;
    class StateFreeFall;
    class StateFlyOut;
    class StateBound;
    class StateInhaled;
    class StateLanding;
    class StateFadeOutChara;

    // How the body and the look of a state begin.
    struct Stance {
        float radius = 0;  // 0: as the template has it
        bool collides = true;
        bool isTrigger = false;
        bool isSimulated = true;
        bool isKinematic = false;
        float gravityScale = BubbleFloatingGravity;
        float mass = 1;
        int layer = 8;
        BubbleCharaRenderer::Mode mode = BubbleCharaRenderer::Mode::Bubble;
    };
    void TakeStance(const Stance& stance);

    struct GatherInfo {
        Ref<Engine::Transform> target;
        float duration = 0;
    };
    struct InhaledInfo {
        Vec3 startLocalPosition{0};
        Quat startRotation{1, 0, 0, 0};
        Vec2 impulse{0};
        float waitTime = 0;
        Vec3 targetPosition{0};
        float duration = 0;
    };

    void OnChangeSelected(Ref<BubbleChara> selected);
    void ShowAppealEffect();       // a shot could join it
    void ShowBreakAppealEffect();  // it is about to break
    void HideAppealEffect();
    void EndShotEffects();
    void EndBuffEffects();

    void JoinWithNeighbours(const Shared<Group>& group);
    void AttachJointSprites(BubbleChara& target);
    void DetachJointSpritesWith(const BubbleChara& other);
    void DetachAllJointSprite();
    void Rejoint();
    void ReleaseSprite(Ref<PairJointSprite> sprite);
    void ReleaseSprite(Ref<TripleJointSprite> sprite);
    void CutAllTies();

    Routine GatheredBreak(int combo, int serialNumber, bool isQuick);
    Routine SeparateBreak(int combo, int serialNumber, bool isQuick);

    void ShowCharaModel(std::string_view motion);
    void HideCharaModel();
    Ref<BubbleChara> TakeOutOne(int index, const std::vector<float>& pointRates) const;
    void EmitToInhaled(const InhaledInfo& info);

    Ref<BubbleCharaRenderer> bubbleCharaRenderer;
    Ref<CircleCollider2D> contactRangeCollider;  // tagged "ConnectChara": where these touch, bubbles tie
    Ref<AppealEffect> appealEffect;
    Ref<BubbleCharaDetectStuck> detectStuck;

    Shared<const BubbleCharaData> charaData;
    CharaState currentCharaStateValue = CharaState::None;
    ShotInfo shotInfo;
    GatherInfo gatherInfo;
    InhaledInfo inhaledInfo;
    FlyOutInfo flyOutInfo;

    std::vector<Ref<BubbleChara>> jointedList;    // by springs
    std::vector<Ref<BubbleChara>> connectedList;  // direct neighbours
    Shared<Group> sharedConnectedList;            // the whole group, one list for all of it
    std::vector<Ref<PairJointSprite>> pairJointSpriteList;
    std::vector<Ref<TripleJointSprite>> tripleJointSpriteList;
    bool isGatherPoint = false;

    Ref<CharaModel> charaModel;
    Ref<ParticleEffect> skillShotEffect, shotBuffEffect;
    EffectEnd onSkillShotEffectEnd;
    std::vector<EffectEnd> onShotBuffEffectEnd;

    REFLECT(BubbleChara, BubbleObject, contactRangeCollider, appealEffect, detectStuck)
};

}
