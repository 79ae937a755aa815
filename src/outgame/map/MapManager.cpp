/*
 * Moves the map between its screens: attractions, stages of a location, preparation of a stage,
 * score attack and guide list. ChangeState sets the new state first, then opens the screen for it,
 * and the functions it calls use the previous state to close what was there. The stage top stays
 * behind the preparation, and the guide list lies over what was up, so coming back uncovers a
 * screen and doesn't load it again. Rewards and news for the attraction top wait in
 * `news->direction` until PlayAttractionDirection has shown them to the end. OpenStageTop, where
 * the map begins there, must precede OpenFirst.
 */
#include "outgame/map/MapManager.h"
#include "core/Constant.h"
#include "core/resource/ResourceManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/Untold.h"
#include "data/cache/BgmData.h"
#include "data/save/AttractionSaveData.h"
#include "edition/funnel/YbClientDataLog.h"
#include "engine/tween/Tween.h"
#include "model/map/AttractionDirection.h"
#include "model/player/User.h"
#include "model/stage/Stage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/attraction/UIMapAttractionAdditional.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "outgame/map/guideevent/MapGuideEvent.h"
#include "outgame/map/info/MapNews.h"
#include "outgame/map/input/MapInput.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "tutorial/OutgameTutorials.h"
#include "ui/loading/screen/LoadingDialog.h"

