#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/UIMapAttraction.h"

// The screens that the controller drives are not here yet, and so far nothing makes one.
namespace Orbwell {

void MapManager::OnWake() {
    AwakeCharaCamera();
    InitCamera();
}

void MapManager::ChangeState(MapState newState, int) { state = newState; }
void MapManager::OpenStageSelect(int stageId) { ChangeState(MapState::STAGE_SELECT, stageId); }
void MapManager::OpenChapterRewardDialog() {}
void MapManager::FadeInLocationAudio() {}
void MapManager::FadeOutLocationAudio() {}
void MapManager::ShowInfo() {}
Routine MapManager::PrepareChangeGuide() { return {}; }
int MapManager::CurrentEventStageIndex() const { return -1; }
bool MapManager::IsTeamEvent() const { return false; }
bool MapManager::IsEventStagePrepared() const { return false; }
bool MapManager::IsEventBgModelLoading() const { return false; }
void MapManager::ResetCurrentEventStage(const std::string&, const std::string&, Action<>) {}
Routine MapManager::PlayEventAttractionDirection() { return {}; }

void UIMapAttraction::Init() {}
void UIMapAttraction::OnOpen() {}
void UIMapAttraction::OnClose() {}
void UIMapAttraction::OnLateFrame() {}
void UIMapAttraction::OnClickGuideList() {}
void UIMapAttraction::OnClickCastle() {}
void UIMapAttraction::SetButtonsShown(bool) {}
void UIMapAttraction::SetFadeEnable(bool) {}
void UIMapAttraction::ShowAnimation() {}

}
