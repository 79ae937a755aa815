/*
 * Lights the earned stars at intervals, drops the pomm from the first, and moves on when it has
 * landed. Proc does this at its normal pace. Update watches for a skip while Proc runs, and OnSkip
 * then brings the stars and pomm to their end state at once. Both paths finish with the same
 * OnClickOk.
 */
#include "result/stage/ResultState_StarResult.h"
#include "model/puzzle/InGameData.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr float FallDownCharaX = 164;  // from the first star to the middle
constexpr float BEFORE_EACH_STAR = 0.5f, AFTER_STARS = 0.3f;

ResultState_StarResult::ResultState_StarResult(UIResultControl& owner)
    : ResultState(owner, ResultStateId::StarResult), param(owner.starResultParam) {
    for (const ClearStar& star : param.clearStars) star.SetClearStar(false, false);
}

std::span<ClearStar> ResultState_StarResult::EarnedStars() const {
    // Clamped at both ends: -1 gives no stars, and 5 out of 3 gives 3.
    const int count = std::clamp(Owner().ClearStarAmount(), 0, int(param.clearStars.size()));
    return std::span(param.clearStars).first(std::size_t(count));
}

Routine ResultState_StarResult::Proc() {
    UIResultControl& screen = Owner();
    screen.SetOkButtonActive(false, false);
    screen.StarCanvas()->SetEnabled(true);
    param.clearLogo->SetActive(Finish().IsClear);
    param.failedLogo->SetActive(!Finish().IsClear);
    const bool isChallenge = screen.InGameData() && screen.InGameData()->isChallenge();
    for (const ClearStar& star : EarnedStars()) star.SetClearStarSp(isChallenge);
    // Only the first star gets a pomm, so FallDown does nothing on the others. With no star
    // earned, the pomm stays hidden.
    param.clearStars.front().InstantiateChara(*screen.charaResourceData.front(), CharaPosition::Middle);

    for (ClearStar& star : EarnedStars()) {
        co_await Seconds(BEFORE_EACH_STAR);
        star.SetClearStar(true, true, screen.ClearStarSE());
        star.FallDown(FallDownCharaX);
    }
    co_await Seconds(AFTER_STARS);
    // With one star the pause ends at 0.8 seconds but the fall only at 1.5.
    co_await Until([this] { return !param.IsMoving(); });
    screen.OnClickOk();
}

Shared<IState> ResultState_StarResult::Update() {
    const auto self = ResultState::Update();
    if (Owner().IsSkip() && process.IsRunning()) OnSkip();
    return self;
}

void ResultState_StarResult::OnSkip() {
    // Stopped first, or Proc would go on lighting stars and call OnClickOk a second time.
    process.Stop();
    for (ClearStar& star : EarnedStars()) {
        star.SetClearStar(true, false);
        // A pomm that hasn't fallen is started here so that completing the tween puts it on the
        // floor.
        if (!star.IsMoving()) star.FallDown(FallDownCharaX);
        star.KillTween(true);
    }
    Owner().OnClickOk();
}

}
