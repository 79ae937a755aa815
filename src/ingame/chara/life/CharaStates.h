/*
 * Declares the states a character bubble passes through between the launch pad and its way off the
 * field. Each is entered by OnEnter, driven by OnUpdate and contact events, and left by OnExit;
 * the bubble's ChangeState leads from one to the next. Some build on CharaStateBase, others extend
 * a general bubble state and run its OnEnter before their own part. What one state hands to
 * another lies in the bubble, as inhaledInfo does, while the fields here serve a single stay, so
 * OnEnter has to set them afresh.
 */
#pragma once
#include "ingame/bubble/BubbleStates.h"
#include "ingame/chara/BubbleChara.h"

// What a character bubble does in each of its states. Parked, and appearing, it is like any other bubble.
namespace Orbwell {

// Being nested in BubbleChara, the states may use its private members directly.
class BubbleChara::CharaStateBase : public StateAbstract {
public:
    explicit CharaStateBase(BubbleChara& owner) : owner(owner) {}

protected:
    // Dereferenced without a test, so the bubble must have its body cached before a state uses
    // this.
    Body2D& Body() const { return *owner.cachedRigidbody2D; }
    Engine::Transform& Transform() const { return owner.CachedTransform(); }
    void HoldStill() const;

    // Only a reference: a state must not outlive its bubble.
    BubbleChara& owner;
};

// ---- BubbleCharaShot.cpp

class BubbleChara::StateOnLaunchPad : public CharaStateBase {
public:
    using CharaStateBase::CharaStateBase;
    void OnEnter() override;
};

// Flies straight on, whatever it meets: it is moved, not simulated. Walls throw it back; a bubble of its own group,
// what stops shots, and the ceiling hold it.
class BubbleChara::StateShooting : public CharaStateBase {
public:
    using CharaStateBase::CharaStateBase;
    bool IsRequiredWaiting() const override { return true; }
    bool IsSteady() const override { return false; }
    bool IsCountingInField() const override { return true; }
    void OnEnter() override;
    void OnUpdate() override;
    void OnExit() override;
    void OnCollisionEnter(const Contact2D& contact) override;
    void OnTriggerEnter(const Contact2D& contact) override;

private:
    void HitBubble(BubbleObject& bubble);
    void React(Net::ShotCollideReactionType reaction);
    void Reflect();
    void StopAtCeiling();
    void TurnAlong(Vec2 direction);
    std::vector<Hit2D> CastAhead() const;
    void PutAt(Vec2 place);
    void SettleScore();

    Vec2 prevPosition{0};
    bool isReflect = false;  // in this frame
    int shootingScore = 0;   // not yet given to the player
};

// ---- BubbleCharaFloating.cpp

class BubbleChara::StateFloatingChara : public StateFloating {
public:
    explicit StateFloatingChara(BubbleChara& chara) : StateFloating(chara), chara(chara) {}
    // Holds for the whole stay, so the trigger handlers of this state need not ask themselves, as
    // those of StateChaining must.
    bool CanChain() const override { return true; }
    void OnEnter() override;
    void OnUpdate() override;
    void OnExit() override;
    void OnTriggerEnter(const Contact2D& contact) override;
    void OnTriggerExit(const Contact2D& contact) override;
    void OnSelected() override;
    void OnUnselected() override;
    void OnApplySize() override;

private:
    // The same bubble that the base state was given, kept here as a BubbleChara so that ties and
    // charas can be reached.
    BubbleChara& chara;
};

class BubbleChara::StateMoveToChara : public StateMoveTo {
public:
    explicit StateMoveToChara(BubbleChara& chara) : StateMoveTo(chara), chara(chara) {}
    bool IsRequiredWaiting() const override { return true; }
    bool IsSteady() const override { return false; }
    void OnEnter() override {
        StateMoveTo::OnEnter();
        // Comes after the base has entered, so that this call has the last word on whether the
        // bubble is seen.
        chara.bubbleCharaRenderer->Show();
    }

private:
    BubbleChara& chara;
};

class BubbleChara::StateFadeOutChara : public StateFadeOut {
public:
    explicit StateFadeOutChara(BubbleChara& chara) : StateFadeOut(chara), chara(chara) {}
    void OnEnter() override {
        StateFadeOut::OnEnter();
        // Springs and bridges go as the fading starts, so the bubble no longer pulls at its
        // neighbours or counts in their shared list.
        chara.CutAllTies();
    }

private:
    BubbleChara& chara;
};

// ---- BubbleCharaChain.cpp

class BubbleChara::StateChaining : public CharaStateBase {
public:
    static constexpr float ChainingTime = 0.3f;

