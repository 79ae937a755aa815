#pragma once
#include "engine/tween/Tween.h"
#include "ingame/bubble/PhysicsObject.h"
#include "ingame/stage/Pause.h"

namespace Engine {
class CircleCollider2D;
}

namespace Orbwell {

namespace Net {
enum class ShotCollideReactionType : int;
}

class BubbleRenderer;
class PhysicsObjectCondition;
class SkillEffect;
struct Damage;

// What a selection of skills and items can ask of an object.
class IPhysicsObjectCondition {
public:
    virtual ~IPhysicsObjectCondition() = default;
    virtual bool IsMatch(const PhysicsObjectCondition& condition) const = 0;
};

// What floats in the field: a shell with characters or an item in it. Bubbles are never destroyed while a stage lasts;
// between two lives they wait in the pool, and nothing of the first one carries over.
class BubbleObject : public PhysicsObjectAbstract,
                     public IPhysicsObjectCondition,
                     public IPauser,
                     public ICollision2D,
                     public ITrigger2D {
public:
    MEMBER_ENUM(Type, int, Chara = 1, Item)
    MEMBER_ENUM(State, int, None, Floating, MoveTo, LightIn, FadeOut)

    static constexpr float BubbleFloatingGravity = -0.2f;  // below 0: it rises

    // What a bubble does at the moment. Each has one object a state, made when it wakes.
    class StateAbstract {
    public:
        virtual ~StateAbstract() = default;

        virtual bool IsRequiredWaiting() const { return false; }  // the stage can't end before
        virtual bool IsSteady() const { return true; }
        virtual bool IsValidInField() const { return false; }     // others may take the bubble as their target
        virtual bool IsCountingInField() const { return false; }  // it fills the field
        virtual bool CanChain() const { return false; }

        virtual void OnEnter() {}
        virtual void OnUpdate() {}
        virtual void OnExit() {}
        virtual void OnCollisionEnter(const Contact2D&) {}
        virtual void OnCollisionExit(const Contact2D&) {}
        virtual void OnTriggerEnter(const Contact2D&) {}
        virtual void OnTriggerExit(const Contact2D&) {}
        virtual void OnSelected() {}
        virtual void OnUnselected() {}
        virtual void OnPause() {}
        virtual void OnResume() {}
        virtual void OnApplySize() {}
    };

    // Where the bubble is to go, in the character space, and what then.
    struct MoveToInfo {
        Vec3 targetPosition{0};
        float duration = 0;
        float stayDuration = 0;
        bool shouldChangeToLightIn = false;
    };

    virtual Type ObjectType() const = 0;
    virtual Net::ShotCollideReactionType ShotCollideReactionType() const = 0;
    virtual int Score() const { return 0; }
    virtual float SkillPoint() const { return 0; }

    // ---- What it is worth asking before anything is done to it

    bool IsMatch(const PhysicsObjectCondition&) const override { return false; }
    virtual bool IsRequiredWaiting() const { return currentState->IsRequiredWaiting(); }
    virtual bool IsSteady() const { return currentState->IsSteady(); }
    virtual bool IsValidInField() const { return currentState->IsValidInField(); }
    virtual bool CanChainWith(const BubbleObject&) const { return false; }
    bool IsCountingInField() const { return currentState->IsCountingInField(); }
    bool IsSelected() const { return isSelected; }
    virtual bool IsShot() const { return false; }  // it has been shot, and may still fly

    // ---- Size: it grows with what it holds

    int InnerCount() const { return innerCount; }
    void SetInnerCount(int count);
    void AddCount(int count) { SetInnerCount(innerCount + count); }
    static float GetScale(int count);
    float CalcColliderRealRadius() const;
    void PunchScaleAnimation(float totalDuration, float scaleRate);
    static Sequence ScalePop(Engine::Transform& what, float totalDuration, float scaleRate);  // up, down and back
    void SetPointRate(float rate) { skillPointRate = rate; }

    // ---- Into the field; positions are those of the character space

    void Emit(Vec2 localPosition, Vec2 emitVelocity, std::optional<Vec3> localEulerAngles = {});
    virtual void LightIn(Vec2 localPosition, Vec3 localEulerAngles);

    // ---- Within it

    void MoveTo(Vec3 localPosition, float duration, float stayDuration, bool shouldChangeToLightIn, bool forceMove);
    void StayOn(float stayDuration, bool shouldChangeToLightIn);
    Event<> OnMoveToEnd;  // however the move ended

    void Select();
    void Unselect();
    virtual void Hit(const Damage&) {}
    virtual void Separate() {}

    // ---- And out of it

    // With all that belongs to it: effect, sound, and those who count it.
    void Break();
    virtual void BreakBySkill() { Break(); }
    void EraseBubble() { BreakAction(); }  // quietly
    virtual void FadeOut() { ChangeState(State::FadeOut); }
    virtual void Release();

    // ---- Effects of skills that ride on it

    void AttachSkillEffect(Ref<SkillEffect> effect);
    void DetachSkillEffect(Ref<SkillEffect> effect) { std::erase(skillAttachedEffects, effect); }
    void StopSkillAttachedEffect(std::string_view skillEffectPath);
    void HideSkillAttachedEffect(std::string_view skillEffectPath);
    bool HasSkillEffect(std::string_view effectPath) const;

    void MoveToCharaSpace();
    void MoveToPoolSpace();
    void MoveUnder(Engine::Transform& parent);  // as large as before, and where it is seen

    void OnPause() override;
    void OnResume() override;
    void UpdateAction() override { currentState->OnUpdate(); }

protected:
    virtual void ChangeState(State next, bool force = false);

    // The table of states, and which of them stands for a value. A bubble with states of its own replaces both.
    virtual std::vector<std::unique_ptr<StateAbstract>> CreateStates();
    void EnterState(int index, bool force);

    // Back to how the template made it; at each return to the pool.
    virtual void Init();

    virtual void PlayBreakEffect();
    virtual void PlayBreakSE() {}
    virtual void BreakAction() { Release(); }
    virtual void ApplySize();

    void AwakeAction() override;
    void OnCollisionEnter(const Contact2D& contact) override { currentState->OnCollisionEnter(contact); }
    void OnCollisionExit(const Contact2D& contact) override { currentState->OnCollisionExit(contact); }
    void OnTriggerEnter(const Contact2D& contact) override { currentState->OnTriggerEnter(contact); }
    void OnTriggerExit(const Contact2D& contact) override { currentState->OnTriggerExit(contact); }

    // What a pause keeps of the body's motion. Each state saves it when it begins.
    void SaveCurrentRigidBody();
    void PauseRigidBody();
    void ResumeRigidBody();

    void SetCollider(bool enabled, bool isTrigger);
    void Rise();  // solid, and lighter than the air

    Ref<BubbleRenderer> bubbleRenderer;  // found by the derived class when it wakes
    Ref<CircleCollider2D> cachedCircleCollider;
    float originalColliderRadius = 0;
    float skillPointRate = 1;
    int innerCount = 1;
    bool isSelected = false;
    MoveToInfo moveToInfo;
    StateAbstract* currentState = nullptr;

    class StateNone;
    class StateFloating;
    class StateMoveTo;
    class StateLightIn;
    class StateFadeOut;

private:
    struct Motion {
        Vec2 velocity{0};
        float angularVelocity = 0;
        float gravityScale = 1;
        bool isKinematic = false;
    };

    std::vector<std::unique_ptr<StateAbstract>> states;
    int currentStateIndex = -1;
    Motion prevMotion;
    std::vector<Ref<SkillEffect>> skillAttachedEffects;

    REFLECT(BubbleObject, PhysicsObjectAbstract)
};

}
