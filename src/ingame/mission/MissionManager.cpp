#include "ingame/mission/MissionManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/map/StageClearMission.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell {

Routine MissionManager::PrepareStage(std::shared_ptr<InGameParam> param) {
    const Net::InGameData& stage = *param->inGameData;
    stageClearMission = stage.ClearMission;
    progressRecorder->Setup(stageClearMission, stageClearMission ? stageClearMission->Mission : stage.Mission,
                            stage.InitMissionValue);
    onUpdateMission(stageClearMission);
    GameManager::I()->finishers.push_back([this] { return IsCompleteStage(); });
    co_return;
}

}
