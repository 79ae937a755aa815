/*
 * Plays a gain of experience as a chain of routines: the number appears, waits, flies to a target
 * while it shrinks, and a level-up animation may follow. PlayExp runs these steps in order, and
 * callers can also await them singly. Appear restores the scale, place and visibility that FlyTo
 * takes away, so it has to come before each flight.
 */
#include "ui/number/CollectExp.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/time/Waits.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr const char* ExpAnimationKey = "PommExp";
constexpr const char* LevelUpAnimationKey = "UI_LevelUP";
constexpr float EXP_FLIGHT_TIME = 0.3f;
constexpr Vec3 EXP_GONE{0.001f, 0.001f, 1};

void CollectExp::OnWake() {
    Utility::SetActiveSceneObject(expAnim, false);
    Utility::SetActiveSceneObject(levelupAnim, false);
}

// A negative amount shows as 0: with the default format, -5 gives "+0".
void CollectExp::SetExpNum(int num) { collectExpText->text = Format(format, std::max(num, 0)); }

Routine CollectExp::Appear() {
    collectExpRoot->scale = Vec3(1);
    collectExpRoot->SetAnchoredPosition({0, initialOffsetY});
    collectExpRoot->Object().SetActive(true);
    expAnim->Object().SetActive(true);
    expAnim->Play(ExpAnimationKey);
    co_await WaitForAnimation(expAnim);
}

Routine CollectExp::PlayExp(Ref<Transform> target) {
    co_await Appear();
    co_await Utility::SkipableWait(waitExpAnim);
    co_await FlyTo(target->WorldPosition());
}

Routine CollectExp::PlayExp(Ref<Transform> target, bool isLevelUp, Vec3 levelUpPosition) {
    co_await PlayExp(target);
    if (isLevelUp) co_await LevelUpAnimation(levelUpPosition);
}

Routine CollectExp::FlyTo(Vec3 target) {
    Sequence flight;
    flight.Insert(0, Engine::MoveTo(collectExpRoot, target, EXP_FLIGHT_TIME).SetEase(Ease::InCubic));
    flight.Insert(0, ScaleTo(collectExpRoot, EXP_GONE, EXP_FLIGHT_TIME).SetEase(Ease::InCubic));
    co_await Utility::SkipableWait(EXP_FLIGHT_TIME);
    // The wait can be skipped while the number is still on its way; completing the flight brings
    // it to its end before it is hidden.
    flight.Complete();
    expAnim->Object().SetActive(false);
    collectExpRoot->Object().SetActive(false);
}

Routine CollectExp::LevelUpAnimation(Vec3 position) {
    // The level-up animation is optional; without one this step ends at once, sound included.
    if (!levelupAnim) co_return;
    levelupAnim->Object().Transform().position = position;
    levelupAnim->Object().SetActive(true);
    levelupAnim->Play(LevelUpAnimationKey);
    PlaySE(SE_ID::TOWN_POMM_LEVEL_UP);
    co_await NextFrame();  // the animator only then knows the length
    co_await Utility::SkipableWait(levelupAnim->CurrentState().length);
    levelupAnim->Object().SetActive(false);
}

}
