/*
 * Fills and runs the menu of a paused stage. PrepareStage writes the texts that stay the same, and
 * OnOpen lights the stars anew each time. The buttons lead back through UIManager, which lifts the
 * pause.
 */
#include "ingame/hud/UIPause.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/Format.h"
#include "engine/ui/Label.h"
#include "ingame/hud/UIManager.h"
#include "ingame/mission/MissionManager.h"
#include "model/map/StageClearMission.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell {

void UIPause::PrepareStage() {
    CachedCanvas()->camera = UIManager::I()->CameraUI();
    const int order = GameManager::I()->StageOrderId();
    stageName->text = order > 0 ? TextOf(Message::STAGE_NUM, order) : "";
    const MissionManager& missions = *MissionManager::I();
    const auto& clear = missions.StageClearMission();
    // Without a clear mission the pointer stays null, and every target is left empty.
    const auto mission = clear ? clear->Mission : nullptr;
    // Labels count from 0 and stars from 1, so targets[0] shows the target value of star 1.
    for (std::size_t i = 0; i < targets.size(); ++i)
        targets[i]->text =
            mission ? Format(mission->FormatText, missions.ProgressRecorder().GetTargetValue(int(i) + 1)) : "";
}

void UIPause::OnOpen() {
    const int reached = MissionManager::I()->ProgressRecorder().GetClearedStarCount();
    // With two stars reached, indices 0 and 1 are lit and the rest are switched off.
    for (std::size_t i = 0; i < starsLit.size(); ++i) starsLit[i]->SetActive(int(i) < reached);
}

void UIPause::OnClickBack() {
    PlayCloseSE();
    CloseDialog({}, {UIManager::I().Get(), [] { UIManager::I()->OnClickBack(); }});
}

void UIPause::OnClickRetry() { UIManager::I()->OnClickRetry(); }

void UIPause::OnClickBackOutGame() {
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, TextOf(Message::STAGE_RETIRE_CONFIRM),
                                     TextOf(Message::STAGE_RETIRE_CONFIRM_WARNING),
                                     {this, [this](Dialog::Result result) {
                                          // Any other answer changes nothing, and the stage stays
                                          // paused.
                                          if (result == Dialog::Result::Yes) Leave();
                                      }});
}

void UIPause::Leave() {
    // The pause is lifted first, as for a retry, and then the scene changes.
    UIManager::I()->OnClickBack();
    SceneManager::I()->ChangeScene({SceneType::OutGame});
}

}
