/*
 * Drives a character bubble through its states: waiting on the launch pad, flying as a shot,
 * floating in the field and chaining. A shot is moved by hand in OnUpdate, while physics callbacks
 * report what it met and turn it back at a wall, stop it at the ceiling, let it float or break it.
 * prevPosition and isReflect link the move of a frame with the contacts that follow it, and
 * shootingScore holds points until SettleScore pays them. Once floating, touches of the contact
 * range collider tie and untie neighbours.
 */
#include "ingame/chara/CharaStates.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "ingame/chara/BubbleCharaParts.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/Gimmick.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/record/InGameRecorder.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

// Serves the ceiling as well as the walls.
constexpr std::uint32_t SE_WALL = 200011;
constexpr std::uint32_t SE_STOP = 200012;

// A state that places the bubble itself needs this: speed left in the body would add to its own
// moves.
void BubbleChara::CharaStateBase::Stop() const {
    Body().SetVelocity(Vec2(0));
    Body().SetAngularVelocity(0);
}

void BubbleChara::StateOnLaunchPad::OnEnter() {
    // Kinematic and without gravity, the bubble stays where the pad holds it; as a trigger it
    // pushes nothing away.
    owner.Take({.isTrigger = true, .isKinematic = true, .gravityScale = 0, .mode = BubbleCharaRenderer::Mode::Ui});
}

// ---- Shooting

constexpr std::uint32_t FIELD_LAYER = 1u << Constant::LAYER_MASK_FIELD;
constexpr float PassThroughHeight = 11;  // above it the shot has left the field
constexpr float MaxDelta = 0.65f;        // a step may not jump over a bubble
constexpr float FAR = 100;

void BubbleChara::StateShooting::OnEnter() {
    owner.MoveToCharaSpace();
    owner.Take({.radius = BrokenBubbleColliderRadius, .isKinematic = true, .gravityScale = 0});
    Stop();
    // ChangeShotDirection does nothing unless the state value is Shooting, so that value has to be
    // set before OnEnter runs.
    TurnAlong(owner.shotInfo.direction);
    isReflect = false;
    shootingScore = 0;
    prevPosition = Transform().WorldPosition();
    FieldManager::I()->RegisterShootingChara(&owner);
}

void BubbleChara::StateShooting::OnUpdate() {
    if (owner.isPause) return;
    // A long frame slows the shot instead of letting it leap: at speed 30 and 0.05 s the way would
    // be 1.5, but 0.65 is taken. The cap holds for a direction of length one.
    const float step = std::min(Time::DeltaTime() * owner.shotInfo.speed, MaxDelta);
    // Kept from before the move, because CastAhead looks along the path from here and not from a
    // place that may already lie inside a wall.
    prevPosition = Transform().WorldPosition();
    PutAt(prevPosition + owner.shotInfo.direction * step);
    // The flag falls with each move that stays in the field, which allows one reflection per move.
    if (Transform().LocalPosition().y > PassThroughHeight) owner.Release();
    else isReflect = false;
}

void BubbleChara::StateShooting::OnExit() {
    // Whatever ended the flight, points still held are paid here, at the place where the bubble is
    // now.
    SettleScore();
    owner.EndShotEffects();
    FieldManager::I()->UnregisterShootingChara();
}

void BubbleChara::StateShooting::PutAt(Vec2 place) {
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
        if (bubble && bubble->IsValidInField()) HitBubble(*bubble);
    } else if (object.tag == Constant::TAG_NAME_GIMMICK) {
        const auto gimmick = object.GetComponent<Gimmick>();
        if (!gimmick) return;
        // An arrow ignores the reaction and flies on, yet the gimmick takes the hit in either
        // case.
        if (owner.shotInfo.buff != ShotBuff::Arrow) React(gimmick->ShotCollideReactionType());
        gimmick->Hit(owner.shotInfo.damage);
    }
}

