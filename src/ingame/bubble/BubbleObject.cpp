/*
 * Runs the life of a bubble as a set of states around one physics body. AwakeAction must come
 * first, as it builds the states and notes the collider's size; Init then wipes what an earlier
 * life left behind. Emit or LightIn brings the bubble into the field, MoveTo and StayOn hold it
 * within, and Release takes it out and returns it to State::None. Changes of size, selection and
 * pause are applied here first and then passed to the current state.
 */
#include "ingame/bubble/BubbleObject.h"
#include "core/Constant.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/bubble/BubbleRenderer.h"
#include "ingame/bubble/BubbleStates.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/skill/effect/SkillEffect.h"
#include "ingame/stage/PuzzleCheck.h"

namespace Orbwell {

void BubbleObject::AwakeAction() {
    cachedCircleCollider = Object().GetComponent<CircleCollider2D>();
    // Init puts this radius back, so the collider may be resized during a life.
    originalColliderRadius = cachedCircleCollider->radius;
    states = CreateStates();
    // Forced, so that None is entered even if the index already points to it. From here on
    // currentState is set, which Select and OnPause rely on.
    ChangeState(State::None, true);
}

// The order must match that of the State enum, because ChangeState uses its value as an index into
// this list.
std::vector<std::unique_ptr<BubbleObject::StateAbstract>> BubbleObject::CreateStates() {
    std::vector<std::unique_ptr<StateAbstract>> made;
    made.push_back(std::make_unique<StateNone>(*this));
    made.push_back(std::make_unique<StateFloating>(*this));
    made.push_back(std::make_unique<StateMoveTo>(*this));
    made.push_back(std::make_unique<StateLightIn>(*this));
    made.push_back(std::make_unique<StateFadeOut>(*this));
    return made;
}

void BubbleObject::ChangeState(State next, bool force) { EnterState(int(next), force); }

void BubbleObject::EnterState(int index, bool force) {
    // Going to the same state does nothing unless forced; then the state is left and entered
    // again.
    if (index == currentStateIndex && !force) return;
    if (currentState) currentState->OnExit();
    // Index and pointer change before OnEnter, so a state that moves on from within it leaves the
    // new state and not the old one.
    currentStateIndex = index;
    currentState = states.at(index).get();
    currentState->OnEnter();
}

void BubbleObject::Init() {
    skillPointRate = 1;
    // Set directly and not through Unselect, so the renderer is reset below but the state gets no
    // OnUnselected.
    isSelected = false;
    KillTweens(Ref<BubbleObject>(this));  // a scale that pulses would deform the next life
    CachedTransform().SetLocalPosition(Vec3(0));

    // The body takes no part in the physics until its simulation is switched on again, as Rise
    // does.
    cachedRigidbody2D->SetSimulated(false);
    cachedRigidbody2D->SetKind(Body2D::Kind::Dynamic);
    cachedRigidbody2D->SetMass(1);
    cachedRigidbody2D->SetGravityScale(1);
    cachedRigidbody2D->SetVelocity(Vec2(0));
    cachedRigidbody2D->SetAngularVelocity(0);

    const auto manager = BubbleManager::I();
    cachedCircleCollider->radius = originalColliderRadius;
    cachedCircleCollider->friction = manager->bubblePhysicsMaterial.friction;
    cachedCircleCollider->bounciness = manager->bubblePhysicsMaterial.bounciness;
    // Only switches the collider off; whether it is a trigger stays as it was.
    SetCollider(false, cachedCircleCollider->isTrigger);
    if (const auto pause = PauseManager::I()) pause->AddPauser(Ref<IPauser>(this));
    if (bubbleRenderer) bubbleRenderer->Unselect();
}

void BubbleObject::SetCollider(bool enabled, bool isTrigger) {
    cachedCircleCollider->isTrigger = isTrigger;
    cachedCircleCollider->SetEnabled(enabled);
}

void BubbleObject::Rise() {
    cachedRigidbody2D->SetKind(Body2D::Kind::Dynamic);
    // Gravity and kind are set before the simulation starts, so the body doesn't take a step with
    // the values from Init.
    cachedRigidbody2D->SetGravityScale(BubbleFloatingGravity);
    cachedRigidbody2D->SetSimulated(true);
    SetCollider(true, false);
}

void BubbleObject::PlayBreakEffect() {
    EffectManager::I()->PlayBreakBubbleSmallEffect(CachedTransform().WorldPosition());
}

// ---- Size

void BubbleObject::SetInnerCount(int count) {
    // Limited at the top only; zero and below pass through.
    innerCount = std::min(count, MOST_IN_A_BUBBLE);
    ApplySize();
}

float BubbleObject::GetScale(int count) {
    // The scale is the square root of the count, so the area grows with the number inside: 2 gives
    // 1.414, and 1.414 squared is about 2. Counts from 4 up are calculated, so 4 gives 2.
    constexpr float SCALES[] = {0, 1, 1.414f, 1.732f};
    return count >= 0 && count < 4 ? SCALES[count] : std::sqrt(float(count));
}

// A pop ends at the scale that it began with, so one that is under way ends here.
void BubbleObject::ApplySize() {
    CompleteTweens(Ref<BubbleObject>(this));
    CachedTransform().scale = Vec3(GetScale(innerCount));
    // A size may be set before AwakeAction has made the states.
    if (currentState) currentState->OnApplySize();
}

float BubbleObject::CalcColliderRealRadius() const {
    // The world scale takes in the parents as well. With a radius of 0.5, a count of 2 and
    // unscaled parents this is about 0.707. One axis is enough, since ApplySize scales all alike.
    return cachedCircleCollider->radius * CachedTransform().WorldPlacement().scale.y;
}

void BubbleObject::PunchScaleAnimation(float totalDuration, float scaleRate) {
    // ScalePop takes the present scale as the one to return to. Read in the middle of an earlier
    // pop, it would leave the bubble too large or too small for good.
    CompleteTweens(Ref<BubbleObject>(this));
    ScalePop(CachedTransform(), totalDuration, scaleRate).SetId(Ref<BubbleObject>(this));
}

Sequence BubbleObject::ScalePop(Engine::Transform& what, float totalDuration, float scaleRate) {
    const Vec3 scale = what.scale;
    // Three equal steps: from scale 1 with a rate of 1.25 over 0.3 seconds it goes to 1.25, then
    // 0.8, then back to 1, in 0.1 each. The sequence has no id until the caller sets one, and only
    // with it can CompleteTweens find it.
    const float step = totalDuration / 3;
    Sequence sequence;
    sequence.Append(ScaleTo(what, scale * scaleRate, step))
        .Append(ScaleTo(what, scale / scaleRate, step))
        .Append(ScaleTo(what, scale, step));
    return sequence;
}

// ---- Into the field

void BubbleObject::Emit(Vec2 localPosition, Vec2 emitVelocity, std::optional<Vec3> localEulerAngles) {
    ChangeState(State::Floating);
    CachedTransform().SetLocalPosition({localPosition, 0});
    // Set after the state has been entered, so that this velocity stands whatever OnEnter did to
    // the body.
    cachedRigidbody2D->SetVelocity(emitVelocity);
    FieldManager::I()->Register(this);
    // Without angles the bubble keeps the rotation it has.
    if (localEulerAngles) CachedTransform().SetEulerAngles(*localEulerAngles);
}

void BubbleObject::LightIn(Vec2 localPosition, Vec3 localEulerAngles) {
    ChangeState(State::LightIn);
    CachedTransform().SetLocalPosition({localPosition, 0});
    CachedTransform().SetEulerAngles(localEulerAngles);
    FieldManager::I()->Register(this);
}

// ---- Within it

void BubbleObject::MoveTo(Vec3 localPosition, float duration, float stayDuration, bool shouldChangeToLightIn,
                          bool forceMove) {
    // Stored before the change of state, so that it is there for OnEnter. If the bubble is moving
    // already and forceMove is false, the target is replaced but the state isn't entered again.
    moveToInfo = {localPosition, duration, stayDuration, shouldChangeToLightIn};
    ChangeState(State::MoveTo, forceMove);
}

void BubbleObject::StayOn(float stayDuration, bool shouldChangeToLightIn) {
    // A move of no duration to where it already is. It is forced, so that a new stay begins even
    // during another move.
    MoveTo(CachedTransform().LocalPosition(), 0, stayDuration, shouldChangeToLightIn, true);
}

void BubbleObject::Select() {
    // Selecting again changes nothing, so the renderer and the state hear of each selection once.
    if (std::exchange(isSelected, true)) return;
    if (bubbleRenderer) bubbleRenderer->Select();
    currentState->OnSelected();
}

void BubbleObject::Unselect() {
    if (!std::exchange(isSelected, false)) return;
    if (bubbleRenderer) bubbleRenderer->Unselect();
    currentState->OnUnselected();
}

// ---- Out of it

void BubbleObject::Break() {
    // Effect, sound and listeners come before BreakAction, while the bubble is still where it
    // broke.
    PlayBreakEffect();
    PlayBreakSE();
    BubbleManager::I()->onBreakBubble(this);
    BreakAction();
}

void BubbleObject::Release() {
    FieldManager::I()->Unregister(this);
    ChangeState(State::None);
}

void BubbleObject::MoveToCharaSpace() { MoveUnder(FieldManager::I()->CharaSpaceTrans()); }

void BubbleObject::MoveToPoolSpace() {
    MoveUnder(FieldManager::I()->CharaPoolTrans());
    CachedTransform().SetLocalPosition(Vec3(0));
}

// Stays where it is on the screen, as large as it is and in the plane of the field.
void BubbleObject::MoveUnder(Engine::Transform& parent) {
    // Keeping the world placement recalculates the local scale for the new parent, so the scale
    // that ApplySize set is saved and put back.
    const Vec3 scale = CachedTransform().scale;
    Object().SetParent(parent.Object(), Keep::WorldPlacement);
    CachedTransform().scale = scale;
    const Vec3 place = CachedTransform().LocalPosition();
    CachedTransform().SetLocalPosition({place.x, place.y, 0});
}

// ---- Pause

void BubbleObject::OnPause() {
    isPause = true;
    PauseRigidBody();
    currentState->OnPause();
}

void BubbleObject::OnResume() {
    isPause = false;
    ResumeRigidBody();
    currentState->OnResume();
}

void BubbleObject::SaveCurrentRigidBody() {
    const Body2D& body = *cachedRigidbody2D;
    prevMotion = {body.Velocity(), body.AngularVelocity(), body.GravityScale(),
                  body.BodyKind() == Body2D::Kind::Kinematic};
}

void BubbleObject::PauseRigidBody() {
    // Must come before the values are cleared. Pauses and resumes have to alternate: a second
    // pause would save the standstill over the real motion.
    SaveCurrentRigidBody();
    cachedRigidbody2D->SetKind(Body2D::Kind::Kinematic);
    cachedRigidbody2D->SetVelocity(Vec2(0));
    cachedRigidbody2D->SetAngularVelocity(0);
    cachedRigidbody2D->SetGravityScale(0);
}

void BubbleObject::ResumeRigidBody() {
    // Only kinematic is remembered as such; a body of another kind comes back as dynamic.
    cachedRigidbody2D->SetKind(prevMotion.isKinematic ? Body2D::Kind::Kinematic : Body2D::Kind::Dynamic);
    cachedRigidbody2D->SetVelocity(prevMotion.velocity);
    cachedRigidbody2D->SetAngularVelocity(prevMotion.angularVelocity);
    cachedRigidbody2D->SetGravityScale(prevMotion.gravityScale);
}

// ---- Effects of skills

void BubbleObject::AttachSkillEffect(Ref<SkillEffect> effect) {
    skillAttachedEffects.push_back(effect);
    effect->Object().SetParent(Object(), Keep::LocalValues);
    // Centres the effect and gives it the bubble's scale, so it grows along with it. Its rotation
    // is left alone.
    effect->Object().Transform().SetLocalPosition(Vec3(0));
    effect->Object().Transform().scale = Vec3(1);
}

void BubbleObject::StopSkillAttachedEffect(std::string_view path) {
    // Goes through a copy, so that an effect can leave the list while it is being stopped without
    // upsetting the loop.
    for (const auto& effect : std::vector(skillAttachedEffects))
        if (effect && effect->Path == path) effect->Stop();
}

void BubbleObject::HideSkillAttachedEffect(std::string_view path) {
    for (const auto& effect : std::vector(skillAttachedEffects))
        if (effect && effect->Path == path) effect->Clean();
}

bool BubbleObject::HasSkillEffect(std::string_view path) const {
    // Entries whose effect is gone count as absent.
    return std::ranges::any_of(skillAttachedEffects,
                               [&](const auto& effect) { return effect && effect->Path == path; });
}

}