namespace Orbwell {

// The map is dimmed while a location loads.
constexpr float LOADING_DIM = 0.3f;
constexpr float LOADING_DIM_SECONDS = 0.5f;

static UIGlobalHeader& Header() { return *OutGameUI::I()->Header(); }
static UIFooterControl& Footer() { return *OutGameUI::I()->Footer(); }

static bool IsOnChallengeMap() {
    return GlobalDataManager::GuideMapIsChallengMap(GlobalDataManager::I()->AttractionSaveData->LastLoadGuideId);
}

void MapManager::OnWake() {
    AwakeCharaCamera();
    InitCamera();
}

// After all else has moved: markers follow what scrolls.
void MapManager::OnLateFrame() {
    // Reads the state afresh after this call, so a screen that changes it in here is followed by
    // the checks for the new state.
    if (state == MapState::STAGE_SELECT) MapStageSelect()->Excute();
    if (state == MapState::ATTRACTION_TOP && news->isReadInfo && !news->isReadingInfo)
        OutgameTutorials::CheckTrainingTutorilal();
    if (state != MapState::STAGE_TOP) return;
    if (shown->eventStageTopUI) shown->eventStageTopUI->Excute();
    mapStage->Excute();
}

// ---- Its parts

Ref<GameObject> MapManager::GetGuideButton() const { return mapAttraction->GetChangeGuideButton(); }

Shared<Net::Attraction> MapManager::GetAttraction(int id) const {
    // Without the map's own list the answer is null, even for a location that the event has.
    if (!attractions) {
        LogError(fmt::format("attractions is empty.{}", id));
        return nullptr;
    }
    const auto isThere = [id](const Net::Attraction& attraction) { return attraction.LocationId == id; };
    const auto own = Find(attractions, isThere);
    // The map's own list wins: if location 5 were in both lists, the event's would not be found.
    return own ? own : Find(EventAttractions(), isThere);
}

// Looks for the stage within that location alone. A stage id that belongs to another location
// gives null, and callers have to expect that.
Shared<Net::Stage> MapManager::GetStage(int location, int stageId) const {
    const auto attraction = GetAttraction(location);
    if (!attraction) return nullptr;
    return Find(attraction->Stages, [stageId](const Net::Stage& stage) { return stage.Id == stageId; });
}

// Both have to be switched together, as the additional buttons don't hang on the map's input.
void MapManager::SetMapInputEnable(bool enable) {
    mapInput->SetCanClick(enable);
    mapAttraction->AdditionalUI()->SetCanClick(enable);
}

void MapManager::FadeInLocationAudio() { mapStage->FadeInLocationAudio(); }
void MapManager::FadeOutLocationAudio() { mapStage->FadeOutLocationAudio(); }
void MapManager::SetChapterRewardStages(Net::List<Net::Stage> stages) { news->chapterRewardStages = std::move(stages); }
void MapManager::OpenChapterRewardDialog() { dialog->OpenChapterRewardDialog(news->chapterRewardStages); }

// The treasure panel has its own music, and starts this one when it closes.
void MapManager::PlayBGM(Net::BgmType type) {
    if (param->isOpenTreasure) OutGameUI::I()->SetTreasurePrevBGMId(type);
    else SoundManager::I()->PlayBGM(Data<BgmData>().GetBgmId(type));
}

// ---- The first screen

void MapManager::OpenStageTop() {
    // Makes BeginsInPark false, and lets OpenFirst stop after showing the attraction parts, as the
    // first screen is already chosen here.
    openStageTop = true;
    // For the map's own stages this turns true when SetStageLocation reports that the stage top is
    // shown, or when LeaveStageTop gives it up.
    isOpenStage = false;
    SetDefaultCameraPosition();
    ChangeState(MapState::STAGE_TOP, param->SelectLocationId);
}

// True just where OpenFirst would reach its last branch. A new way to begin has to be added in
// both places.
bool MapManager::BeginsInPark() const {
    return !openStageTop && !param->isShowGuideList && !param->isOpenEventScene &&
           param->InGameType != Net::InGameType::ScoreAttack;
}

void MapManager::OpenFirst() {
    news->isReadInfo = false;
    // PlayAttractionDirection waits for this flag before it touches the icons.
    hasOpenedFirst = true;
    SetDefaultCameraPosition();
    if (openStageTop) return mapAttraction->ShowAllAttractionParts();

    isOpenStage = true;
    if (param->isShowGuideList) {
        PlayBGM(Net::BgmType::WorldMap);
        // The state is still the initial ATTRACTION_TOP, so that is what OpenGuideList remembers,
        // and closing the list leads into the park.
        OpenGuideList();
    } else if (param->InGameType == Net::InGameType::ScoreAttack) {
        ChangeState(MapState::SCORE_ATTACK_TOP);
    } else if (param->isOpenEventScene) {
        mapAttraction->ShowAllAttractionParts();
        ChangeState(MapState::ATTRACTION_TOP);
        mapAttraction->Active(true);
        EventGate::OpenEventList(param->eventId());
    } else {
        // The state is usually ATTRACTION_TOP already. The call still matters: it leaves no screen
        // then, but sets the buttons, the header and the music.
        ChangeState(MapState::ATTRACTION_TOP);
        UICameraTween();
        ShowAttractionDirection();  // at once, so that lessons wait for it
    }
}

// ---- From one to another

void MapManager::ChangeState(MapState newState, int id) {
    // The new state holds while screens open and close, so whatever they ask of State sees where
    // the map is going. This function can be entered again from within: OpenStageTop calls it with
    // ATTRACTION_TOP if the location is unknown, and that inner call then sees STAGE_TOP as the
    // previous state.
    const MapState previous = std::exchange(state, newState);
    mapAttraction->SetAdditionalUIEnabled(state == MapState::ATTRACTION_TOP);
    mapAttraction->SetEventButtonEnabled(false);
    if (previous == MapState::GUIDE_LIST) dialog->CloseGuideList();

    switch (state) {
        case MapState::ATTRACTION_TOP:
        case MapState::GUIDE_LIST: OpenAreaTop(previous); break;
        case MapState::STAGE_TOP: OpenStageTop(previous, id); break;
        case MapState::STAGE_SELECT: ShowStageSelect(id); break;
        case MapState::SCORE_ATTACK_TOP: OpenScoreAttack(); break;
        default: break;
    }
    // Comes last and reads nothing from `newState`, because a screen above may have moved the
    // state on.
    Header().UpdateHeader();
}

// ---- The attraction top

void MapManager::OpenAreaTop(MapState previous) {
    if (previous == MapState::STAGE_SELECT) CloseStageSelect();  // a link has led here
    // From the preparation both steps run, in this order: CloseStageSelect first uncovers the
    // stage top, then LeaveStageTop hides it.
    if (previous == MapState::STAGE_TOP || previous == MapState::STAGE_SELECT) LeaveStageTop();
    if (previous == MapState::SCORE_ATTACK_TOP) LeaveScoreAttack();

    mapAttraction->ShowKeysOfPark();
    mapInput->SetHandleEnable(true);
    mapAttraction->SetEventButtonEnabled(true);
    PlayBGM(Net::BgmType::WorldMap);
    OutgameTutorials::PlayDecoTutorial();
}

// Also while it is still loading, or where it couldn't be had.
void MapManager::LeaveStageTop() {
    Footer().ShowAllButton();
    Footer().Show();
    mapStage->Hide();
    // Lifts the dimming that OpenStageTop has put up. Normally SetStageLocation does so once the
    // stages are shown, but that doesn't happen if the load is left early or fails.
    CommonUIManager::I()->HideFade();
    isOpenStage = true;

    // Comes before the attractions open again, since OnCloseEventScene and others take a set
    // `gameEventData` to mean that an event is on screen.
    LeaveGuideEvent();
    ReturnToAttractions();
    ShowAttractionDirection();
    ResourceManager::UnloadUnusedAssets();
}

void MapManager::ReturnToAttractions() {
    mapAttraction->Open();
    PlacePartner();
}

void MapManager::PlacePartner() {
    mapAttraction->CreateChara(GlobalDataManager::I()->User().CharaId);
    mapAttraction->AdditionalUI()->ShowBanner(0);
}

// With the rewards that the stage top hasn't come to.
void MapManager::ShowAttractionDirection() {
    // One run at a time: a second routine would show the same rewards again.
    if (news->isPlayingAttractionDirection) return;
    const Net::AttractionDirection& untold = *param->Direction;
    // A direction left over from a run that broke off is kept and played again. The copy is needed
    // because the routine resets `param` before it is done with its own.
    if (!news->direction &&
        (untold.IsGetGuideRewards() || untold.IsShowMapAttraction() || Data<UntoldNews>().StageReward))
        news->direction = untold.CopyForAttractions();
    if (news->direction) StartRoutine(PlayAttractionDirection());
}

Routine MapManager::PlayAttractionDirection() {
    news->isPlayingAttractionDirection = true;
    // Clears the flag on the early ways out too. Otherwise ShowAttractionDirection would refuse to
    // start from then on.
    Guard playing({this, [this] { news->isPlayingAttractionDirection = false; }});
    // A link may lead on from there, and to a guide event while its advice is shown. Whoever comes back begins anew.
    const Ref<SceneManager> scenes = SceneManager::I();
    if (param->isOpenTreasure) {
        while (param->isOpenTreasure && state == MapState::ATTRACTION_TOP) co_await NextFrame();
        // The panel may have closed because a link leads to another scene. Then the rewards stay
        // in `news->direction` for the next visit.
        if (state != MapState::ATTRACTION_TOP || scenes->IsSubSceneChangeWorking() ||
            scenes->GetSubSceneType(true) != SceneType::Map)
            co_return;
    }
    const auto hub = OutGameUI::I()->OutgameDialog();
    const auto advice = CommonUIManager::I()->LoadingDialog();
    // Holds back the player's touches through the waits below and the rewards. An early return
    // releases them as well.
    Guard touches = hub->HoldClearFade();
    // The icons are still being made, or fall.
    while (!hasOpenedFirst || IsTweening(CAMERA_TWEEN_ID) || advice->IsOpen()) co_await NextFrame();
    // Checked again, since the player or a link may have left the attractions during the frames
    // spent waiting.
    if (state != MapState::ATTRACTION_TOP) co_return;
    if (hub->IsLockedTicketNotifications()) {
        while (hub->IsLockedTicketNotifications()) co_await NextFrame();
        if (hub->IsTransitionedFromTicketNotifications()) co_return ShowInfoAtRest(*this);  // the way may have failed
    }
    // From here to the end there is no early return, so the icons surely become clickable again if
    // the routine runs on.
    mapAttraction->SetClickEnabledAllAttractionIcons(false);
    co_await mapStage->ShowRewards(param);
    touches.GiveBack();
    co_await mapAttraction->ShowDirection(news->direction);

    // What has been shown is cleared in both places it is kept, the scene's parameter and the
    // saved news. If either stayed, ShowAttractionDirection would find it and play it again.
    param->Reset();
    Untold::Forget(Data<UntoldNews>().Direction);
    // Given back before ShowInfo, so that IsPlayingMapSceneDirection no longer counts this routine
    // while the news opens.
    playing.GiveBack();
    news->direction = nullptr;
    mapAttraction->SetClickEnabledAllAttractionIcons(true);
    ShowInfo();
}

// Also while stages are still to come, with what a play has brought there.
bool MapManager::IsPlayingMapSceneDirection() const {
    const bool isRoadComing = state == MapState::STAGE_TOP && mapStage->IsLoading();
    const bool isEventComing = state == MapState::STAGE_TOP && shown->gameEventData && !IsEventStagePrepared();
    const bool isCastleComing = state == MapState::SCORE_ATTACK_TOP && mapScoreAttack->IsState(UIState::Closed);
    return isRoadComing || isEventComing || isCastleComing || news->isPlayingAttractionDirection ||
           mapStage->IsPlayingDirection();
}

bool MapManager::IsCompleteLocationDirection() const {
    return news->direction && news->direction->IsComepleteLocation();
}

// The server says -1 for a location beyond the last.
bool MapManager::IsOpenLastGuideDialog() const {
    // With ids 3 and -1 the count is 1, and the answer is true. With 3 alone it is 0.
    return news->direction && std::ranges::count(news->direction->OpenLocationIds, -1) > 0;
}

// ---- The guide list

void MapManager::OnClickGuideList() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OpenGuideList();
    Footer().DeSelectAllButton();
}

