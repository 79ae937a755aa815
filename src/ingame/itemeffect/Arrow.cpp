/*
 * Drives an arrow across the field as a kinematic trigger body, whose contacts decide what is
 * broken, hit or changed. Setup has to come before Shot, since Shot places and plays the effect
 * that Setup makes. From then on OnTriggerEnter hands bubbles to the subclass's MeetBubble, hits
 * gimmicks itself, and lets walls reflect the arrow or pay off its score. The score gathers in a
 * total shared with the subclass, and what is left of it is paid when the flight time is over.
 */
#include "ingame/itemeffect/Arrow.h"
#include "core/Constant.h"
#include "core/time/Time.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/item/Gimmick.h"

namespace Orbwell {

constexpr float colliderRadius = 0.3f;
constexpr float MaxFlyingDuration = 2;

void ArrowAbstract::OnWake() {
    Object().SetLayerOfAll(Constant::LAYER_MASK_FIELD);
    body = Object().AddComponent<Body2D>();
    body->SetKind(Body2D::Kind::Kinematic);
    body->SetGravityScale(0);
    circle = Object().AddComponent<CircleCollider2D>();
    circle->radius = colliderRadius;
    circle->isTrigger = true;
    // No contacts before Shot, because Setup has yet to fill in the damage that they use.
    circle->SetEnabled(false);
}

void ArrowAbstract::Setup(const Template<ParticleEffect>& flight, const Template<ParticleEffect>& newReflectEffect,
                          std::uint32_t reflectSeId, GameObject& owner, int newReflectableCount,
                          ItemEffectAbstract::ScoreAction newOnScoreAction) {
    damage = {DamageType::Sharp, 1, this, {}};
    // The arrow starts at its owner's place, so its damage leaves the owner out.
    damage.condition.AddExcludeObject(owner);
    if (flight) effect = flight.Instantiate(EffectManager::I()->EffectSpace());
    reflectEffect = newReflectEffect;
    onReflectSeId = reflectSeId;
    reflectableCount = newReflectableCount;
    onScoreAction = std::move(newOnScoreAction);
}

void ArrowAbstract::Shot(Vec2 direction, float speed) {
    // The length of the direction doesn't matter, but it must not be zero, as normalizing would
    // divide by zero.
    direction = glm::normalize(direction);
    circle->SetEnabled(true);
    body->SetVelocity(direction * speed);
    isFlying = true;
    if (!effect) return;
    effect->Object().Transform().SetWorldPosition(Object().Transform().WorldPosition());
    // Zero degrees points up: (0, 1) gives 0 and (1, 0) gives -90.
    effect->Object().Transform().SetEulerAngles({0, 0, glm::degrees(std::atan2(-direction.x, direction.y))});
    effect->Play(Action<>(effect.Get(), [effect = effect] { effect->Object().Destroy(); }));
}

void ArrowAbstract::OnFrame() {
    if (!isFlying) return;
    hasReflected = false;
    if (effect) effect->Object().Transform().SetWorldPosition(Object().Transform().WorldPosition());
    flyingDuration += Time::DeltaTime();
    if (flyingDuration <= MaxFlyingDuration) return;
    PayOffScore();
    if (effect) effect->Stop();
    Object().Destroy();
}

void ArrowAbstract::OnTriggerEnter(const Contact2D& contact) {
    if (!isFlying) return;
    GameObject& object = contact.other->Object();
    if (object.tag == Constant::TAG_NAME_BUBBLE) {
        const auto bubble = object.GetComponent<BubbleObject>();
        if (bubble && bubble->IsValidInField()) MeetBubble(*bubble);
    } else if (object.tag == Constant::TAG_NAME_GIMMICK) {
        if (const auto gimmick = object.GetComponent<Gimmick>()) gimmick->Hit(damage);
    } else {
        // A border doesn't stop the arrow. With no reflections left it pays and flies on until its
        // time is over.
        const bool isWall = object.tag == Constant::TAG_NAME_WALL && contact.other->isTrigger;
        if (isWall && reflectableCount > 0) Reflect();
        else if (isWall || object.tag == Constant::TAG_NAME_CEIL || object.tag == Constant::TAG_NAME_GROUND)
            PayOffScore();
    }
}

void ArrowAbstract::Reflect() {
    // A second wall contact in the same frame would turn the arrow back into the wall and use up
    // another reflection. OnFrame clears the flag.
    if (std::exchange(hasReflected, true)) return;
    --reflectableCount;
    ItemEffectUtility::PlayParticleOnFixedPosition(reflectEffect, Object().Transform().WorldPosition(), 0);
    ItemEffectUtility::PlaySE(onReflectSeId);
    body->SetVelocity(body->Velocity() * Vec2(-1, 1));
    if (!effect) return;
    Engine::Transform& transform = effect->Object().Transform();
    // Mirroring x negates the angle: an arrow at -30 degrees goes on at 30.
    transform.SetEulerAngles({0, 0, -transform.EulerAngles().z});
}

void ArrowAbstract::PayOffScore() {
    // The total is emptied as it is read, so a later call pays only for what was broken since.
    ItemEffectUtility::PayScore(std::exchange(totalBreakCharaScore, 0), Object().Transform().WorldPosition(),
                                onScoreAction);
}

// ---- The plain one

void Arrow::MeetBubble(BubbleObject& bubble) {
    if (bubble.ObjectType() == BubbleObject::Type::Item) return bubble.Hit(damage);
    totalBreakCharaScore += bubble.Score();
    bubble.Break();
}

// ---- The other one

void ChangeCharaArrow::SetupChangeCharaAttribute(const Damage* source, float skillPointRate) {
    skillRateAfterChange = skillPointRate;
    // MeetBubble dereferences this without a check, so it must be set before the arrow is shot.
    changeTargetCharaData = ItemEffectUtility::DecideGenerateCharaData(source);
}

void ChangeCharaArrow::MeetBubble(BubbleObject& bubble) {
    // A character that can't become the target is passed over unharmed; only other bubbles take
    // the hit.
    if (ItemEffectUtility::CanBecome(bubble, *changeTargetCharaData)) ChangeBubble(bubble);
    else if (!ItemEffectUtility::IsChara(bubble)) bubble.Hit(damage);
}

void ChangeCharaArrow::ChangeBubble(BubbleObject& source) {
    const auto made = NewChara::InPlaceOf(source, changeTargetCharaData, skillRateAfterChange);
    ItemEffectUtility::PunchCharaSprite(ItemEffectUtility::LightInChara(made, changeEffect));
    source.FadeOut();
}

}
