/*
 * Fills and runs the screen over the stage top of a guide event. Setup does the costly part, which
 * loads the team, the list or the menu, only when the event id changes; stars, progress, the
 * difficulty key and the footer are renewed each time. The steps depend on each other: the
 * difficulty key looks at which list or menu was made, and the footer at whether the team key is
 * active. When the screen opens, a routine of its own plays the start effect and the first lesson,
 * and the tap handlers lead on to dialogs that are made under the hub and destroyed with this
 * screen.
 */
#include "events/guide/top/GuideStageTop.h"
#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Graphic.h"
#include "events/framework/scenes/EventUtil.h"
#include "events/framework/top/parts/UIEventPommParts.h"
#include "events/guide/choice/ChangeDifficultyPullDownMenu.h"
#include "events/guide/choice/EventAttractionSelectDialog.h"
#include "events/guide/choice/UIEventDifficultyChange.h"
#include "events/guide/rewards/EventClearStarRewardListDialog.h"
#include "events/guide/rewards/GuideRewardTabs.h"
#include "events/guide/top/ClearStarCounter.h"
#include "events/guide/top/StageProgressPanel.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/player/Badge.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/PommFaceTutorial.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

// ---- Filling it: once for the event, and its stars for each attraction

Routine GuideStageTop::Setup(Shared<Net::EventTopResponse> response, Ref<EventAttractionTopData> data,
                             Action<> onBack) {
    // The response is replaced on each call, so the steps below the block read fresh data also
    // when the event is the same.
    top = response;
    // The exchange stores the new id and compares the old one. The first time, -1 differs from an
    // id such as 5 and the block runs; the next time 5 equals 5 and it is skipped. ForgetOpenings,
    // SetupTeam and SetupChoice already need the new id.
    if (std::exchange(initEventId, top->Event->Id) != top->Event->Id) {
        look = data;
        onBackAction = onBack;
        ForgetOpenings();
        howtoButton->SetActive(!top->Event->IsExpire() && top->Event->HasUrl());
        if (look) SetupImages();
        co_await SetupTeam();
        progressPanel->SetupProgress(look);
        co_await SetupChoice();
    }
    UpdateProgress();
    SetupAttractionData();
    // Has to follow SetupChoice, since the separate key is offered only if neither a menu nor a
    // list with tabs was made.
    SetupDifficultyChange();
    SetupHeaderFooter();
}

// A difficulty that is closed will be news when it opens, also where the player knows it from the last time that the
// event was here.
void GuideStageTop::ForgetOpenings() const {
    // Only a flag that is set is written back, so a closed difficulty whose lesson was never seen
    // costs no write.
    for (const Net::AttractionGroup& group : top->GuideEvent->AttractionGroups) {
        const std::string lesson = EventTutorial::UnlockDifficultyTutorial(group.AttractionDifficultyEnum());
        if (!group.IsOpen() && EventTutorial::GetFlag(initEventId, lesson))
            EventTutorial::SetFlag(initEventId, lesson, false);
    }
}

// What the event leaves out stays as the layout has it.
void GuideStageTop::SetupImages() {
    stars->Dress(*look);
    if (look->rewardButtonBg) rewardButtonBg->sprite = look->rewardButtonBg;
    if (look->attractionSelectButton) attractionSelectButtonImage->sprite = look->attractionSelectButton;
    optionalImage->Object().SetActive(look->isUseOptionalImage);
    if (!look->isUseOptionalImage) return;
    const EventAttractionTopData::OptionalImage& own = look->optionalImage;
    optionalImage->sprite = own.sprite;
    optionalImage->type = own.imageType;
    optionalImage->Rectangle().sizeDelta = own.size;
    optionalImage->Rectangle().SetAnchoredPosition(own.offset);
}

// An attraction may belong to a track of stars of its own.
void GuideStageTop::SetupAttractionData() {
    const Net::GuideEventTop& guide = *top->GuideEvent;
    const int track = mapManager->SubClearStarId();
    // Below 1 there is no track, and the totals of the whole event are shown. Track 2, say, takes
    // its picture and both its amounts by that number.
    if (track < 1)
        stars->SetStars(look ? look->clearStar : nullptr, guide.CurrentClearStarAmount, guide.TotalClearStarAmount);
    else
        stars->SetStars(look ? look->GetSubClearStarSprite(track) : nullptr, guide.GetClearStarAmount(track),
                        guide.GetTotalStarAmount(track));
    // Comes after SetStars, because PrepareComplete does nothing unless the count just set is
    // complete.
    if (look && mapManager->IsCompleteLocationDirection()) stars->PrepareComplete(*look);
    Utility::DestroySceneObject(rewardDialog);  // another difficulty may have other tracks
}

