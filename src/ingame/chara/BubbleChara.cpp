#include "ingame/chara/BubbleChara.h"
#include "core/Constant.h"
#include "core/resource/ParticleEffect.h"
#include "core/sound/PlaySE.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleCharaParts.h"
#include "ingame/chara/CharaStates.h"
#include "ingame/field/FieldManager.h"
#include "ingame/player/PlayerManager.h"

namespace Orbwell {

constexpr std::uint32_t SE_BREAK = 200001;
constexpr std::uint32_t SE_BUFF = 200115;

void BubbleChara::AwakeAction() {
    bubbleCharaRenderer = Object().GetComponent<BubbleCharaRenderer>();
    bubbleRenderer = bubbleCharaRenderer;
    if (const auto player = PlayerManager::I())
        player->onChangeCurrentSelectedBubbleChara.Add(this, &BubbleChara::OnChangeSelected);
    BubbleObject::AwakeAction();
}

void BubbleChara::SetChara(std::shared_ptr<const BubbleCharaData> data) {
    charaData = std::move(data);
    bubbleCharaRenderer->SetCharaData(charaData);
}

float BubbleChara::SkillPoint() const {
    return charaData->Type == CharaType::Main ? skillPointRate * float(innerCount) : 0;
}

bool BubbleChara::IsMatch(const PhysicsObjectCondition& condition) const {
    return !condition.IsExludeObject(Object()) && condition.IsInclude(*this);
}

// ---- States

std::vector<std::unique_ptr<BubbleObject::StateAbstract>> BubbleChara::CreateStates() {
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
    currentCharaStateValue = next;
    EnterState(int(next), true);
}

void BubbleChara::ChangeState(State next, bool force) {
    constexpr CharaState STATES[] = {CharaState::None, CharaState::Floating, CharaState::MoveTo, CharaState::LightIn,
                                     CharaState::FadeOut};
    ChangeState(STATES[int(next)], force);
}

void BubbleChara::Init() {
    BubbleObject::Init();
    SetInnerCount(1);
    cachedRigidbody2D->SetTorque(0);
    Object().layer = Constant::LAYER_MASK_FIELD;
    DisjointAll();
    DetachAllJointSprite();
    connectedList.clear();
    sharedConnectedList = std::make_shared<std::vector<Ref<BubbleChara>>>(1, this);
    flyOutInfo = {};
    isGatherPoint = false;
    shotInfo = {};
    HideCharaModel();
    HideAppealEffect();
}

void BubbleChara::Take(const Stance& stance) {
    const auto kind = stance.isKinematic ? Body2D::Kind::Kinematic : Body2D::Kind::Dynamic;
    cachedCircleCollider->radius = stance.radius > 0 ? stance.radius : originalColliderRadius;
    SetCollider(stance.collides, stance.isTrigger);
    cachedRigidbody2D->SetKind(kind);
    cachedRigidbody2D->SetMass(stance.mass);
    cachedRigidbody2D->SetGravityScale(stance.gravityScale);
    cachedRigidbody2D->SetSimulated(stance.isSimulated);
    Object().layer = stance.layer;
    bubbleCharaRenderer->SetMode(stance.mode);
    SaveCurrentRigidBody();
}

// ---- On the launch pad and off it

void BubbleChara::RideToLaunchPad(GameObject& seat) {
    ChangeState(CharaState::OnLaunchPad);
    Object().SetParent(seat, Keep::WorldPlacement);
    CachedTransform().SetLocalPosition({0, 0, CachedTransform().LocalPosition().z});
    CachedTransform().rotation = Quat(1, 0, 0, 0);
}

void BubbleChara::Shot(Vec2 direction, float speed, ShotBuff buff) {
    shotInfo = {speed, direction, ShotBuff::None, {DamageType::Shot, 1, this, {}}};
    SetShotBuff(buff);
    ChangeState(CharaState::Shooting);
    FieldManager::I()->Register(Ref<BubbleObject>(this));
}

void BubbleChara::ChangeShotDirection(Vec2 direction, float speed) {
    if (currentCharaStateValue != CharaState::Shooting) return;
    shotInfo.direction = direction;
    shotInfo.speed = speed;
    CachedTransform().rotation = Turned(glm::degrees(std::atan2(direction.y, direction.x)) - 90);
}

void BubbleChara::SetShotBuff(ShotBuff buff) {
    shotInfo.buff = buff;
    if (buff == ShotBuff::Arrow) shotInfo.damage.type = DamageType::Sharp;
}

static void Ride(Ref<ParticleEffect> effect, GameObject& bubble) {
    effect->Object().SetParent(bubble, Keep::LocalValues);
    effect->Object().Transform().SetLocalPosition(Vec3(0));
    effect->Object().Transform().rotation = Quat(1, 0, 0, 0);
}

void BubbleChara::SetSkillShotEffect(Ref<ParticleEffect> effect, EffectEnd onEnd, float lifeTime) {
    skillShotEffect = effect;
    onSkillShotEffectEnd = std::move(onEnd);
    Ride(effect, Object());
    effect->Play(lifeTime);
}

void BubbleChara::SetShotBuffEffect(Ref<ParticleEffect> effect, EffectEnd onEnd) {
    shotBuffEffect = effect;
    onShotBuffEffectEnd.push_back(std::move(onEnd));
    Ride(effect, Object());
    effect->Play();
    PlaySE(SE_BUFF);
}

void BubbleChara::EndShotEffects() {
    if (const auto effect = std::exchange(skillShotEffect, nullptr)) std::exchange(onSkillShotEffectEnd, {})(effect);
    EndBuffEffects();
}

void BubbleChara::EndBuffEffects() {
    const auto effect = std::exchange(shotBuffEffect, nullptr);
    for (const auto& end : std::exchange(onShotBuffEffectEnd, {}))
        if (effect) end(effect);
}

// ---- Back to the pool

void BubbleChara::Release() {
    FieldManager::I()->Unregister(Ref<BubbleObject>(this));
    ReleaseUnregistered();
}

void BubbleChara::ReleaseUnregistered() {
    ChangeState(CharaState::None);
    BubbleManager::I()->ReleaseBubbleChara(this);
}

void BubbleChara::BreakAction() {
    PlaySE(SE_BREAK);
    ChangeState(CharaState::FreeFall);
}

// ---- What it shows

// While the player holds one of its group, it says: shoot me there.
void BubbleChara::OnChangeSelected(Ref<BubbleChara> selected) {
    if (currentCharaStateValue != CharaState::Floating) return;
    if (selected && selected->charaData->GroupId == charaData->GroupId) ShowAppealEffect();
    else HideAppealEffect();
}

void BubbleChara::ShowAppealEffect() {
    appealEffect->SetMaterial(BubbleManager::I()->smallChainAppealEffectMat);
    appealEffect->SetStableSprite(BubbleManager::I()->smallChainAppealEffectSprite);
    appealEffect->Show();
}

void BubbleChara::ShowBreakAppealEffect() {
    appealEffect->SetMaterial(BubbleManager::I()->bigChainAppealEffectMat);
    appealEffect->SetStableSprite(BubbleManager::I()->bigChainAppealEffectSprite);
    appealEffect->Show();
}

void BubbleChara::HideAppealEffect() { appealEffect->Hide(); }

}
