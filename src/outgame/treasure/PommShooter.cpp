/*
 * Shoots pomms from a launch pad onto given places. PlayAsync is the whole course: Setup builds
 * pad and pomms, the pad rises, waits and is drawn, then Shoot sends small pomms one by one, or
 * ShootLarge a single big one, and Clear tidies up. The caller follows through onPull, onHit and
 * onComplete. A touch is noted in isSkip by OnFrame, and each phase decides for itself whether it
 * uses the touch up or leaves it for the next.
 */
#include "outgame/treasure/PommShooter.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/device/Input.h"
#include "engine/particles/ParticleSystem.h"
#include "outgame/treasure/SE_ID.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"
#include "ui/model/CharaModelFaceControl.h"
#include "ui/motion/BezierCurve.h"

namespace Orbwell {

constexpr const char* CharaRootInLaunch = "Root/Middle/Top/pomm_root";
constexpr const char* EffectRootInLaunch = "Root/Middle/Top/Muzzle";
constexpr const char *LaunchStatePull = "aim", *LaunchStateShoot = "launch";

// Factor for the pad's speed; the big flight's time is divided by it.
constexpr float SHOT_HURRY = 3;
// Both are counted from padPosition, not from where the pad happens to be.
constexpr Vec2 PAD_RISE{0, 300}, PAD_RETREAT{0, -100};  // it sinks a little more with each pomm
constexpr float RISE_SECONDS = 0.5f, RETREAT_SECONDS = 0.3f;
constexpr float BEFORE_FIRE = 0.5f, AFTER_HIT = 0.8f;
constexpr float LEAVES_PAD = 0.5f;   // of the pad's motion
// Lies behind LEAVES_PAD, so from the second pomm on the wait for the pad is over almost at once.
constexpr float NEXT_LAUNCH = 0.7f;  // the pad is still drawn from the first pomm

// Sizes are those on the pad, times these.
constexpr float ShootDuration = 0.5f, FallDuration = 0.5f;
// For a target at (200, -300) the pomm first goes to (100, 2700), then falls from there.
constexpr float APEX = 3000;  // above the target, so that it drops fast
constexpr float FALL_FROM_SCALE = 1.3f, FALL_TO_SCALE = 0.28f;

constexpr float LARGE_SECONDS = 1.3125f, LARGE_SPIN_SECONDS = 1.09375f;
constexpr float LARGE_APEX = 1200;
// Both flights start larger than the pomm was on the pad and end smaller or nearly as large: a
// size of 2 goes from 5.6 to 2.24 here, and from 2.6 to 0.56 for a small one.
constexpr float LARGE_FROM_SCALE = 2.8f, LARGE_TO_SCALE = 1.12f;
constexpr Vec3 LARGE_SPIN{660, 0, 0};

void PommShooter::OnFrame() {
    if (IsOpen() && Input::I().IsPointerDown()) OnSkip();
}

// The pad stands in its launching pose from the start, so drawing it and its sound fall away
// whatever the shot says.
RoutineHandle PommShooter::Play(Shot shot) {
    shot.skipAim = true;
    return StartRoutine(PlayAsync(std::move(shot)));
}

Routine PommShooter::PlayAsync(Shot shot) {
    // If it can't be opened, the routine just ends and none of the shot's actions is called.
    if (!Open()) co_return;
    co_await Setup(shot);
    Engine::Transform& pad = launchPadRoot->Transform();
    Tween rise = AnchoredMoveTo(pad, Vec2(padPosition) + PAD_RISE, RISE_SECONDS).SetEase(Ease::OutQuad);
    if (shot.canGetOff) co_await Until(shot.canGetOff);
    // Touches made while it was held back don't count.
    isSkip = false;
    // Without an aim this wait is left out, since the pause in WaitFire takes as long as the rise.
    if (!shot.skipAim) co_await Until([&] { return isSkip || !rise.IsActive(); });
    co_await WaitFire(shot.waitFire);
    // The rise must not go on moving the pad once it fires.
    rise.Kill(true);

    if (!shot.skipAim) {
        PlaySE(SE_ID::POMM_SLING_PULL);
        PlayPad(LaunchStatePull);
        co_await WaitAnimLaunchPad(1);
    }
    // Called for either kind of shot, whether or not the pad was drawn before.
    shot.onPull();
    co_await (shot.largeChara ? ShootLarge(shot) : Shoot(shot));
    co_await Seconds(AFTER_HIT);
    // onComplete runs when the screen is closed, but before the pomms and bursts are destroyed.
    // Destroying the shooter itself has to be the very last step.
    Close();
    shot.onComplete();
    Clear();
    if (shot.completedDestroy) Object().Destroy();
}

// ---- Before it rises

void PommShooter::Init() { padPosition = launchPadRoot->Transform().position; }

Routine PommShooter::Setup(Shot shot) {
    // What an earlier shot has left goes first. The pad comes before the pomms, because
    // CreateLaunchPad moves charaRoot, to which they are attached.
    Clear();
    CreateLaunchPad();
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(shot.charaId, CharaManager::DizuDadCharaAnimatorPathById(shot.charaId), figure);
    // The figure is loaded once and copied for each: indexes {0, 2, 1} make three pomms, a big
    // shot makes one. If there is no model, the empty object still takes its place in charaObj, so
    // the indexes hold. At least one trail index is needed, as Shoot waits for the last flight.
    for (std::size_t i = 0; i < (shot.largeChara ? 1 : shot.trailEffectIndex.size()); ++i) {
        GameObject& pomm = Utility::CreateEmptyObject("Pomm", charaRoot);
        if (const auto model = figure->Instantiate(pomm)) {
            model->GetComponent<CharaModelFaceControl>()->ChangeFace(CharaModelFaceType::Glad);
            model->GetComponent<Animator>()->speed = 0;  // it holds its pose, from the pad to the hit
        }
        pomm.SetActive(i == 0);  // the others wait below it
        charaObj.push_back(pomm);
    }
    ClearLaunchPose(shot.skipAim ? LaunchStateShoot : LaunchStatePull);
}

void PommShooter::CreateLaunchPad() {
    // Done for every shot, as the one before has left the pad lowered. The pad itself is built
    // only once and used again.
    launchPadRoot->Transform().position = padPosition;
    if (launchPad || !launchPadPrefab) return;
    launchPad = Utility::InstantiateSceneObject(*launchPadPrefab, launchPadRoot);
    launchPadAnimator = launchPad->FindComponent<Animator>();
    if (const auto seat = launchPad->Find(CharaRootInLaunch)) {
        charaRoot->SetParent(*seat, Keep::LocalValues);
        // On a pad of scale 2, charaRoot gets half its scale, and the two cancel out.
        charaRoot->Transform().scale /= launchPad->Transform().scale;  // a larger pad makes no larger pomm
    }
    if (const auto muzzle = launchPad->Find(EffectRootInLaunch)) {
        launchPadShootEffect = shootEffectPommChancePrefab.Instantiate(*muzzle);
        launchPadShootEffect->Object().SetActive(false);
    }
}

// Holds the pad in the first pose of the coming motion. PlayPad gives it its speed back.
void PommShooter::ClearLaunchPose(std::string_view state) {
    if (!launchPadAnimator) return;
    launchPadAnimator->Play(state);
    launchPadAnimator->speed = 0;
}

Routine PommShooter::WaitFire(bool forTouch) {
    if (!forTouch) {
        co_await Seconds(BEFORE_FIRE);
        co_return;
    }
    tapImage->SetActive(true);
    // OnFrame takes any touch for a wish to hurry, so isSkip is cleared after the touch that
    // fires.
    co_await Until([] { return Input::I().IsPointerDown(); });
    tapImage->SetActive(false);
    isSkip = false;
}

// ---- The pad

void PommShooter::PlayPad(std::string_view state, float normalizedTime) {
    if (!launchPadAnimator) return;
    launchPadAnimator->Play(state, 0, normalizedTime);
    // The speed is chosen once, at the start. A later touch doesn't change it, but ends the wait
    // in WaitAnimLaunchPad.
    launchPadAnimator->speed = isSkip ? SHOT_HURRY : 1;
}

// A touch ends it, and is used up by that.
Routine PommShooter::WaitAnimLaunchPad(float endNormalizedTime) {
    if (!launchPadAnimator) co_return;
    co_await NextFrame();
    co_await Until([&] {
        // The exchange reads and clears isSkip in one go, so one touch ends one wait only. The
        // next phase runs at its normal pace unless it is touched again.
        return std::exchange(isSkip, false) || launchPadAnimator->CurrentState().normalizedTime >= endNormalizedTime;
    });
}

void PommShooter::ShowMuzzleFlash() {
    if (!launchPadShootEffect) return;
    // Off and on again, so that it starts anew even if it was still on.
    launchPadShootEffect->Object().SetActive(false);
    launchPadShootEffect->Object().SetActive(true);
}

// ---- Pomms, one after the other

// The pad has pressed it flat, and lets go.
static void LeavePad(GameObject& pomm, GameObject& parent) {
    // From here on it hangs below the shooter, so the pad's motion no longer moves it, and its
    // local position is in the same space as the targets.
    pomm.SetParent(parent, Keep::WorldPlacement);
    // A scale of (1.2, 0.7, 1.2) becomes 1.2 in all directions.
    pomm.Transform().scale = Vec3(pomm.Transform().scale.x);
}

// Asked anew for each pomm, so a touch in the middle shortens the gaps that are left.
float PommShooter::Gap() const { return isSkip ? 0.05f : 0.2f; }

Routine PommShooter::Shoot(Shot shot) {
    const std::vector<Vec3> targetPoses = shot.getTargetPos();
    // With fewer places than pomms, the rest land in the middle of the screen.
    const auto target = [&](std::size_t i) { return i < targetPoses.size() ? targetPoses[i] : Vec3(0); };
    std::vector<Tween> flights;
    std::vector<Ref<GameObject>> trails(charaObj.size());
    // First half: one pomm after the other leaves the pad and flies up. flights and trails have
    // the same indexes as charaObj.
    for (std::size_t i = 0; i < charaObj.size(); ++i) {
        PlaySE(SE_ID::RESULT_POMM_CHARGE);
        PlayPad(LaunchStateShoot, i == 0 || isSkip ? 0 : NEXT_LAUNCH);
        co_await WaitAnimLaunchPad(LEAVES_PAD);
        PlaySE(SE_ID::POMM_SLING_SHOOT);
        if (i == 0) ShowMuzzleFlash();

        GameObject& pomm = *charaObj[i];
        pomm.SetActive(true);
        LeavePad(pomm, Object());
        const std::size_t trail = std::size_t(shot.trailEffectIndex[i]);
        // An index outside the list means no trail. That goes for -1 too, which becomes a huge
        // number in the conversion.
        if (trail < trailPrefabs.size()) trails[i] = trailPrefabs[trail].Instantiate(pomm).Object();
        const Vec3 relay{target(i).x / 2, target(i).y + APEX, 0};
        flights.push_back(LocalMoveTo(pomm.Transform(), relay, ShootDuration).SetEase(Ease::OutSine));
        co_await Seconds(Gap());
    }
    // All should be up before the first one drops. A touch ends this wait, and then also halves
    // the falls and shortens the gaps, as isSkip stays set.
    co_await Until([&] { return isSkip || !flights.back().IsActive(); });

    for (std::size_t i = 0; i < charaObj.size(); ++i) {
        flights[i].Kill(true);
        Engine::Transform& pomm = charaObj[i]->Transform();
        const float seconds = isSkip ? FallDuration / 2 : FallDuration;
        // Read before it is changed, since both factors refer to the size on the pad.
        const Vec3 size = pomm.scale;
        pomm.scale = size * FALL_FROM_SCALE;
        ScaleTo(pomm, size * FALL_TO_SCALE, seconds).SetEase(Ease::Linear);
        flights[i] = LocalMoveTo(pomm, Vec3(Vec2(target(i)), 0), seconds)
                         .SetEase(Ease::Linear)
                         .OnComplete({this, [this, i, effect = hitEffectObjPrefab] { Hit(i, effect); }});
        co_await Seconds(Gap());
        shot.onHit();
        Utility::DestroySceneObject(trails[i]);
        // The third pomm sends the pad to 300 below padPosition, where it lay before it rose.
        AnchoredMoveTo(launchPadRoot->Transform(), Vec2(padPosition) + PAD_RETREAT * float(i + 1), RETREAT_SECONDS)
            .SetEase(Ease::OutQuad);
    }
    co_await flights.back();
}

// The pomm is only hidden. It and its burst are kept for Clear, since the routine that fired it
// still refers to it.
void PommShooter::Hit(std::size_t index, Template<Engine::Transform> effect) {
    GameObject& pomm = *charaObj.at(index);
    PlaySE(SE_ID::POMM_SLING_HIT);
    Engine::Transform& burst = effect.Instantiate(Object());
    burst.SetLocalPosition(pomm.Transform().LocalPosition());
    pomm.SetActive(false);
    bursts.push_back(burst.Object());
}

// ---- A big one, over the whole shelf

Routine PommShooter::ShootLarge(Shot shot) {
    PlayPad(LaunchStateShoot);
    if (launchPadAnimator) {
        // PlayPad may have tripled the speed. Unlike WaitAnimLaunchPad, the wait below leaves
        // isSkip alone, so a touch up to here still counts for the flight.
        launchPadAnimator->speed = 1;  // a touch hurries only the flight
        co_await Until([this] { return launchPadAnimator->CurrentState().normalizedTime >= LEAVES_PAD; });
    }
    PlaySE(SE_ID::POMM_SLING_SHOOT);
    ShowMuzzleFlash();

    GameObject& pomm = *charaObj[0];
    LeavePad(pomm, Object());
    Engine::Transform& place = pomm.Transform();
    const Vec3 size = place.scale, start(Vec2(place.LocalPosition()), 0);
    const BezierCurve way({start, {start.x / 2, LARGE_APEX, 0}, Vec3(0)});
    // Decided once: a touch during the flight comes too late. Hurried, the flight takes 0.4375
    // seconds instead of 1.3125, and the spin is 220 degrees instead of 660 in a third of the
    // time, so it turns just as fast.
    const float share = isSkip ? 1 / SHOT_HURRY : 1;
    RotateThrough(place, LARGE_SPIN * share, LARGE_SPIN_SECONDS * share).SetEase(Ease::Linear);
    co_await TweenFromTo(charaObj[0], 0.f, 1, LARGE_SECONDS * share, [&place, way, size](float now) {
        place.SetLocalPosition(way.Evaluate(now));
        place.scale = size * glm::mix(LARGE_FROM_SCALE, LARGE_TO_SCALE, now);
    }).SetEase(Ease::Linear);
    Hit(0, hitEffectLargeObjPrefab);
    shot.onHit();
}

// ---- The end

void PommShooter::Clear() {
    for (auto* const objects : {&charaObj, &bursts}) {
        Utility::DestroySceneObjects(*objects);
        objects->clear();
    }
    Utility::SetActiveSceneObject(launchPadShootEffect, false);
}

}
