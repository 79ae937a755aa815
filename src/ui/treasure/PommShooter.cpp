/*
 * Plays one shot of a pomm from a launch pad to a target, as a chain of routines that PlayAsync()
 * awaits in turn. The pad rises with the pomm on it, a touch lets it go on, the pad plays its
 * states, and the pomm flies off and lands. Rise() must come first: it sets `launchPad` and
 * `charaObj`, which PlayPad() and Fly() use.
 */
#include "ui/treasure/PommShooter.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/device/Input.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

constexpr const char* CharaRootInLaunch = "Root/Middle/Top/pomm_root";
constexpr Vec3 PAD_RISE{0, 300, 0};
constexpr float RISE_SECONDS = 0.5f, RETREAT_SECONDS = 0.3f;
constexpr float ShootDuration = 0.5f, FallDuration = 0.5f;
constexpr float APEX = 1000;           // above the target, out of sight
constexpr float LANDING_SCALE = 0.4f;  // it has come a long way
constexpr float AFTER_HIT = 0.8f;

Routine PommShooter::PlayAsync(Shot shot) {
    if (!Open()) co_return;
    co_await Rise(shot);
    co_await WaitFire();
    if (!shot.skipAim) {
        PlaySE(SE_ID::POMM_SLING_PULL);
        co_await PlayPad("aim");
    }
    PlaySE(SE_ID::RESULT_POMM_CHARGE);
    co_await PlayPad("launch");
    co_await Fly(shot);
    co_await Seconds(AFTER_HIT);
    Close();
}

Routine PommShooter::Rise(Shot shot) {
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(shot.charaId, CharaManager::DizuDadCharaAnimatorPathById(shot.charaId), figure);
    if (launchPadTemplate) launchPad = Utility::InstantiateSceneObject(*launchPadTemplate, launchPadRoot);
    // Without a pad or a seat on it, the pomm stays under its former parent.
    if (const auto seat = launchPad ? launchPad->Find(CharaRootInLaunch) : nullptr)
        charaRoot->SetParent(*seat, Keep::LocalValues);
    charaObj = figure->Instantiate(*charaRoot);

    // Relative: up 300 from where the pad stands. Fly() takes the same 300 back.
    co_await LocalMoveTo(launchPadRoot->Transform(), PAD_RISE, RISE_SECONDS).SetRelative().SetEase(Ease::OutQuad);
    if (shot.canGetOff) co_await Until(shot.canGetOff);
}

Routine PommShooter::WaitFire() {
    tapImage->SetActive(true);
    co_await Until([] { return Input::I().IsPointerDown(); });
    tapImage->SetActive(false);
}

// A touch cuts it short.
Routine PommShooter::PlayPad(std::string state) {
    const auto animator = launchPad ? launchPad->GetComponent<Animator>() : nullptr;
    if (!animator) co_return;
    animator->Play(state);
    co_await NextFrame();
    co_await Until([&] { return Input::I().IsPointerDown() || animator->CurrentState().normalizedTime >= 1; });
}

Routine PommShooter::Fly(Shot shot) {
    PlaySE(SE_ID::POMM_SLING_SHOOT);
    PlayMotion(charaObj, "Fly");
    // Taken off the pad without a jump, or it would go down with it when the pad retreats.
    charaRoot->SetParent(Object(), Keep::WorldPlacement);
    // at() throws for an index outside the list, a negative one too.
    trailPrefabs.at(std::size_t(shot.trailEffectIndex)).Instantiate(*charaRoot);
    Engine::Transform& pomm = charaRoot->Transform();
    const Vec3 target(Vec2(shot.targetPos), pomm.position.z);
    // Half the target's x and high above it: for a target at (200, 100) the apex is (100, 1100).
    co_await LocalMoveTo(pomm, {target.x / 2, target.y + APEX, target.z}, ShootDuration).SetEase(Ease::OutSine);

    // Not awaited, so the pad's retreat and the shrinking run along with the fall.
    LocalMoveTo(launchPadRoot->Transform(), -PAD_RISE, RETREAT_SECONDS).SetRelative().SetEase(Ease::OutQuad);
    ScaleTo(pomm, pomm.scale * LANDING_SCALE, FallDuration);
    co_await LocalMoveTo(pomm, target, FallDuration).SetEase(Ease::Linear);
    charaRoot->SetActive(false);
    hitEffectObjPrefab.Instantiate(Object()).SetLocalPosition(target);
    PlaySE(SE_ID::POMM_SLING_HIT);
}

}
