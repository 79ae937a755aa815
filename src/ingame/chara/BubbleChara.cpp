/*
 * Fits the plain bubble out for characters: it has a longer table of states, and requests for a
 * basic state are translated into it. A state sets up body and look through TakeStance. A break
 * leads to the fall, not straight to the pool; Release takes the bubble off the field, clears it
 * by entering None and only then hands it back. The player's choice switches the glow of those
 * that float.
 */
#include "ingame/chara/BubbleChara.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "ingame/SE_ID.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/AppealEffect.h"
#include "ingame/chara/BubbleCharaDetectStuck.h"
#include "ingame/chara/life/CharaStates.h"
#include "ingame/field/FieldManager.h"
#include "ingame/player/PlayerManager.h"

namespace Orbwell {

void BubbleChara::AwakeAction() {
    bubbleCharaRenderer = Object().GetComponent<BubbleCharaRenderer>();
    // The same renderer under two types: the states of the base draw through this one.
    bubbleRenderer = bubbleCharaRenderer;
    if (const auto player = PlayerManager::I())
        player->onChangeCurrentSelectedBubbleChara.Add(this, &BubbleChara::OnChangeSelected);
    BubbleObject::AwakeAction();
}

void BubbleChara::SetChara(Shared<const BubbleCharaData> data) {
    charaData = std::move(data);
    bubbleCharaRenderer->SetCharaData(charaData);
}

float BubbleChara::SkillPoint() const {
    // With a rate of 1.5, three characters of the main type give 4.5; other types give 0.
    return charaData->Type == CharaType::Main ? skillPointRate * float(innerCount) : 0;
}

bool BubbleChara::IsMatch(const PhysicsObjectCondition& condition) const {
    // An exclusion wins, even over an object that the condition includes.
    return !condition.IsExludeObject(Object()) && condition.IsInclude(*this);
}

// ---- States

std::vector<std::unique_ptr<BubbleObject::StateAbstract>> BubbleChara::CreateStates() {
    // The order must be that of CharaState, because ChangeState uses the value as the index:
    // Floating is 3, FadeOut 13. A new state goes into both at the same place.
    std::vector<std::unique_ptr<StateAbstract>> made;
    made.push_back(std::make_unique<StateNone>(*this));
    made.push_back(std::make_unique<StateOnLaunchPad>(*this));
    made.push_back(std::make_unique<StateShooting>(*this));
    made.push_back(std::make_unique<StateFloatingChara>(*this));
    made.push_back(std::make_unique<StateMoveToChara>(*this));
    made.push_back(std::make_unique<StateChaining>(*this));
    made.push_back(std::make_unique<StateGathering>(*this));
    made.push_back(std::make_unique<StateFreeFall>(*this));
    made.push_back(std::make_unique<StateFlyOut>(*this));
    made.push_back(std::make_unique<StateBound>(*this));
    made.push_back(std::make_unique<StateInhaled>(*this));
    made.push_back(std::make_unique<StateLanding>(*this));
    made.push_back(std::make_unique<StateLightIn>(*this));
    made.push_back(std::make_unique<StateFadeOutChara>(*this));
    return made;
}

void BubbleChara::ChangeState(CharaState next, bool force) {
    if (next == currentCharaStateValue && !force) return;
    // Set before the state is entered, so that whatever asks during OnEnter gets the new value.
    currentCharaStateValue = next;
    EnterState(int(next), true);
}

void BubbleChara::ChangeState(State next, bool force) {
    // In the order of State, whose value is the index: State::LightIn is 3 and finds
    // CharaState::LightIn, which is 12.
    constexpr CharaState STATES[] = {CharaState::None, CharaState::Floating, CharaState::MoveTo, CharaState::LightIn,
                                     CharaState::FadeOut};
    ChangeState(STATES[int(next)], force);
}

void BubbleChara::Init() {
    BubbleObject::Init();
    SetInnerCount(1);
    cachedRigidbody2D->SetTorque(0);
    Object().layer = Constant::LAYER_MASK_FIELD;
    CutAllTies();  // at both ends, or its neighbours would hang on to one in the pool
    // A new list instead of a cleared one, since the old one may still be shared by its former
    // group.
    sharedConnectedList = std::make_shared<Group>(1, this);
    flyOutInfo = {};
    isGatherPoint = false;
    // Brings the speed back to 0, so IsShot no longer holds in the next life.
    shotInfo = {};
    HideCharaModel();
    HideAppealEffect();
}

void BubbleChara::TakeStance(const Stance& stance) {
    const auto kind = stance.isKinematic ? Body2D::Kind::Kinematic : Body2D::Kind::Dynamic;
    cachedCircleCollider->radius = stance.radius > 0 ? stance.radius : originalColliderRadius;
    SetCollider(stance.collides, stance.isTrigger);
    cachedRigidbody2D->SetKind(kind);
    cachedRigidbody2D->SetMass(stance.mass);
    cachedRigidbody2D->SetGravityScale(stance.gravityScale);
    cachedRigidbody2D->SetSimulated(stance.isSimulated);
    Object().layer = stance.layer;
    bubbleCharaRenderer->SetMode(stance.mode);
    // Must stay last: a pause keeps the motion saved here, and it has to be that of the new
    // stance.
    SaveCurrentRigidBody();
}

void BubbleChara::CharaStateBase::HoldStill() const {
    Body().SetVelocity(Vec2(0));
    Body().SetAngularVelocity(0);
}

// ---- Back to the pool

void BubbleChara::Release() {
    FieldManager::I()->Unregister(Ref<BubbleObject>(this));
    ReleaseUnregistered();
}

void BubbleChara::ReleaseUnregistered() {
    // Entering None runs Init and cuts the ties, so it is cleared before the manager can give it
    // out again. If it is None already, nothing is done here.
    ChangeState(CharaState::None);
    BubbleManager::I()->ReleaseBubbleChara(this);
}

void BubbleChara::BreakAction() {
    PlaySE(SE_ID::BREAK_EMPTY_BUBBLE);
    ChangeState(CharaState::FreeFall);
}

// ---- What it shows

// While the player holds one of its group, it says: shoot me there.
void BubbleChara::OnChangeSelected(Ref<BubbleChara> selected) {
    // In other states the glow is left as it is, so a choice made during a chain doesn't touch it.
    if (currentCharaStateValue != CharaState::Floating) return;
    // When nothing is held, selected is null and the glow goes out.
    if (selected && selected->charaData->GroupId == charaData->GroupId) ShowAppealEffect();
    else HideAppealEffect();
}

void BubbleChara::ShowAppealEffect() {
    appealEffect->SetMaterial(BubbleManager::I()->smallChainAppealEffectMat);
    appealEffect->SetStableSprite(BubbleManager::I()->smallChainAppealEffectSprite);
    appealEffect->Show();
}

// Uses the same glow as ShowAppealEffect, so the later call replaces the earlier look, and one
// HideAppealEffect ends either.
void BubbleChara::ShowBreakAppealEffect() {
    appealEffect->SetMaterial(BubbleManager::I()->bigChainAppealEffectMat);
    appealEffect->SetStableSprite(BubbleManager::I()->bigChainAppealEffectSprite);
    appealEffect->Show();
}

void BubbleChara::HideAppealEffect() { appealEffect->Hide(); }

}