// ---- The ways to its other attractions: a list of them or, where each difficulty has only one, a menu

constexpr std::string_view AttractionSelectDialogPath = "eventattractionselect_{}";
constexpr std::string_view ChangeDifficultyMenuPath = "changedifficultymenu_{}";

// Only the first group is looked at, and it has to exist: the event needs at least one group.
bool GuideStageTop::IsMultipleAttractions() const {
    return top->GuideEvent->AttractionGroups[0].Attractions.size() > 1;
}
bool GuideStageTop::IsMultiDifficulties() const { return top->GuideEvent->AttractionGroups.size() > 1; }
Ref<UI_Base> GuideStageTop::AttractionSelectDialog() const { return attractionSelectDialog; }

Routine GuideStageTop::SetupChoice() {
    // Hidden first, so that the key stays away when the event has no list or its asset is not
    // found.
    attractionSelectButton->SetActive(false);
    if (IsMultipleAttractions()) {
        const auto choice =
            co_await LoadOptional<EventAttractionSelectDialog>(fmt::format(AttractionSelectDialogPath, initEventId));
        if (!choice.value) co_return;
        attractionSelectDialog = Utility::Instantiate(*choice.value, OutGameUI::I()->OutgameDialog()->Object());
        attractionSelectDialog->SetUp(
            top, GetAttractionGroupIndex(mapManager->EventAttractionGroup()->AttractionDifficultyEnum()));
        attractionSelectButton->SetActive(true);
    } else if (IsMultiDifficulties()) {
        const auto menu =
            co_await LoadOptional<ChangeDifficultyPullDownMenu>(fmt::format(ChangeDifficultyMenuPath, initEventId));
        // Without the asset there is no menu, and SetupDifficultyChange may offer its own key
        // instead.
        if (!menu.value) co_return;
        changeDifficultyMenu = Utility::Instantiate(*menu.value, changeDifficultyMenuLocator);
        changeDifficultyMenu->Setup(mapManager);
        mapManager->OnOpenStageSelect.Add(changeDifficultyMenu.Get(),
                                          &ChangeDifficultyPullDownMenu::UnableUnlockDirections);
    }
}

// A key of its own, where neither the list nor a menu offers the other difficulty.
void GuideStageTop::SetupDifficultyChange() {
    const auto hard = top->GuideEvent->FindAttractionGroup(int(Net::AttractionDifficulty::Hard));
    // An event with a Hard group, no menu, and either no list or one without tabs gets the key. A
    // menu or a list with tabs takes its place.
    const bool isWanted =
        hard && !changeDifficultyMenu && (!attractionSelectDialog || !attractionSelectDialog->HasTab());
    eventDifficultyChange->Object().SetActive(isWanted);
    if (!isWanted) return;
    // CheckPlayUnlockHardTutorial is true while Hard is open and its lesson is not in the save
    // data. The key is therefore unlocked only if Hard is open and the lesson is saved; in all
    // other cases a tap goes to OnTapLockedDifficulty.
    eventDifficultyChange->SetUp(
        mapManager->EventAttractionGroup()->AttractionDifficultyEnum(),
        hard->IsOpen() && !CheckPlayUnlockHardTutorial(),
        {this, [this](Net::AttractionDifficulty difficulty) { mapManager->ChangeEventDifficulty(difficulty, 0); }},
        {this, &GuideStageTop::OnTapLockedDifficulty});
}

void GuideStageTop::OnClickAttractionSelect() {
    // Only a list that reports itself closed is opened, so a second tap does not open it again.
    if (!attractionSelectDialog || !attractionSelectDialog->IsClosed()) return;
    PlayOpenSE();
    attractionSelectDialog->OpenDialog();
}

// ---- What its stars bring

template<class T>
static T& Made(Ref<DialogBase>& dialog) {
    // The dialog is made at the first tap and used again after that. The cast is unchecked, so T
    // must be the type that was made. That holds because OnClickReward chooses T by the look,
    // which changes only in Setup, and Setup also destroys the old dialog.
    if (!dialog) dialog = Instantiate<T>(OutGameUI::I()->OutgameDialog()->Object());
    return static_cast<T&>(*dialog);
}

void GuideStageTop::OnClickReward() {
    if (rewardDialog && !rewardDialog->IsClosed()) return;
    PlayOpenSE();
    const int group = GetAttractionGroupIndex(mapManager->EventAttractionGroup()->AttractionDifficultyEnum());
    // Without a look, or without tabs in it, the plain list is used. With tabs,
    // useDifficultyReward chooses between the two tabbed dialogs, and both get the index of the
    // present group.
    if (!look || !look->useTabRewardList) Made<EventClearStarRewardListDialog>(rewardDialog).SetupDialog(initEventId);
    else if (look->useDifficultyReward)
        Made<EventClearStarRewardDifficultyTabListDialog>(rewardDialog)
            .SetupDialog(initEventId, top->GuideEvent, group);
    else Made<EventClearStarRewardTabListDialog>(rewardDialog).SetupDialog(initEventId, top->GuideEvent, group);
}