void MapManager::OpenGuideList() {
    if (state == MapState::GUIDE_LIST) return;
    // Sets the state directly and not through ChangeState, so the screen below isn't left. The
    // state it replaces travels in the callback and is restored on closing.
    const MapState prevState = std::exchange(state, MapState::GUIDE_LIST);
    SetActiveMapAttraction(false);
    dialog->OpenGuideListWindow({this, [this, prevState] { OnGuideListClosed(prevState); }});
}

void MapManager::OnGuideListClosed(MapState prevState) {
    if (state == MapState::GUIDE_LIST) state = prevState;  // else a link leads on
    const bool isInPark = state == MapState::ATTRACTION_TOP;
    // Coming back to the stage top, the attractions are closed and so stay hidden.
    SetActiveMapAttraction(isInPark || mapAttraction->IsOpen());
    Footer().SelectFooterButton(Footer().MapButton());
    if (!isInPark) return mapAttraction->ShowAllAttractionParts();

    if (mapAttraction->IsClosed()) mapAttraction->ShowAnimation();  // the map has begun with the list
    // OnLateFrame holds back the training lessons until this is true again, so they wait for the
    // news that follows.
    news->isReadInfo = false;
    ShowInfo();
}

// One that is closed stays hidden: shown, it couldn't open.
void MapManager::SetActiveMapAttraction(bool isActive) {
    mapAttraction->Active(isActive && mapAttraction->IsOpen());
    mapAttraction->SetHubBannersShown(isActive);
}

