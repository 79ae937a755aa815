/*
 * Takes a character bubble through its last states. One that flies out follows a computed curve to
 * the ground; there it sends its characters to the skill gauge, or bounces once and then lands or
 * scatters them. Those that fall choose again when they touch the ground, and those that landed
 * roll until they are low enough to be released. Scattering takes one new bubble per inner
 * character and then releases the source. OnEnter sets stance and often place, so what it reads
 * must be stored before ChangeState, and what it would overwrite must be set after.
 */
#include "core/Constant.h"
#include "core/time/Time.h"
#include "engine/base/Random.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/CharaModel.h"
#include "ingame/chara/life/CharaStates.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/skill/SkillManager.h"

// How characters leave the field: they fly out, bounce, fall, fill the gauge of the skill, and roll away.
namespace Orbwell {

constexpr float LIGHT = 0.1f;  // the mass of a character without its bubble
// On a body at rest, impulse divided by mass is the speed: 0.2 / 0.1 throws a character at 2 units
// per second, and the 0.4 below at 4.
constexpr float SCATTER_IMPULSE = 0.2f;
constexpr float INHALE_IMPULSE = 0.4f;
constexpr float INHALE_WAIT = 0.6f;
constexpr float INHALE_SECONDS = 0.4f;
constexpr float INHALE_DELAY = 0.05f;  // more for each further one

static bool IsGround(const Contact2D& contact) { return contact.other->Object().tag == Constant::TAG_NAME_GROUND; }

static Vec2 RandomDirection(float minDegrees, float maxDegrees) {
    const float angle = glm::radians(GameRandom().Range(minDegrees, maxDegrees));
    return {std::cos(angle), std::sin(angle)};
}

// ---- Ways out

void BubbleChara::FlyOut(const FlyOutInfo& info) {
    const FlyOutInfo kept = info;  // entering may clear what was given
    BubbleManager::I()->onFlyOut(kept);
    ChangeState(CharaState::FlyOut);
    // Stored only after the state was entered, so StateFlyOut::OnEnter can't use it yet; Land and
    // the bounce can.
    flyOutInfo = kept;
}

void BubbleChara::EmitFryOut(const FlyOutInfo& info, Vec2 localPosition, Quat localRotation) {
    FlyOut(info);
    // Entering StateFlyOut has moved the bubble to its new space and shifted z by -1. The place is
    // therefore set afterwards, and z is read back to keep the shift.
    CachedTransform().SetLocalPosition({localPosition, CachedTransform().LocalPosition().z});
    CachedTransform().rotation = localRotation;
    FieldManager::I()->Register(Ref<BubbleObject>(this));
}

void BubbleChara::EmitFall(Vec2 localPosition, Vec2 impulse, Quat localRotation) {
    ChangeState(CharaState::FreeFall);
    CachedTransform().SetLocalPosition({localPosition, 0});
    CachedTransform().rotation = localRotation;
    // Entering the fall sets the light mass, so the impulse has to come after it.
    cachedRigidbody2D->AddImpulse(impulse);
    FieldManager::I()->Register(Ref<BubbleObject>(this));
}

void BubbleChara::EmitToInhaled(const InhaledInfo& info) {
    // StateInhaled::OnEnter reads this, so it is stored before the change. Unlike the other two
    // ways, this one doesn't register with the field, and so the state ends with
    // ReleaseUnregistered.
    inhaledInfo = info;
    ChangeState(CharaState::Inhaled);
}

// Makes a new bubble holding one character; innerCount here stays as it is, and the callers
// release this bubble afterwards. With rates {2, 3}, indexes 0 and 1 get 2 and 3, and index 2
// falls back to skillPointRate.
Ref<BubbleChara> BubbleChara::TakeOutOne(int index, const std::vector<float>& pointRates) const {
    const auto one = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(charaData, 1);
    one->SetPointRate(index < int(pointRates.size()) ? pointRates[index] : skillPointRate);
    return one;
}

void BubbleChara::ScatterInnerChara(const std::vector<float>& pointRates) {
    // The directions lie within 60 degrees to either side of straight up.
    for (int i = 0; i < innerCount; ++i)
        TakeOutOne(i, pointRates)
            ->EmitFall(CachedTransform().LocalPosition(), RandomDirection(30, 150) * SCATTER_IMPULSE,
                       CachedTransform().rotation);
    Release();
}

void BubbleChara::ScatterInnerCharaToSkillGauge(const std::vector<float>& pointRates) {
    const Vec3 target = UIManager::I()->GetSkilllPosition();
    // All wait 0.6 seconds, then each flies 0.05 longer than the one before, so they arrive in
    // turn: three of them after about 1.0, 1.05 and 1.1 seconds.
    for (int i = 0; i < innerCount; ++i)
        TakeOutOne(i, pointRates)
            ->EmitToInhaled({CachedTransform().LocalPosition(), CachedTransform().rotation,
                             RandomDirection(70, 110) * INHALE_IMPULSE, INHALE_WAIT, target,
                             INHALE_SECONDS + INHALE_DELAY * float(i)});
    Release();
}

// ---- Flying out, on a curve made by hand

constexpr float DefaultJumpoutVelocityY = 2;
constexpr float VelocityScale = 0.7f;
constexpr float TERMINAL_SPEED = -3.2f;

// The pull grows in steps as the rise turns into a fall. From TERMINAL_SPEED down it is zero, so
// the speed settles there, give or take one frame's step.
static float GravityAt(float speed) {
    return speed > 1 ? 6.f : speed > -0.5f ? 8.f : speed > TERMINAL_SPEED ? 10.f : 0.f;
}

void BubbleChara::StateFlyOut::OnEnter() {
    owner.CutAllTies();
    owner.MoveToCharaSpace();
    // Kinematic and a trigger: physics doesn't carry the bubble, contacts are only reported, and
    // OnUpdate does the moving.
    owner.TakeStance(
        {.isTrigger = true, .isKinematic = true, .gravityScale = 0, .mode = BubbleCharaRenderer::Mode::None});
    HoldStill();
    owner.ShowCharaModel(CharaModel::MotionFall);
    Transform().SetLocalPosition(Transform().LocalPosition() - Vec3(0, 0, 1));
    currentVelocity = {0, DefaultJumpoutVelocityY};
}

void BubbleChara::StateFlyOut::OnUpdate() {
    if (owner.isPause) return;
    const float step = Time::DeltaTime();
    currentVelocity.y -= GravityAt(currentVelocity.y) * step * VelocityScale;
    // The height changes with the square of the speed, its sign kept: the 2 at the start climbs at
    // 4 units per second, and -3.2 falls at 10.24.
    const Vec2 move(VelocityScale * currentVelocity.x * step * 0.5f,
                    currentVelocity.y * std::abs(currentVelocity.y) * step);
    Transform().SetWorldPosition(Transform().WorldPosition() + Vec3(move, 0));
    if (Transform().LocalPosition().y < 0) Land();  // a long frame has carried it through the ground
}

void BubbleChara::StateFlyOut::OnTriggerEnter(const Contact2D& contact) {
    const std::string& tag = contact.other->Object().tag;
    // The rise ends at once, and the fall starts from zero speed.
    if (tag == Constant::TAG_NAME_CEIL) currentVelocity.y = 0;
    if (tag == Constant::TAG_NAME_WALL) currentVelocity.x = -currentVelocity.x;
    if (IsGround(contact)) Land();
}

// Called on ground contact or by the height test in OnUpdate. Other types than Main, and Main ones
// when the gauge is full, go on to the bounce.
void BubbleChara::StateFlyOut::Land() {
    if (owner.charaData->Type == CharaType::Main && !SkillManager::I()->IsFullSkillPoint())
        owner.ScatterInnerCharaToSkillGauge(std::vector(owner.flyOutInfo.pointRateList));
    else owner.ChangeState(CharaState::Bound);
}

void BubbleChara::StateFlyOut::OnPause() {
    if (owner.charaModel) owner.charaModel->PauseAnim();
}
void BubbleChara::StateFlyOut::OnResume() {
    if (owner.charaModel) owner.charaModel->ResumeAnim();
}

// ---- One bounce

constexpr float BOUNCE_HEIGHT = 2;
constexpr float BOUNCE_SECONDS = 0.5f;
constexpr float BOUNCE_HOLD = 0.4f;

void BubbleChara::StateBound::OnEnter() {
    owner.ShowCharaModel(CharaModel::MotionBound);
    boundPositionY = Transform().WorldPosition().y;
    // The way down aims 2 below the ground, so that contact normally ends it in mid-fall. From a
    // ground at 1 the height runs to 3 and then towards -1; without contact, OnComplete ends it
    // after 0.5 + 0.4 + 0.5 = 1.4 seconds.
    const float ground = boundPositionY;
    Sequence sequence;
    sequence.Append(TweenField(owner, boundPositionY, ground + BOUNCE_HEIGHT, BOUNCE_SECONDS).SetEase(Ease::OutCubic))
        .AppendInterval(BOUNCE_HOLD)
        .Append(TweenField(owner, boundPositionY, ground - BOUNCE_HEIGHT, BOUNCE_SECONDS).SetEase(Ease::InCubic))
        .OnComplete({&owner, [this] { Finish(); }});
    bounce = sequence;
}

void BubbleChara::StateBound::OnUpdate() {
    if (owner.isPause) return;
    const Vec3 place = Transform().WorldPosition();
    // The tween changes only the number; it is carried over to the transform here, and x and z are
    // left alone.
    Transform().SetWorldPosition({place.x, boundPositionY, place.z});
}

void BubbleChara::StateBound::OnTriggerEnter(const Contact2D& contact) {
    if (IsGround(contact)) Finish();
}

void BubbleChara::StateBound::Finish() {
    // Contact and completion both lead here. Killing the tween keeps the second from following the
    // first, and the state test drops a call that comes when the bounce is already over.
    bounce.Kill();
    if (owner.currentCharaStateValue != CharaState::Bound) return;
    if (owner.innerCount < 2) owner.ChangeState(CharaState::Landing);
    else owner.ScatterInnerChara(std::vector(owner.flyOutInfo.pointRateList));
}

void BubbleChara::StateBound::OnExit() {
    // The tween writes into this state and calls back into it, so it must not run on once the
    // state is left.
    bounce.Kill();
    owner.HideCharaModel();
}

void BubbleChara::StateBound::OnPause() {
    bounce.Pause();
    if (owner.charaModel) owner.charaModel->PauseAnim();
}
void BubbleChara::StateBound::OnResume() {
    bounce.Play();
    if (owner.charaModel) owner.charaModel->ResumeAnim();
}

// ---- Falling

void BubbleChara::StateFreeFall::OnEnter() {
    owner.CutAllTies();
    owner.TakeStance({.radius = BrokenBubbleColliderRadius,
                      .gravityScale = 1,
                      .mass = LIGHT,
                      .layer = Constant::LAYER_MASK_GROUND_CHARA,
                      .mode = BubbleCharaRenderer::Mode::BrokenBubble});
}

void BubbleChara::StateFreeFall::OnUpdate() {
    // The body is simulated in this state, so skipping the update would not stop it; it is held in
    // each paused frame.
    if (owner.isPause) HoldStill();
}

void BubbleChara::StateFreeFall::OnCollisionEnter(const Contact2D& contact) {
    if (!IsGround(contact)) return;
    // Here, unlike in StateFlyOut::Land, the game must also be in playing mode. A bubble with
    // several characters is split into single ones, which come to this test again with a count of
    // 1.
    const bool fillsGauge = owner.charaData->Type == CharaType::Main && !SkillManager::I()->IsFullSkillPoint() &&
                            GameManager::I()->IsPlayingMode();
    if (fillsGauge) owner.ScatterInnerCharaToSkillGauge();
    else if (owner.innerCount > 1) owner.ScatterInnerChara();
    else owner.ChangeState(CharaState::Landing);
}

// ---- Into the gauge

void BubbleChara::StateInhaled::OnEnter() {
    owner.MoveToCharaSpace();
    owner.TakeStance({.radius = BrokenBubbleColliderRadius,
                      .gravityScale = 1,
                      .mass = LIGHT,
                      .mode = BubbleCharaRenderer::Mode::UiBrokenBubble});
    Transform().SetLocalPosition(owner.inhaledInfo.startLocalPosition);
    Transform().rotation = owner.inhaledInfo.startRotation;
    Body().AddImpulse(owner.inhaledInfo.impulse);
    isWait = true;
    elapsedTime = 0;
}

void BubbleChara::StateInhaled::OnUpdate() {
    if (owner.isPause) return;
    const InhaledInfo& info = owner.inhaledInfo;
    elapsedTime += Time::DeltaTime();
    // Two phases: physics tosses the bubble for waitTime, then it glides to the target. The clock
    // restarts in between, so the glide begins exactly at startPosition.
    if (isWait) {
        if (elapsedTime <= info.waitTime) return;
        // Physics is switched off before the start is read, so that only the lines below move the
        // bubble from then on.
        owner.cachedCircleCollider->SetEnabled(false);
        Body().SetSimulated(false);
        startPosition = Transform().WorldPosition();
        isWait = false;
        elapsedTime = 0;
    }
    // The rate is capped so that a long frame can't overshoot: 0.45 of 0.4 seconds counts as 1,
    // which is the target itself.
    Transform().SetWorldPosition(
        glm::mix(startPosition, info.targetPosition, std::min(1.f, elapsedTime / info.duration)));
    if (elapsedTime > info.duration) owner.ReleaseUnregistered();
}

// Paid on leaving the state, whatever ends it.
void BubbleChara::StateInhaled::OnExit() { SkillManager::I()->AddSkillPoint(owner.SkillPoint()); }

// ---- Rolling away

constexpr float TORQUE = 40;
constexpr float RIDE_ON_Y = 1.5f;  // below it a pomm has rolled off the ground
constexpr float FULL_SPIN = 3600;

void BubbleChara::StateLanding::OnEnter() {
    owner.HideCharaModel();
    owner.cachedCircleCollider->friction = BubbleManager::I()->groundCharaPhysicsMaterial.friction;
    owner.cachedCircleCollider->bounciness = BubbleManager::I()->groundCharaPhysicsMaterial.bounciness;
    owner.cachedCircleCollider->SetEnabled(false);
    owner.MoveUnder(FieldManager::I()->FreeCharaTrans());
    owner.TakeStance({.radius = BrokenBubbleColliderRadius,
                      .gravityScale = 1,
                      .mass = LIGHT,
                      .layer = Constant::LAYER_MASK_GROUND_CHARA,
                      .mode = BubbleCharaRenderer::Mode::BrokenBubble});
    Body().SetAngularVelocity(0);
    // A positive torque turns counterclockwise, which on the ground rolls to the left. So each
    // rolls outward on its own side of the middle, and one exactly in the middle goes left.
    torque = Transform().LocalPosition().x > 0 ? -TORQUE : TORQUE;
    Body().SetTorque(torque);
}

void BubbleChara::StateLanding::OnUpdate() {
    if (owner.isPause) return HoldStill();
    // The torque acts all the time, so the spin is cut back when it gets too fast. fmod keeps the
    // sign: 3700 becomes 100, and -3700 becomes -100.
    if (std::abs(Body().AngularVelocity()) > FULL_SPIN)
        Body().SetAngularVelocity(std::fmod(Body().AngularVelocity(), FULL_SPIN));
    if (Transform().LocalPosition().y < RIDE_ON_Y) owner.Release();
}

// ---- The model in place of the bubble

// One that is there already goes on as it leans: following anew would set it upright with a jerk.
void BubbleChara::ShowCharaModel(std::string_view motion) {
    if (!charaModel) {
        charaModel = FieldManager::I()->GetCharaModelFromPoolOrCreate(CharaIndex());
        // Without a model the character simply goes on, which is why the pause handlers test
        // charaModel.
        if (!charaModel) return;
        charaModel->FollowInField(CachedTransform());
    }
    charaModel->PlayAnim(motion);
}

void BubbleChara::HideCharaModel() {
    // The field is cleared as the model is taken out, so a second call does nothing.
    if (const auto model = std::exchange(charaModel, nullptr)) model->Idle();
}

}