// ---- Around it

// A team has its key where the footer would be.
void GuideStageTop::SetupHeaderFooter() {
    OutGameUI& hub = *OutGameUI::I();
    const bool isExpired = top->Event->IsExpire();
    stars->SetExpired(isExpired);
    if (!hub.Header()->IsShow()) hub.Header()->Show();
    // A running event without a team gets the footer with its buttons hidden. With a team, or once
    // the event is over, the footer goes at once. SetupTeam has to have set the team key before
    // this.
    if (!isExpired && !teamButton->Object().IsActive()) {
        hub.Footer()->HideAllButton();
        if (!hub.Footer()->IsShow()) hub.Footer()->Show();
    } else if (hub.Footer()->IsShow()) {
        hub.Footer()->HideImmediate();
    }
}

void GuideStageTop::Excute() { progressPanel->UpdateProgressPosition(*mapManager); }
void GuideStageTop::UpdateProgress() { progressPanel->UpdateProgress(*mapManager); }

void GuideStageTop::UpdateMissionBadge(int count) {
    missionBadge->Show(count);
    // Written back to the response, because OnOpen reads the count from there when the screen
    // opens again.
    if (top && top->Badge) top->Badge->MissionClearCount = count;
}

// ---- Opening and closing

void GuideStageTop::OnOpen() {
    SetTeamButtonDefaultRoot();
    // Starts invisible; OpenAction then fades the screen in.
    SetGroupAlpha(0);
    UpdateMissionBadge(top->Badge ? top->Badge->MissionClearCount : 0);
}

Routine GuideStageTop::OnOpenRequest() {
    co_await Until([this] { return !SceneManager::I()->IsSceneChangeWorking() && mapManager->IsOpenStage(); });
    // Started and not awaited, so the opening request is done while the effect and the lesson
    // still play.
    StartRoutine(PlayEventOpeningAndTutorial());
}

// Each player sees them once.
Routine GuideStageTop::PlayEventOpeningAndTutorial() {
    const auto isReady = [this] { return mapManager->IsEventStagePrepared() && !mapManager->MapStage()->IsLoading(); };
    // An event that is over plays neither, and nothing starts on top of a running tutorial.
    if (top->Event->IsExpire() || TutorialManager::I()->IsTutorialPlaying) co_return;
    if (EventUtil::IsOpenEventStartEffect(top->Event)) {
        // Keeps taps away while the stage is still being prepared.
        Guard shield = OutGameUI::I()->Shield()->Hold();
        co_await Until(isReady);
        shield.GiveBack();  // the effect locks what lies below it, and waits for its own key
        co_await EventUtil::EventStartEffectRoutine(top->Event, false);
    }
    // Asked apart from the start effect, so either can play without the other. If the tips were
    // already seen, the camera lesson below is left out as well.
    if (EventTutorial::GetFlag(initEventId, EventTutorial::OutGameTopTips)) co_return;
    co_await Until(isReady);
    co_await EventTutorial::Boot(initEventId, std::string(EventTutorial::OutGameTopTips));
    // The camera lesson has to wait until the tips are over.
    co_await Until([] { return !TutorialManager::I()->IsTutorialPlaying; });
    PommFaceTutorial::PommCameraTutorial();
}

// There is no fade here: the screen vanishes and reports back within the same call. A celebration
// still on show is removed with it.
void GuideStageTop::CloseAction(Action<> onComplete) {
    SetGroupAlpha(0);
    stars->EndComplete();
    onComplete();
}

void GuideStageTop::OnDestroyAction() {
    StopAutoUpdateTeamData();
    // Both dialogs hang under the hub's dialog object and not under this screen, so they would
    // stay behind if they were not destroyed here.
    Utility::DestroySceneObject(attractionSelectDialog);
    Utility::DestroySceneObject(rewardDialog);
}

// ---- Taps

void GuideStageTop::OnClickMission() {
    PlayOpenSE();
    // The dialog gets UpdateMissionBadge as its callback, which puts a new count on the badge and
    // into the response.
    OutGameUI::I()->OutgameDialog()->OpenMissionDialogForEvent(initEventId, {this, &GuideStageTop::UpdateMissionBadge});
}

void GuideStageTop::OnClickHowto() {
    PlayOpenSE();
    CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->EventNewsUrl(top->Event->NewsUrl));
}

void GuideStageTop::OnClickBackButton() {
    // A tap while the screen is not fully opened does not lead back.
    if (IsOpened()) onBackAction();
}

}