// ---- The stage top

void MapManager::OpenStage(int location, Shared<Net::GameEvent> eventData) {
    // A link may have led here.
    if (state == MapState::STAGE_SELECT) OnBackFromStageSelect();
    if (state == MapState::SCORE_ATTACK_TOP) LeaveScoreAttack();
    KillTweens(CAMERA_TWEEN_ID, true);  // completed: the stage top is laid out for the camera's own place
    shown->gameEventData = param->gameEventData =
        std::move(eventData);  // in place of the one that the map has begun with
    // A link from the preparation has been taken back to STAGE_TOP above. With STAGE_SELECT as the
    // previous state, OpenStageTop would just close the preparation and show the old location
    // again.
    ChangeState(MapState::STAGE_TOP, location);
}

void MapManager::OpenStageTop(MapState previous, int location) {
    // The stage top is still there behind the preparation, so nothing is loaded and `location`
    // isn't read. OnBackFromStageSelect can therefore leave it at 0.
    if (previous == MapState::STAGE_SELECT) return CloseStageSelect();
    if (previous == MapState::ATTRACTION_TOP)
        CommonUIManager::I()->ShowFade(Constant::COLOR_BLACK, LOADING_DIM_SECONDS, 0, LOADING_DIM);

    ShowHeaderKeys(HeaderPlace::Elsewhere);
    mapAttraction->Close();
    // Copied only if the parameter has an event, so one that is already shown isn't lost.
    if (param->gameEventData) shown->gameEventData = param->gameEventData;
    if (shown->gameEventData) return OpenGuideEvent(previous);

    const auto attraction = GetAttraction(location);
    // An unknown location leads back to the attractions. The inner change runs LeaveStageTop,
    // which also lifts the dimming and opens the attractions closed above.
    if (!attraction) return ChangeState(MapState::ATTRACTION_TOP);
    mapStageSelect->SetStandbyRoot(false);
    SoundManager::I()->PlayBGM(attraction->OutGameBgmId);
    SetStageLocation(attraction, normalStageIconSprite(), {}, [this] { isOpenStage = true; });
}

