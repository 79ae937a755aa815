/*
 * Switches between two difficulties of an event and announces a newly opened one. SetUp stores
 * both callbacks and sets the lock, whose flag later decides which callback the hard button
 * reaches. UnlockAnimation lifts that lock only after its animation. The title is a separate
 * routine, which blocks input for as long as its clone is on screen.
 */
#include "events/guide/choice/UIEventDifficultyChange.h"
#include "core/animation/LoadUtility.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Graphic.h"
#include "model/map/Attraction.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

using Net::AttractionDifficulty;

constexpr Color LOCKED{0.5f, 0.5f, 0.5f, 1};

// ---- The key

void UIEventDifficultyChange::SetUp(AttractionDifficulty current, bool isUnlocked,
                                    Action<AttractionDifficulty> onChange, Action<> onTapLocked) {
    changeDifficulty = std::move(onChange);
    tapLocked = std::move(onTapLocked);
    SetUnlocked(isUnlocked);
    // Each root shows while the other difficulty is current: with Normal, normalRoot is hidden and
    // hardRoot is shown.
    normalRoot->SetActive(current != AttractionDifficulty::Normal);
    hardRoot->SetActive(current != AttractionDifficulty::Hard);
}

// Flag, lock picture and button colour change together here, so that what the player sees agrees
// with what a tap does.
void UIEventDifficultyChange::SetUnlocked(bool isUnlocked) {
    isUnlockChange = isUnlocked;
    lockImage->SetEnabled(!isUnlocked);
    hardButton->color = isUnlocked ? WHITE : LOCKED;
}

void UIEventDifficultyChange::OnClickChangeNormalButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    changeDifficulty(AttractionDifficulty::Normal);
}

void UIEventDifficultyChange::OnClickChangeHardButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The button still takes taps while locked, so that tapLocked can respond to them.
    if (isUnlockChange) changeDifficulty(AttractionDifficulty::Hard);
    else tapLocked();
}

Routine UIEventDifficultyChange::UnlockAnimation() {
    tutorialAnimator->SetEnabled(true);
    tutorialAnimator->Play("Unlock");
    // The first condition ends the wait if the object is hidden halfway, since an inactive
    // animator would never reach "End". The lock is lifted in either case.
    co_await Until([this] {
        return !tutorialAnimator->Object().IsActiveInHierarchy() || tutorialAnimator->CurrentState().IsName("End");
    });
    tutorialAnimator->SetEnabled(false);
    UnlockTutorial();
}

// ---- The title

Routine UnlockDifficultyTitleDirection::ShowTitle(AttractionDifficulty difficulty) {
    const auto title = std::ranges::find(titleDirections, difficulty, &TitleDirection::difficulty);
    // A difficulty without a title ends here, before the shield is raised.
    if (title == titleDirections.end()) co_return;
    const Guard shield = OutGameUI::I()->Shield()->Hold(true);
    co_await LoadUtility::LoadAsyncSEs(title->animator->Controller());
    Ref<Animator> shown = title->animator.Instantiate(Object());
    // Guards are released in reverse order, so the clone is destroyed before the shield lets input
    // through again.
    const Guard gone({&shown->Object(), &GameObject::Destroy});
    // The new animator needs a frame to enter its state; only then is the length the one to wait
    // for.
    co_await NextFrame();
    co_await Seconds(shown->CurrentState().length);
}

}
