/*
 * Cheers over the one who was found while the server is asked, then calls back, shows the points
 * won and releases the widget.
 */
#include "town/ui/UI_StreetHideTobbin.h"
#include "engine/animation/Animator.h"
#include "town/minigame/MiniGameReport.h"
#include "town/street/StreetManager.h"

namespace Orbwell {

constexpr float MARK_REST = 0.5f;
constexpr Vec3 OVER_HIS_HEAD{0, 1.5f, 0};

void UI_HideTobbinControlBase::Show(Ref<Transform> found, Vec2 newScreenOffset, Action<> onComplete) {
    screenOffset = newScreenOffset;
    Follow(found);
    StartRoutine(CompleteSequence(std::move(onComplete)));
}

Routine UI_HideTobbinControlBase::CompleteSequence(Action<> onComplete) {
    // Started before the animation, so that the two overlap: the mark stays for the animation and
    // 0.5 s, or until the answer if that takes longer.
    const RoutineHandle request = StartRoutine(CompleteRequest());
    co_await hideTobbinAnim->PlayOnce("Show");
    co_await Seconds(MARK_REST);
    co_await request;
    onComplete();
    OnCompleteDirection();
    co_await hideTobbinAnim->PlayOnce("Hide");
    Release();
}

// ---- On the street

Routine UI_StreetHideTobbinControl::CompleteRequest() {
    const auto hidden = StreetManager::I()->Top().HiddenChara;
    const auto answer = co_await ReportMiniGame(hidden->Id, 1, &Waiting::Plain);
    // A failed answer, or one without points, gives 0, and then no points are shown.
    wonPoints = answer && answer.value.UserParadePoint ? hidden->ParadePoint : 0;
}

void UI_StreetHideTobbinControl::OnCompleteDirection() {
    if (wonPoints > 0) StreetManager::I()->ShowParadePoint(wonPoints, Target(), OVER_HIS_HEAD);
}

}