// An arrow breaks character bubbles and goes on. Any other shot follows the bubble's reaction
// first, and ties by kind count just where that reaction is None. If neither applies, the shot
// keeps flying and the bubble merely takes the hit.
void BubbleChara::StateShooting::HitBubble(BubbleObject& bubble) {
    if (owner.shotInfo.buff == ShotBuff::Arrow) {
        if (bubble.ObjectType() == Type::Chara) {
            // The score is read while the bubble is still whole.
            shootingScore += bubble.Score();
            bubble.Break();
        }
    } else if (bubble.ShotCollideReactionType() != Net::ShotCollideReactionType::None) {
        React(bubble.ShotCollideReactionType());
    } else if (owner.CanChainWith(bubble)) {
        PlaySE(SE_STOP);
        owner.ChangeState(CharaState::Floating);
    }
    bubble.Hit(owner.shotInfo.damage);
}

void BubbleChara::StateShooting::React(Net::ShotCollideReactionType reaction) {
    if (reaction == Net::ShotCollideReactionType::Stop) owner.ChangeState(CharaState::Floating);
    if (reaction != Net::ShotCollideReactionType::Break) return;
    // Added before Break, so that the sum is complete if breaking ends this state and OnExit
    // settles it.
    shootingScore += owner.Score();
    owner.Break();
}

