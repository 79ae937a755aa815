#include "ingame/hud/UIPause.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SE_ID.h"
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
    stageName->text = order > 0 ? Format("第{0}关", order) : "";
    const auto& mission = MissionManager::I()->StageClearMission();
    const int values[] = {mission ? mission->TargetValue1 : 0, mission ? mission->TargetValue2 : 0,
                          mission ? mission->TargetValue3 : 0};
    for (std::size_t i = 0; i < targets.size(); ++i)
        targets[i]->text = mission && mission->Mission ? Format(mission->Mission->FormatText, values[i]) : "";
}

void UIPause::OnOpen() {
    const int reached = MissionManager::I()->ProgressRecorder().GetClearedStarCount();
    for (std::size_t i = 0; i < starsLit.size(); ++i) starsLit[i]->SetActive(int(i) < reached);
}

void UIPause::OnClickBack() {
    PlayCloseSE();
    CloseDialog({}, {UIManager::I().Get(), [] { UIManager::I()->OnClickBack(); }});
}

void UIPause::OnClickRetry() { UIManager::I()->OnClickRetry(); }

void UIPause::OnClickBackOutGame() {
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "放弃关卡",
                                     "现在放弃的话，本关的成绩不会保留。要放弃吗？", [this](Dialog::Result result) {
                                         if (result == Dialog::Result::Yes) Leave();
                                     });
}

void UIPause::Leave() {
    UIManager::I()->OnClickBack();
    SceneManager::I()->ChangeScene({SceneType::OutGame});
}

}