const StageIconSprite& MapManager::normalStageIconSprite() const {
    return IsOnChallengeMap() ? challengeStageIcon : normalStageIcon;
}

void MapManager::SetStageLocation(Shared<Net::Attraction> attraction, const StageIconSprite& normalSprite,
                                  const StageIconSprite& exSprite, Action<> onComplete) {
    // Runs when the stages are ready. Until then the attractions stay visible under the dimming,
    // so they are hidden here and not before the load.
    const Action<> show(this, [this, onComplete] {
        mapAttraction->HideAttractions();
        CommonUIManager::I()->HideFade();
        mapStage->Show(param);
        if (!shown->gameEventData) FadeInLocationAudio();
        onComplete();
    });
    const Action<> back(this, [this] {
        if (!mapStage->IsLoading()) ChangeState(MapState::ATTRACTION_TOP);
    });
    // Has to be read before the next statement, which moves the pointer away. ShowStageSelect
    // later looks its stages up by this id.
    locationId = attraction->LocationId;
    mapStage->Set(std::move(attraction), param, show, back, normalSprite, exSprite);
}

// ---- The preparation of a stage

void MapManager::OpenStageSelect(int stageId) {
    YbClientDataLog::Reach(stageId, LevelType::ClickMap);
    OnOpenStageSelect();
    // An event's stage goes through a routine of its own first, while the map's own can open at
    // once.
    if (shown->gameEventData) StartRoutine(OpenEventStageSelect(stageId));
    else ChangeState(MapState::STAGE_SELECT, stageId);
}

void MapManager::ShowStageSelect(int stageId) {
    const auto stage = GetStage(locationId, stageId);
    if (!stage) {
        // Nothing has been covered yet, so putting the state back is enough. ChangeState would run
        // the closing steps for a preparation that never opened.
        state = MapState::STAGE_TOP;
        return LogError(fmt::format("Location {} has no stage {}", locationId, stageId));
    }
    // Remembered because MapStageSelect returns it from now on, and CloseStageSelect must close
    // the same screen that was opened here.
    beforeStageSelect = shown->gameEventData ? PrepareEventStageSelect(*stage) : mapStageSelect;

    mapStage->CanvasDisable();
    mapInput->SetHandleEnable(false);
    ShowBlur();
    FadeOutLocationAudio();

    UIMapStageSelect& screen = *MapStageSelect();
    screen.SetEnablePickupCharasButton(!shown->eventTopResponse);
    screen.Set(stage, stage->StandbyCharas, {this, &MapManager::OnBackFromStageSelect},
               {this, [this, stageId] { OnClickPlay(stageId); }});
    screen.Open();

    ShowHeaderKeys(HeaderPlace::Elsewhere);
    Footer().HideAllButton();
}