    using CharaStateBase::CharaStateBase;
    bool IsRequiredWaiting() const override { return true; }
    bool IsSteady() const override { return false; }
    bool IsCountingInField() const override { return true; }
    // CanChainWith asks this of the other bubble, so once the time is used up neither side can
    // make a new tie with this one.
    bool CanChain() const override { return breakRemainingTime > 0; }
    void OnEnter() override;
    void OnUpdate() override;
    void OnExit() override;
    void OnTriggerEnter(const Contact2D& contact) override;

private:
    // Starts at 0, so CanChain is false until a time has been set.
    float breakRemainingTime = 0;
};

class BubbleChara::StateGathering : public CharaStateBase {
public:
    using CharaStateBase::CharaStateBase;
    bool IsRequiredWaiting() const override { return true; }
    bool IsSteady() const override { return false; }
    bool IsCountingInField() const override { return true; }
    void OnEnter() override;
    void OnUpdate() override;
    // Done on exit, so the effect goes whichever way the state ends.
    void OnExit() override { owner.HideAppealEffect(); }

private:
    Vec3 startLocalPosition{0};
    float elapsedTime = 0;
};

// ---- BubbleCharaWayHome.cpp

class BubbleChara::StateFreeFall : public CharaStateBase {
public:
    using CharaStateBase::CharaStateBase;
    void OnEnter() override;
    void OnUpdate() override;
    void OnCollisionEnter(const Contact2D& contact) override;
};

class BubbleChara::StateFlyOut : public CharaStateBase {
public:
    using CharaStateBase::CharaStateBase;
    bool IsRequiredWaiting() const override { return true; }
    bool IsSteady() const override { return false; }
    void OnEnter() override;
    void OnUpdate() override;
    void OnTriggerEnter(const Contact2D& contact) override;
    void OnPause() override;
    void OnResume() override;

private:
    void Land();

    Vec2 currentVelocity{0};
};

class BubbleChara::StateBound : public CharaStateBase {
public:
    using CharaStateBase::CharaStateBase;
    bool IsRequiredWaiting() const override { return true; }
    bool IsSteady() const override { return false; }
    void OnEnter() override;
    void OnUpdate() override;
    void OnExit() override;
    void OnTriggerEnter(const Contact2D& contact) override;
    void OnPause() override;
    void OnResume() override;

private:
    void Finish();

    // Written by the tween and copied to the transform in OnUpdate, so a height set elsewhere
    // during the bounce is overwritten.
    float boundPositionY = 0;
    // Kept so that the bounce can be paused with the game, and killed when it ends early.
    Tween bounce;
};

class BubbleChara::StateInhaled : public CharaStateBase {
public:
    using CharaStateBase::CharaStateBase;
    void OnEnter() override;
    void OnUpdate() override;
    void OnExit() override;

private:
    // True while physics tosses the bubble, false during the glide. elapsedTime counts from the
    // start of the current phase.
    bool isWait = true;
    // A world position, unlike the start in inhaledInfo; it has no meaning until the wait is over.
    Vec3 startPosition{0};
    float elapsedTime = 0;
};

class BubbleChara::StateLanding : public CharaStateBase {
public:
    using CharaStateBase::CharaStateBase;
    void OnEnter() override;
    void OnUpdate() override;
    // The body belongs to the bubble and outlasts the state, so a torque left on it would go on
    // turning it afterwards.
    void OnExit() override { Body().SetTorque(0); }
    void OnPause() override { Body().SetTorque(0); }
    void OnResume() override { Body().SetTorque(torque); }

private:
    // Remembered apart from the body, whose torque is 0 during a pause, so that OnResume can give
    // back the right direction.
    float torque = 0;
};

}