void BubbleChara::StateShooting::OnTriggerEnter(const Contact2D& contact) {
    const std::string& tag = contact.other->Object().tag;
    if (tag == Constant::TAG_NAME_WALL) {
        PlaySE(SE_WALL);
        // The wall uses up the arrow: the damage type goes back too, and its points are paid at
        // the wall rather than at the end of the flight.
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
    return Physics2D::I().CircleCast(prevPosition, owner.CalcColliderRealRadius(), owner.shotInfo.direction, FAR,
                                     FIELD_LAYER, owner.cachedRigidbody2D);
}

// Takes the first hit in list order with one of the tags. Without a match it falls back to the
// front hit, whatever its tag, and gives null just for an empty list. The pointer leads into the
// list, which must outlive it.
static const Hit2D* FirstTagged(const std::vector<Hit2D>& hits, std::initializer_list<std::string_view> tags) {
    for (const Hit2D& hit : hits)
        if (std::ranges::find(tags, hit.collider->Object().tag) != tags.end()) return &hit;
    return hits.empty() ? nullptr : &hits.front();
}

void BubbleChara::StateShooting::Reflect() {
    // Two walls touched in one frame would otherwise turn the shot twice and send it back into the
    // wall.
    if (std::exchange(isReflect, true)) return;
    // Cast before the turn, while the direction is still the one that led to the wall.
    const auto hits = CastAhead();
    const Hit2D* wall = FirstTagged(hits, {Constant::TAG_NAME_WALL});
    if (!wall) return;
    const Vec2 place = Transform().WorldPosition();
    // Mirrors the overshoot at the point of contact: with contact at x = 3 and the shot already at
    // 3.2, it goes to 2.8. The height stays.
    PutAt({2 * wall->center.x - place.x, place.y});
    TurnAlong({-owner.shotInfo.direction.x, owner.shotInfo.direction.y});
}

// In a corner it may have touched the wall in this frame as well: what it would have met first counts.
void BubbleChara::StateShooting::StopAtCeiling() {
    PlaySE(SE_WALL);
    // Reflect has already flipped the direction in this frame. Flipping it back makes the cast
    // follow the path that was really flown.
    if (isReflect) TurnAlong({-owner.shotInfo.direction.x, owner.shotInfo.direction.y});
    const auto hits = CastAhead();
    const Hit2D* target = isReflect ? FirstTagged(hits, {Constant::TAG_NAME_CEIL, Constant::TAG_NAME_WALL})
                                    : FirstTagged(hits, {Constant::TAG_NAME_CEIL});
    if (!target) return;
    // Moved before the change of state, so OnExit pays the score at the resting place.
    PutAt(target->center);
    owner.ChangeState(CharaState::Floating);
}

void BubbleChara::StateShooting::SettleScore() {
    if (shootingScore <= 0) return;
    GameManager& game = *GameManager::I();
    // The sum is emptied as it is paid; a later call from OnExit then adds nothing.
    game.Recorder().ReceiveShootInfo(game.AwardScore(std::exchange(shootingScore, 0), Transform().WorldPosition()));
}

// ---- Floating

constexpr float MAX_SPIN = 500;

// Switching the colliders off and on again raises what already touches anew: so a shot finds its neighbours.
void BubbleChara::StateFloatingChara::OnEnter() {
    chara.MoveToCharaSpace();
    // A selected bubble is left out, since toggling would switch on the range collider that
    // OnSelected has switched off.
    if (!chara.isSelected) {
        chara.contactRangeCollider->SetEnabled(false);
        chara.contactRangeCollider->SetEnabled(true);
        chara.cachedCircleCollider->SetEnabled(false);
    }
    chara.Take({});
    if (const auto player = PlayerManager::I()) chara.OnChangeSelected(player->CurrentSelectedBubbleChara());
}

void BubbleChara::StateFloatingChara::OnUpdate() {
    StateFloating::OnUpdate();
    if (chara.isPause) return;
    Body2D& body = *chara.cachedRigidbody2D;
    // Limits the spin both ways: 720 becomes 500, and -720 becomes -500.
    body.SetAngularVelocity(std::clamp(body.AngularVelocity(), -MAX_SPIN, MAX_SPIN));
}

void BubbleChara::StateFloatingChara::OnApplySize() { chara.detectStuck->SetEnabled(chara.innerCount > 1); }

void BubbleChara::StateFloatingChara::OnExit() {
    chara.HideAppealEffect();
    chara.detectStuck->SetEnabled(false);
}

// The touched collider carries the tag, but the character is looked up on the object of its body.
// Null means that the touch concerns no character.
static Ref<BubbleChara> CharaInRange(const Contact2D& contact) {
    if (contact.other->Object().tag != Constant::TAG_NAME_CONNECT_CHARA) return nullptr;
    const auto body = contact.other->Body();
    return body ? body->Object().GetComponent<BubbleChara>() : nullptr;
}

void BubbleChara::StateFloatingChara::OnTriggerEnter(const Contact2D& contact) {
    const auto other = CharaInRange(contact);
    // The body has other colliders as well; a touch counts just when the range collider made it.
    if (!other || contact.own != chara.contactRangeCollider || !chara.CanChainWith(*other)) return;
    chara.Joint(*other);
    chara.Connect(*other);
}

void BubbleChara::StateFloatingChara::OnTriggerExit(const Contact2D& contact) {
    const auto other = CharaInRange(contact);
    if (!other || contact.own != chara.contactRangeCollider || !chara.CanChainWith(*other)) return;
    chara.Disjoint(*other);
    chara.Disconnect(*other);
}

void BubbleChara::StateFloatingChara::OnSelected() {
    // Off before the ties are cut, so that no fresh touch ties the bubble again.
    chara.contactRangeCollider->SetEnabled(false);
    chara.DisconnectAll();
}

void BubbleChara::StateFloatingChara::OnUnselected() {
    for (const Ref<CircleCollider2D>& collider : {chara.cachedCircleCollider, chara.contactRangeCollider}) {
        // Enabling a collider that is already on would raise nothing, hence off first.
        collider->SetEnabled(false);
        collider->SetEnabled(true);
    }
}

// ---- Chaining, as far as touches go

void BubbleChara::StateChaining::OnTriggerEnter(const Contact2D& contact) {
    // Lets a bubble join a group that is already glowing, as long as CanChain agrees.
    const auto other = CharaInRange(contact);
    if (!other || !CanChain() || !owner.CanChainWith(*other)) return;
    owner.Joint(*other);
    owner.Connect(*other);
}

}
