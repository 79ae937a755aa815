/*
 * Shows one after the other what a play has changed, then starts the lessons for newly opened
 * difficulties. ShowDirection keeps the shield up during the sequences in the list and the star
 * celebration, and gives it back before the lessons. A lesson is played only if its difficulty is
 * open and its flag for the event is not set, so the callers may ask for it freely. While it runs,
 * the lesson can come back to the last methods here, which pass the work on to the title, the
 * menu, the list or the key.
 */
#include "assets/AssetBundleLoader.h"
#include "core/text/InChinese.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "events/guide/choice/ChangeDifficultyPullDownMenu.h"
#include "events/guide/choice/EventAttractionSelectDialog.h"
#include "events/guide/choice/UIEventDifficultyChange.h"
#include "events/guide/top/ClearStarCounter.h"
#include "events/guide/top/GuideStageTop.h"
#include "model/event/EventTop.h"
#include "model/event/GuideEventTop.h"
#include "model/map/AttractionDirection.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/stage/UIMapStage.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"
#include "ui/message/MessageBox.h"

// What a play has changed in a guide event: new attractions, one that is complete, all the stars, a new difficulty.
namespace Orbwell {

using Net::AttractionDifficulty;

// The order counts: where both are new, the lesson for Hard is played before the one for Expert.
constexpr AttractionDifficulty UNLOCKED_ONES[] = {AttractionDifficulty::Hard, AttractionDifficulty::Expert};

// A difficulty is new when its first attraction is.
std::vector<AttractionDifficulty> GuideStageTop::NewlyOpenDifficulties(
    const Net::AttractionDirection& direction) const {
    // If the first attraction of Hard has location 30, an opening of 30 makes Hard new. An opening
    // of 31, its second one, does not. A difficulty that the event lacks is passed over.
    std::vector<AttractionDifficulty> difficulties;
    for (const AttractionDifficulty difficulty : UNLOCKED_ONES)
        if (const auto group = top->GuideEvent->FindAttractionGroup(int(difficulty));
            group && std::ranges::count(direction.OpenLocationIds, group->Attractions[0].LocationId) > 0)
            difficulties.push_back(difficulty);
    return difficulties;
}

static Routine CloseChoice(Ref<EventAttractionSelectDialog> choice) {
    // Resumes when the window has reported that it is closed; one that is not open is passed over.
    if (choice->IsOpened()) co_await Ask<>([&](auto closed) { choice->CloseDialog({}, closed); });
}

Routine GuideStageTop::ShowDirection(Shared<Net::AttractionDirection> direction) {
    Guard shield = OutGameUI::I()->Shield()->Hold();
    const auto difficulties = NewlyOpenDifficulties(*direction);
    const auto choice = attractionSelectDialog;
    // New attractions are revealed in the list only if no difficulty is new, since a new one is
    // shown by its lesson.
    const bool isRevealing = choice && direction->IsOpenLocation() && difficulties.empty();
    const bool isCompleting = choice && direction->IsComepleteLocation() && choice->IsCompleteDirection();
    // Prepared before the completion is played, while the reveal itself comes after it and after
    // the stars.
    if (isRevealing)
        co_await choice->PrepareOpenLocationSequence(
            {direction->OpenLocationIds.begin(), direction->OpenLocationIds.end()});
    if (isCompleting) co_await choice->CompleteLocationSequence(direction->CompleteLocationId);
    // A complete attraction alone is not enough: the whole count of stars must be full. The list
    // is closed first, because the counter lies on the stage top below it.
    if (direction->IsComepleteLocation() && stars->IsClearStarComplete()) {
        if (choice) co_await CloseChoice(choice);
        co_await stars->ShowClearStarComplete();
    }
    if (isRevealing) {
        co_await ShowOpenLocations();
        // ShowOpenLocations returns only when its message is closed, so the effects are no longer
        // needed here.
        choice->UnloadOpenLocationEffects();
    }
    if (isCompleting) choice->UnloadCompleteEffect();
    // A list with tabs shows the new difficulty itself and stays open; one without them is closed
    // before the lesson.
    const bool isShownInChoice = choice && choice->HasTab();
    if (choice && !difficulties.empty() && !isShownInChoice) co_await CloseChoice(choice);
    // Given back before the lessons, because each of them waits until the shield is no longer
    // filled.
    shield.GiveBack();
    co_await UnlockDifficultyTutorials(difficulties);
    // Told only when a clear has opened nothing, so the player learns what the next difficulty
    // asks for.
    if (direction->IsClearLocation() && !direction->IsOpenLocation()) ShowNextDifficutlyUnlockCondition();
}

Routine GuideStageTop::ShowOpenLocations() {
    co_await attractionSelectDialog->StartOpenLocationSequence();
    // The event's own words are used if there are some, otherwise the general message.
    const std::string& own = attractionSelectDialog->OverrideReleaseText();
    co_await Ask<>([&](auto closed) {
        MessageBox::Tell(own.empty() ? TextOf(Message::ATTRACTION_OPEN) : own,
                         {.sound = SE_ID::APPEAR_MENU_WINDOW, .buttons = Dialog::ButtonType::OK, .onClosed = closed});
    });
}

// The groups come with the easiest first.
void GuideStageTop::ShowNextDifficutlyUnlockCondition() {
    // The return ends the loop after one message. With Normal open and Hard and Expert closed,
    // only the condition for Hard is told; with all open, nothing is.
    for (const Net::AttractionGroup& group : top->GuideEvent->AttractionGroups)
        if (!group.IsOpen())
            return MessageBox::Tell(group.UnlockDescription(),
                                    {.buttons = Dialog::ButtonType::OK, .title = InChinese("確認")});
}

// ---- A new difficulty has a lesson, which is played once. It calls for what follows

void GuideStageTop::CheckUnlockHard() {
    // Both difficulties are handed over without a check, because UnlockDifficultyTutorial skips
    // any that is closed or already learnt. A call during a running one is ignored.
    if (!unlocking.IsRunning())
        unlocking = StartRoutine(UnlockDifficultyTutorials({std::begin(UNLOCKED_ONES), std::end(UNLOCKED_ONES)}));
}

bool GuideStageTop::CheckPlayUnlockHardTutorial() const {
    // This asks the local save data, while ShouldPlayUnlockDifficultyTutorial asks the flag of the
    // event. The two can differ, and OnTapLockedDifficulty relies on that.
    return top->GuideEvent->IsDifficultyOpen(int(AttractionDifficulty::Hard)) &&
           !LocalTutorials::CheckSaveData(Net::AttractionGroup::EventHardUnlock2InstructionName);
}

// Its lesson may have been missed, or broken off before it had opened the difficulty.
void GuideStageTop::OnTapLockedDifficulty() {
    // If Hard is still closed, its condition is told. If it is open but its lesson is not saved,
    // the lesson starts. If that cannot play, because the event's flag is set or another tutorial
    // is running, the difficulty is changed directly.
    const auto hard = AttractionDifficulty::Hard;
    if (!CheckPlayUnlockHardTutorial())
        MessageBox::Tell(top->GuideEvent->FindAttractionGroup(int(hard))->UnlockDescription(),
                         {.buttons = Dialog::ButtonType::OK, .title = InChinese("確認")});
    else if (ShouldPlayUnlockDifficultyTutorial(hard)) CheckUnlockHard();
    else mapManager->ChangeEventDifficulty(hard, 0);
}

Routine GuideStageTop::UnlockDifficultyTutorials(std::vector<AttractionDifficulty> difficulties) {
    // Each lesson is awaited, and the next one is checked only when its turn comes.
    for (const AttractionDifficulty difficulty : difficulties) co_await UnlockDifficultyTutorial(difficulty);
}

bool GuideStageTop::ShouldPlayUnlockDifficultyTutorial(AttractionDifficulty difficulty) const {
    return !TutorialManager::I()->IsTutorialPlaying && top->GuideEvent->IsDifficultyOpen(int(difficulty)) &&
           !EventTutorial::GetFlag(initEventId, EventTutorial::UnlockDifficultyTutorial(difficulty));
}

Routine GuideStageTop::UnlockDifficultyTutorial(AttractionDifficulty difficulty) {
    if (!ShouldPlayUnlockDifficultyTutorial(difficulty)) co_return;
    // The lesson needs the stage behind it, so it waits until that is prepared and loaded.
    co_await Until([this] { return mapManager->IsEventStagePrepared() && !mapManager->MapStage()->IsLoading(); });
    if (!unlockDifficultyTitleDirection) {
        // Held only for the loading: it ends with this block, before the wait for the shield
        // below. If no title is found, the lesson goes on without it.
        const Guard shield = OutGameUI::I()->Shield()->Hold();
        const auto title =
            co_await LoadOptional<UnlockDifficultyTitleDirection>(UnlockDifficultyTitleDirection::AssetBundleName);
        if (title.value) unlockDifficultyTitleDirection = Utility::Instantiate(*title.value, Object());
    }
    co_await Until([] { return !OutGameUI::I()->Shield()->IsFilled(); });
    co_await EventTutorial::Boot(initEventId, EventTutorial::UnlockDifficultyTutorial(difficulty), false);
}

Routine GuideStageTop::UnlockDifficultyDirection(AttractionDifficulty difficulty) {
    // The title comes first and the menu after it; whichever was not made is left out.
    if (unlockDifficultyTitleDirection) co_await unlockDifficultyTitleDirection->ShowTitle(difficulty);
    if (changeDifficultyMenu) co_await changeDifficultyMenu->UnlockDifficultyDirection(difficulty);
}

Routine GuideStageTop::UnlockAnimation() { co_await eventDifficultyChange->UnlockAnimation(); }

void GuideStageTop::SetUnlockTutorial(AttractionDifficulty difficulty) {
    if (attractionSelectDialog) attractionSelectDialog->SetUnlockTutorial(difficulty);
}

Routine GuideStageTop::UnlockTutorial(AttractionDifficulty difficulty) {
    // Without a list there is nothing to show, and the routine ends at once.
    if (attractionSelectDialog) co_await attractionSelectDialog->UnlockTutorial(difficulty);
}

}
