/*
 * Carries a bubble from the launch pad through its flight until it floats, breaks or leaves the
 * field. Shot fills shotInfo and enters the Shooting state, whose OnUpdate moves the bubble step
 * by step while contact callbacks decide what each touch does. Walls and the ceiling are resolved
 * by a cast from the position before the last step, since the bubble may already have gone too
 * far. Leaving the state pays the points gathered and ends the effects that rode along.
 */
#include "core/Constant.h"
#include "core/resource/ParticleEffect.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "ingame/SE_ID.h"
#include "ingame/chara/life/CharaStates.h"
#include "ingame/field/FieldLayers.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/Gimmick.h"
#include "ingame/record/InGameRecorder.h"
#include "model/puzzle/PuzzleItem.h"

// A pomm from the sling to the place where it comes to float.
namespace Orbwell {

constexpr float PassThroughHeight = 11;  // above it the shot has left the field
constexpr float LOST_BELOW = -1;         // and here too, where a gimmick has fired it downwards
// Caps the way per update, so a slow frame costs the shot some distance.
constexpr float MaxDelta = 0.65f;        // a step may not jump over a bubble
// Reach of the cast, far beyond a single step.
constexpr float FAR = 100;

// ---- In the sling

void BubbleChara::RideToLaunchPad(GameObject& seat) {
    ChangeState(CharaState::OnLaunchPad);
    Object().SetParent(seat, Keep::WorldPlacement);
    // Centres the bubble on the seat but keeps the depth that came out of the change of parent.
    CachedTransform().SetLocalPosition({0, 0, CachedTransform().LocalPosition().z});
    CachedTransform().rotation = Quat(1, 0, 0, 0);
}

void BubbleChara::StateOnLaunchPad::OnEnter() {
    owner.TakeStance(
        {.isTrigger = true, .isKinematic = true, .gravityScale = 0, .mode = BubbleCharaRenderer::Mode::Ui});
}

// ---- In flight

void BubbleChara::Shot(Vec2 direction, float speed, ShotBuff buff) {
    // Written as a whole, so nothing of an earlier shot remains. It must come before SetShotBuff,
    // which may change the damage type, and before ChangeState, as entering the state reads the
    // direction.
    shotInfo = {speed, direction, ShotBuff::None, {DamageType::Shot, 1, this, {}}};
    SetShotBuff(buff);
    ChangeState(CharaState::Shooting);
    FieldManager::I()->Register(Ref<BubbleObject>(this));
}

void BubbleChara::ChangeShotDirection(Vec2 direction, float speed) {
    // Outside of a flight the call has no effect, not even on the stored direction.
    if (currentCharaStateValue != CharaState::Shooting) return;
    shotInfo.direction = direction;
    shotInfo.speed = speed;
    // The bubble's upright pose stands for a shot straight up: (0, 1) gives 90 - 90 = 0, and (1,
    // 0) gives -90.
    CachedTransform().rotation = Turned(glm::degrees(std::atan2(direction.y, direction.x)) - 90);
}

void BubbleChara::SetShotBuff(ShotBuff buff) {
    shotInfo.buff = buff;
    // Just the arrow touches the damage type. Setting another buff later does not turn Sharp back;
    // the wall contact does that itself.
    if (buff == ShotBuff::Arrow) shotInfo.damage.type = DamageType::Sharp;
}

void BubbleChara::StateShooting::OnEnter() {
    owner.MoveToCharaSpace();
    owner.TakeStance({.radius = BrokenBubbleColliderRadius, .isKinematic = true, .gravityScale = 0});
    // From here on OnUpdate alone moves the bubble, so speed left over from before has to go.
    HoldStill();
    TurnAlong(owner.shotInfo.direction);
    isReflect = false;
    shootingScore = 0;
    prevPosition = Transform().WorldPosition();
    FieldManager::I()->RegisterShootingChara(&owner);
}

void BubbleChara::StateShooting::OnUpdate() {
    if (owner.isPause) return;
    const float step = std::min(Time::DeltaTime() * owner.shotInfo.speed, MaxDelta);
    prevPosition = Transform().WorldPosition();
    // The step is a length only if the direction has length one.
    PutAt(prevPosition + owner.shotInfo.direction * step);
    const float height = Transform().LocalPosition().y;
    // Heights are local to the parent, unlike the world positions used for the move. A shot that
    // stays in the field may reflect again after this step.
    if (height > PassThroughHeight || height < LOST_BELOW) owner.Release();
    else isReflect = false;
}

void BubbleChara::StateShooting::OnExit() {
    // Before the effects end, and still at the bubble's last place, which AwardScore is given.
    SettleScore();
    owner.EndShotEffects();
    FieldManager::I()->UnregisterShootingChara();
}

void BubbleChara::StateShooting::PutAt(Vec2 place) {
    // Contacts work in the plane; the depth of the bubble is carried over.
    Transform().SetWorldPosition({place, Transform().WorldPosition().z});
}

void BubbleChara::StateShooting::TurnAlong(Vec2 direction) {
    owner.ChangeShotDirection(direction, owner.shotInfo.speed);
}

// ---- What it meets

void BubbleChara::StateShooting::OnCollisionEnter(const Contact2D& contact) {
    GameObject& object = contact.other->Object();
    if (object.tag == Constant::TAG_NAME_BUBBLE) {
        const auto bubble = object.GetComponent<BubbleObject>();
        // Bubbles that do not count as part of the field are flown through without any effect.
        if (bubble && bubble->IsValidInField()) HitBubble(*bubble);
    } else if (object.tag == Constant::TAG_NAME_GIMMICK) {
        const auto gimmick = object.GetComponent<Gimmick>();
        if (!gimmick) return;
        if (owner.shotInfo.buff != ShotBuff::Arrow) React(gimmick->ShotCollideReactionType());
        gimmick->Hit(owner.shotInfo.damage);
    }
}

// Three cases in order: an arrow scores and breaks characters, a bubble with a reaction of its own
// decides for the shot, and otherwise a matching one makes it float. With none of these the flight
// goes on.
void BubbleChara::StateShooting::HitBubble(BubbleObject& bubble) {
    if (owner.shotInfo.buff == ShotBuff::Arrow) {
        if (bubble.ObjectType() == Type::Chara) {
            shootingScore += bubble.Score();
            bubble.Break();
        }
    } else if (bubble.ShotCollideReactionType() != Net::ShotCollideReactionType::None) {
        React(bubble.ShotCollideReactionType());
    } else if (owner.CanChainWith(bubble)) {
        PlaySE(SE_ID::CONTACT_TO_FLOOR);
        owner.ChangeState(CharaState::Floating);
    }
    // Reached in all cases, even when the shot has already changed its state above.
    bubble.Hit(owner.shotInfo.damage);
}

void BubbleChara::StateShooting::React(Net::ShotCollideReactionType reaction) {
    // Stop lets the shot float where it is, without the correction of place that the ceiling
    // makes.
    if (reaction == Net::ShotCollideReactionType::Stop) owner.ChangeState(CharaState::Floating);
    if (reaction != Net::ShotCollideReactionType::Break) return;
    shootingScore += owner.Score();
    owner.Break();
}

// ---- Walls and the ceiling

void BubbleChara::StateShooting::OnTriggerEnter(const Contact2D& contact) {
    const std::string& tag = contact.other->Object().tag;
    if (tag == Constant::TAG_NAME_WALL) {
        PlaySE(SE_ID::CONTACT_TO_CEILING_OR_WALL);
        // An arrow lasts until its first wall. Its buff, damage type, points and effects are all
        // closed here, and the bubble reflects as a plain shot.
        if (owner.shotInfo.buff == ShotBuff::Arrow) {
            owner.shotInfo.buff = ShotBuff::None;
            owner.shotInfo.damage.type = DamageType::Shot;
            SettleScore();
            owner.EndBuffEffects();
        }
        Reflect();
    } else if (tag == Constant::TAG_NAME_CEIL) {
        StopAtCeiling();
    }
}

std::vector<Hit2D> BubbleChara::StateShooting::CastAhead() const {
    // The radius is that of the collider, so each hit's centre is where the bubble itself would be
    // at contact. Its own body is handed over as well.
    return Physics2D::I().CircleCast(prevPosition, owner.CalcColliderRealRadius(), owner.shotInfo.direction, FAR,
                                     LayersOf({Constant::LAYER_MASK_FIELD}), owner.cachedRigidbody2D);
}

// A hit with one of the tags wins over earlier hits without. If there is none, the front hit is
// used regardless of its tag, so callers check for null but cannot rely on the tag. The list has
// to outlive the result.
static const Hit2D* FirstTagged(const std::vector<Hit2D>& hits, std::initializer_list<std::string_view> tags) {
    for (const Hit2D& hit : hits)
        if (std::ranges::find(tags, hit.collider->Object().tag) != tags.end()) return &hit;
    return hits.empty() ? nullptr : &hits.front();
}

void BubbleChara::StateShooting::Reflect() {
    // Sets the flag and tests its old value in one go: a second wall contact before the next step
    // is ignored.
    if (std::exchange(isReflect, true)) return;
    const auto hits = CastAhead();
    const Hit2D* wall = FirstTagged(hits, {Constant::TAG_NAME_WALL});
    if (!wall) return;
    const Vec2 place = Transform().WorldPosition();
    // Puts the bubble as far before the contact as it had gone beyond it: contact at x = -2 and
    // place -2.3 give -1.7.
    PutAt({2 * wall->center.x - place.x, place.y});
    // Turned last, as the cast above needs the incoming direction.
    TurnAlong({-owner.shotInfo.direction.x, owner.shotInfo.direction.y});
}

// In a corner it may have touched the wall in this frame as well: what it would have met first counts.
void BubbleChara::StateShooting::StopAtCeiling() {
    PlaySE(SE_ID::CONTACT_TO_CEILING_OR_WALL);
    // The wall contact has already flipped x, so it is flipped back for a cast along the incoming
    // path.
    if (isReflect) TurnAlong({-owner.shotInfo.direction.x, owner.shotInfo.direction.y});
    const auto hits = CastAhead();
    // After a wall contact the wall may be the target too, and the bubble then comes to rest there
    // instead of at the ceiling.
    const Hit2D* target = isReflect ? FirstTagged(hits, {Constant::TAG_NAME_CEIL, Constant::TAG_NAME_WALL})
                                    : FirstTagged(hits, {Constant::TAG_NAME_CEIL});
    if (!target) return;
    // Goes back to the point of contact before floating, so the bubble does not stay inside the
    // ceiling.
    PutAt(target->center);
    owner.ChangeState(CharaState::Floating);
}

void BubbleChara::StateShooting::SettleScore() {
    // Most flights may call this with nothing gathered; no award or record is made then.
    if (shootingScore <= 0) return;
    GameManager& game = *GameManager::I();
    game.Recorder().ReceiveShootInfo(game.AwardScore(std::exchange(shootingScore, 0), Transform().WorldPosition()));
}

// ---- Effects that ride along

static void Ride(Ref<ParticleEffect> effect, GameObject& bubble) {
    // As a child with no offset or turn of its own, the effect follows the bubble and turns with
    // its direction.
    effect->Object().SetParent(bubble, Keep::LocalValues);
    effect->Object().Transform().SetLocalPosition(Vec3(0));
    effect->Object().Transform().rotation = Quat(1, 0, 0, 0);
}

void BubbleChara::SetSkillShotEffect(Ref<ParticleEffect> effect, EffectEnd onEnd, float lifeTime) {
    skillShotEffect = effect;
    onSkillShotEffectEnd = std::move(onEnd);
    // Attached before it plays, so it starts at the bubble.
    Ride(effect, Object());
    effect->Play(lifeTime);
}

void BubbleChara::SetShotBuffEffect(Ref<ParticleEffect> effect, EffectEnd onEnd) {
    shotBuffEffect = effect;
    // Callbacks collect in a list here, whereas the skill effect has just one.
    onShotBuffEffectEnd.push_back(std::move(onEnd));
    Ride(effect, Object());
    effect->Play();
}

void BubbleChara::EndShotEffects() {
    // Effect and callback are taken out before the call, so ending twice runs the callback once.
    if (const auto effect = std::exchange(skillShotEffect, nullptr)) std::exchange(onSkillShotEffectEnd, {})(effect);
    EndBuffEffects();
}

void BubbleChara::EndBuffEffects() {
    // Both members are empty before a callback runs; one that sets a new effect does not disturb
    // this loop. Without an effect the callbacks are dropped uncalled.
    const auto effect = std::exchange(shotBuffEffect, nullptr);
    for (const auto& end : std::exchange(onShotBuffEffectEnd, {}))
        if (effect) end(effect);
}

}
