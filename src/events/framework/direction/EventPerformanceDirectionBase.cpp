/*
 * Runs a show from its first frame to the change that follows it. PlayDirection sets the scene,
 * takes away the hub's header and footer, and awaits Perform. It then waits for a time or for an
 * animation, as performanceMode says. ChangeToNextDirection comes last: it stops the music and
 * hands over to the top's model manager.
 */
#include "events/framework/direction/EventPerformanceDirectionBase.h"
#include "core/sound/SoundManager.h"
#include "engine/animation/Animator.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"

namespace Orbwell {

Routine EventPerformanceDirectionBase::PlayDirection() {
    OnPlayDirection();
    if (const auto hub = OutGameUI::I()) {
        hub->Header()->HideImmediate();
        hub->Footer()->HideImmediate();
    }
    co_await Perform();
    switch (performanceMode) {
        case PerformanceMode::TimeLimit: co_await Seconds(timeLimit); break;
        case PerformanceMode::AnimationLimit: co_await Until([this] { return IsAnimationOver(); }); break;
        default:
            // Nothing is waited for in this case, so the change follows at once.
            LogError(
                fmt::format("[EventTop - Direction] PerformanceMode({}) is not a valid value!", int(performanceMode)));
    }
    co_await ChangeToNextDirection();
}

void EventPerformanceDirectionBase::OnPlayDirection() {
    Show();
    ShowAllBg();
    AllAnimatorControllerPlayAnimation();
    // This comes second, so that the named state replaces what the call above has just started.
    if (!performanceStateName.empty()) AllAnimatorControllerPlayAnimation(performanceStateName);
    if (bgmId > 0) SoundManager::I()->PlayBGM(bgmId);
    const auto top = EventTopManagerBase::I();
    // Saved as the show starts, so an ending that is cut short has been recorded too.
    if (isEnding && top) EventUtilityBase::SaveEdPlayed(top->EventID());
}

// What isn't there can't keep the player.
bool EventPerformanceDirectionBase::IsAnimationOver() const {
    const auto& [animator, state, length] = animationLimitInfo;
    // Until the animator enters the state the answer is no, so the wait includes the way there.
    return !animator || (animator->CurrentState().IsName(state) && animator->CurrentState().normalizedTime > length);
}

// It ends in the middle of this. The model manager waits for the change itself.
Routine EventPerformanceDirectionBase::ChangeToNextDirection() {
    if (bgmId > 0) SoundManager::I()->StopBGM(0);
    const auto top = EventTopManagerBase::I();
    if (!top) co_return;
    // 0 is a direction like the others; a negative number such as -1 leaves the choice to
    // NextDirectionEnumIndex.
    const int next = followingDirection < 0 ? NextDirectionEnumIndex() : followingDirection;
    co_await top->EventTopModelManager()->ChangeDirection(
        next, {.fadeColor = changeDirectionFadeColor, .maskFadeType = changeDirectionFadeType});
}

}
