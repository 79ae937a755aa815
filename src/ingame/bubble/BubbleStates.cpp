/*
 * Carries out the states that a plain bubble goes through, each by acting on its owner. OnEnter
 * sets up body and look and saves the motion last, so that a pause keeps what belongs to this
 * state. OnUpdate still runs during a pause, so each one checks for it; the timers then stand
 * still. A move ends in light or in floating, light ends in floating, and a fade ends in the
 * release.
 */
#include "ingame/bubble/BubbleStates.h"
#include "core/Constant.h"
#include "core/time/Time.h"
#include "ingame/bubble/BubbleRenderer.h"
#include "ingame/skill/effect/SkillEffect.h"

namespace Orbwell {

// ---- None

void BubbleObject::StateNone::OnEnter() {
    owner.Init();
    // The list is emptied before the first Stop, so an effect detached meanwhile can't disturb the
    // loop.
    for (const auto& effect : std::exchange(owner.skillAttachedEffects, {}))
        if (effect) effect->Stop();  // which sends it back to its pool
    owner.MoveToPoolSpace();
    owner.SaveCurrentRigidBody();
}

// ---- Floating

bool BubbleObject::StateFloating::IsSteady() const {
    const Vec2 velocity = owner.cachedRigidbody2D->Velocity();
    return glm::dot(velocity, velocity) < MaxSteadyVelocitySqrMagnitude;
}

void BubbleObject::StateFloating::OnEnter() {
    owner.Rise();
    owner.bubbleRenderer->Show();
    owner.SaveCurrentRigidBody();
}

void BubbleObject::StateFloating::OnUpdate() {
    // Done again in each paused frame, so that a push from outside doesn't set it moving.
    if (!owner.isPause) return;
    owner.cachedRigidbody2D->SetVelocity(Vec2(0));
    owner.cachedRigidbody2D->SetAngularVelocity(0);
}

void BubbleObject::StateFloating::OnCollisionEnter(const Contact2D& contact) {
    owner.bubbleRenderer->ShakeOnCollideWith(contact);
}

// ---- On its way

void BubbleObject::StateMoveTo::OnEnter() {
    owner.cachedCircleCollider->radius = owner.originalColliderRadius;
    // Out of the simulation, it is led by its transform alone and bumps into nothing.
    owner.cachedRigidbody2D->SetSimulated(false);
    owner.MoveToCharaSpace();
    owner.Object().layer = Constant::LAYER_MASK_FIELD;
    // Read after the change of parent, since the target is given in that space too.
    startLocalPosition = owner.CachedTransform().LocalPosition();
    elapsedTime = 0;
    owner.SaveCurrentRigidBody();
}

void BubbleObject::StateMoveTo::OnUpdate() {
    if (owner.isPause) return;
    const MoveToInfo& info = owner.moveToInfo;
    // With a duration of 1 and a stay of 0.5, it is a quarter of the way at 0.25, rests on the
    // target from 1, and leaves at 1.5. A duration of 0 puts it there at once, without a division.
    const bool isOver = elapsedTime >= info.duration + info.stayDuration;
    const float progress = isOver || info.duration <= 0 ? 1 : std::min(1.f, elapsedTime / info.duration);
    owner.CachedTransform().SetLocalPosition(glm::mix(startLocalPosition, info.targetPosition, progress));
    elapsedTime += Time::DeltaTime();
    // Comes last, because leaving the state calls the listeners of OnMoveToEnd, and they may ask
    // for another move.
    if (isOver) owner.ChangeState(info.shouldChangeToLightIn ? State::LightIn : State::Floating);
}

// ---- Appearing

void BubbleObject::StateLightIn::OnEnter() {
    owner.Rise();
    owner.bubbleRenderer->Show();
    owner.bubbleRenderer->LightIn(AppearTime);
    appearTimer = 0;
    owner.SaveCurrentRigidBody();
}

void BubbleObject::StateLightIn::OnUpdate() {
    if (owner.isPause) return;
    if (appearTimer < AppearTime) appearTimer += Time::DeltaTime();
    else owner.ChangeState(State::Floating);
}

// ---- Disappearing

void BubbleObject::StateFadeOut::OnEnter() {
    owner.cachedRigidbody2D->SetSimulated(false);
    owner.cachedCircleCollider->SetEnabled(false);
    owner.bubbleRenderer->FadeOut(DisappearTime);
    fadeOutTimer = 0;
    owner.SaveCurrentRigidBody();
}

void BubbleObject::StateFadeOut::OnUpdate() {
    if (owner.isPause) return;
    if (fadeOutTimer < DisappearTime) fadeOutTimer += Time::DeltaTime();
    else owner.Release();
}

}
