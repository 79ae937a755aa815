/*
 * Brings the map scene up inside the out-game and takes it down again. PrepareSync closes the
 * input, has the map manager load and build in fixed steps, runs the lessons if nothing else comes
 * first, and opens the input when a stage is ready. The small functions before it decide from the
 * parameters where the map begins and whether lessons wait. The rest mostly passes events on to
 * the manager, whose state also decides about the back key and the bars.
 */
#include "outgame/map/SceneMap.h"
#include "core/resource/ResourceManager.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/stage/UIMapStage.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/screen/LoadingDialog.h"

namespace Orbwell {

Ref<SceneMap> SceneMap::Current() {
    return SceneManager::IsValid() ? Ref<SceneMap>::From(SceneManager::I()->GetScene(SceneType::Map)) : nullptr;
}

bool SceneMap::IsOpend(MapState state) const {
    // Only the park's canvas is really asked; for the other states the answer is true.
    return state != MapState::ATTRACTION_TOP || mapManager->MapAttraction()->CachedCanvas()->IsEnabled();
}

// ---- Coming and going

static bool BeginsOnStageTop(const SceneMapParam& param) {
    if (param.isShowGuideList || param.isOpenEventScene || param.InGameType == Net::InGameType::ScoreAttack)
        return false;
    // Any type but Normal begins on the stage top, and Normal does so only with a chosen location:
    // ID 5 opens its stages, 0 the park.
    return param.InGameType != Net::InGameType::Normal || param.SelectLocationId > 0;
}

// What opens over the map comes before its lessons, and so do the day's gifts. The news start what is due behind them.
static bool MustLessonsWait(const SceneMapParam& param, MapState state) {
    // Gifts hold the lessons back only in the park; on the stage top they do not count.
    const bool hasGifts = state == MapState::ATTRACTION_TOP && GlobalDataManager::I()->ExsitLoginBonus();
    return param.isOpenEventScene || param.isOpenTreasure || hasGifts;
}

Routine SceneMap::PrepareSync() {
    const auto mapParam = ParamAs<Param>();
    if (!mapParam) co_return LogError("The map opens only through the out-game");

    const auto footer = OutGameUI::I()->Footer();
    isPrepareSync = true;
    mapManager->SetMapInputEnable(false);
    footer->SetCanClick(false);
    // Gives the footer its clicks back however the routine ends. The map's input has no such guard
    // and is opened in the last line.
    const Guard footerClicks({footer.Get(), [footer] { footer->SetCanClick(true); }});

    // The canvases get their camera here, which is why the settings below are told not to bind
    // them.
    mapManager->SetCamera();
    co_await PrepareSetting({.light = SceneLightType::UI, .mixer = MIXER_TYPE::WORLD, .bindsCanvases = false});
    // This stores the parameters and prepares the stage screen, so it has to come before the stage
    // top is opened and the attractions are made.
    co_await mapManager->PrepareSync(mapParam);
    if (BeginsOnStageTop(*mapParam)) mapManager->OpenStageTop();
    co_await mapManager->PrepareSyncObjs();

    OutGameUI::I()->Header()->UpdateHeader();
    mapManager->OpenFirst();
    LocalTutorials::CheckClearLocalSaveInstruction();
    if (!MustLessonsWait(*mapParam, mapManager->State()))
        co_await OutgameTutorials::StartOutgameTutorial(OutgameTutorials::OutgameCallFrom::SceneMap);
    // Set even if the lessons were put off, so it tells that they may start, not that they have
    // run.
    isReadyTutorial = true;
    co_await OutgameTutorials::PreLoadInstruction();
    if (!mapParam->isOpenTreasure) OutGameUI::I()->OutgameDialog()->OpenTicketNotifications(mapParam->Direction);
    TutorialManager::I()->UpdateTutorialDateSave();
    footer->SelectFooterButton(footer->MapButton());
    footer->ChangeMapOrStreetButton(SceneType::Map);

    const auto loading = CommonUIManager::I()->LoadingDialog();
    // With isCloseLoadingDialogOnEventLoad the loading dialog is left open here. Otherwise it
    // closes before the wait for the stage, not after it.
    if (loading->IsOpen() && !mapParam->isCloseLoadingDialogOnEventLoad) co_await loading->CloseLoadingDialog();
    while (!mapManager->IsOpenStage()) co_await NextFrame();

    isPrepareSync = false;
    mapManager->SetMapInputEnable(true);
}

void SceneMap::Unload() {
    // The stage background goes first, while the scene is still whole; the manager then clears
    // stage select and the event objects after the base class is done.
    mapManager->MapStage()->DestroyBackground();
    SceneOutGameSubSceneBase::Unload();
    mapManager->OnUnload();
}

Routine SceneMap::UnloadImpl() { co_await ResourceManager::UnloadUnusedAssetsAsync(); }

// Only the park at rest asks about leaving. Nothing is open either while a screen loads, or between the dialogs of a
// direction.
bool SceneMap::TakeBackKey() {
    // True keeps the key here. In the park with no direction playing the answer is false, and the
    // key is passed on.
    return mapManager->State() != MapState::ATTRACTION_TOP || mapManager->IsPlayingMapSceneDirection();
}

// ---- What opens over it

void SceneMap::OnOpenTreasure() {
    SceneOutGameSubSceneBase::OnOpenTreasure();
    mapManager->OnOpenTopOverray();
}

void SceneMap::OnCloseTreasure() {
    SceneOutGameSubSceneBase::OnCloseTreasure();
    mapManager->OnCloseTopOverray();

    // Read after the manager has heard of the closing, so a change of state made there already
    // counts.
    const MapState state = mapManager->State();
    const bool isOnStages = state == MapState::STAGE_TOP || state == MapState::STAGE_SELECT;
    // The first flag is false only in the guide list, the second only on the stage top or stage
    // select of a team event.
    SetBarsAfterTreasure(state != MapState::GUIDE_LIST, !(isOnStages && mapManager->IsTeamEvent()));
}

void SceneMap::OnOpenEventScene() { mapManager->OnOpenEventScene(); }
void SceneMap::OnCloseEventScene() { mapManager->OnCloseEventScene(); }
void SceneMap::OnOpenEventList() { mapManager->OnOpenEventList(); }

}