void MapManager::OnBackFromStageSelect() {
    if (shown->gameEventData) ReturnToEventStageTop();
    // Calls CloseStageSelect by way of OpenStageTop. The header keys are set after it, so that
    // they are chosen for the stage top.
    ChangeState(MapState::STAGE_TOP);
    const auto attraction = GetAttraction(locationId);
    const bool hasRewards = !IsOnChallengeMap() && attraction && attraction->isMapAttraction();
    ShowHeaderKeys(hasRewards ? HeaderPlace::Attraction : HeaderPlace::Elsewhere);
}

// The stage top has stayed behind it.
void MapManager::CloseStageSelect() {
    Header().ShowMenuButton();
    // An event's stages have no footer, so it stays hidden there.
    if (!shown->eventTopResponse) {
        Footer().ShowAllButton();
        Footer().Show();
    }
    MapStageSelect()->Close();
    // This and the next lines undo what ShowStageSelect did to blur, input, canvas and sound. A
    // step added there needs its counterpart here.
    HideBlur(0);
    mapInput->SetHandleEnable(true);
    mapStage->CanvasEnable();
    FadeInLocationAudio();
    isOpenStage = true;
}

// ---- What opens over the map

// A link may lead to the events from any screen. All but the park just stay below them.
void MapManager::OnOpenEventScene() {
    ShowBlur();
    if (state != MapState::ATTRACTION_TOP) return;
    mapAttraction->SetAdditionalUIEnabled(false);
    mapAttraction->Close();
    mapAttraction->SetEventButtonEnabled(false);
    // The partner is placed while the attractions are closed, so the pomm is there when
    // OnCloseEventScene opens them again.
    PlacePartner();
}

void MapManager::OnCloseEventScene() {
    if (state != MapState::STAGE_SELECT && state != MapState::GUIDE_LIST) HideBlur(0);  // these have it anyway
    // With a guide event on screen the park's keys and buttons must stay as they are, so just the
    // news is shown.
    if (shown->gameEventData) return ShowInfo();
    if (state != MapState::ATTRACTION_TOP) return;

    mapAttraction->ShowKeysOfPark();
    mapAttraction->SetAdditionalUIEnabled(true);
    const bool hasOpened = mapAttraction->Open();  // which shows the news itself
    mapAttraction->SetEventButtonEnabled(true);
    mapAttraction->ShowScoreAttack();
    if (!hasOpened) ShowInfo();
}

void MapManager::OnOpenEventList() { mapAttraction->StopEventListButtonEffect(); }

void MapManager::OnOpenTopOverray() {
    // The map's camera rests while the panel covers it, and OnCloseTopOverray switches it on again
    // whatever the state.
    SetEnableMapCamera(false);
    if (state == MapState::STAGE_TOP || state == MapState::STAGE_SELECT) mapStage->OnOpenTopOverray();
    if (state == MapState::GUIDE_LIST) dialog->SetActiveBg(false);
    mapAttraction->SetEventButtonEnabled(false);
}

void MapManager::OnCloseTopOverray() {
    SetEnableMapCamera(true);
    if (state == MapState::GUIDE_LIST) dialog->SetActiveBg(true);
    if (state != MapState::ATTRACTION_TOP) return;

    // Ends the wait in PlayAttractionDirection, and from here on PlayBGM plays its music directly
    // again.
    param->isOpenTreasure = false;
    mapAttraction->SetEventButtonEnabled(true);
    ShowInfo();
}

}
