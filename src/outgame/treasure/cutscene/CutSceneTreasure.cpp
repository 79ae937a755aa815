/*
 * Builds a treasure for the cut scene and moves it in two steps: a tween lifts it, then the
 * animator plays. isFlyingUp covers both, and skipping ends both.
 */
#include "outgame/treasure/cutscene/CutSceneTreasure.h"
#include "engine/animation/Animator.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/treasure/TreasureBubble3D.h"

namespace Orbwell {

CutSceneTreasure& CutSceneTreasure::CreateCutSceneTreasure(const Net::OpenTreasure& treasure,
                                                           Ref<AnimatorController> controller, GameObject& parent) {
    GameObject& holder = parent.AddChild("Treasure");
    TreasureBubble3D::CreateTreasureBubble(treasure.TreasureType, treasure.TreasureRarity, treasure.CharaId, {}, holder,
                                           treasure.ModelName);
    auto& made = holder.AddComponent<CutSceneTreasure>();
    made.animator = holder.AddComponent<Animator>();
    made.animator->SetController(controller);
    // Stays off during the lift, so that the controller starts only when FlyUp enables it.
    made.animator->SetEnabled(false);
    return made;
}

Routine CutSceneTreasure::FlyUp(float duration, Vec3 distance) {
    isFlyingUp = true;
    // Relative, so distance is added to wherever the treasure starts.
    flyUpTweener = LocalMoveTo(Object().Transform(), distance, duration).SetRelative().SetEase(Ease::Linear);
    co_await flyUpTweener;
    animator->SetEnabled(true);
    // Gives the animator a frame to enter its state before its time is read.
    co_await NextFrame();
    co_await Until([this] { return animator->CurrentState().normalizedTime >= 1; });
    isFlyingUp = false;
}

void CutSceneTreasure::SkipFlyUp() {
    StopRoutines();
    // Stopping the routine leaves the tween unfinished and the flag set. Kill(true) puts the
    // treasure at its goal, and the flag is cleared by hand.
    flyUpTweener.Kill(true);
    isFlyingUp = false;
    if (animator->IsEnabled()) animator->Play("", 0, 1);
}

}
