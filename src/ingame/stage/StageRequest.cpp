#include "ingame/stage/StageRequest.h"
#include "data/GlobalDataManager.h"
#include "model/map/AttractionPrepare.h"
#include "model/map/StageClearMission.h"
#include "model/player/User.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/StageMissionInGame.h"
#include "net/NetworkManager.h"

namespace Orbwell {

// The stage tells its missions once, and its clear mission only which of them it is.
static void FindMission(Net::InGameData& stage) {
    if (!stage.ClearMission) return;
    for (std::size_t i = 0; i < stage.Missions.size(); ++i)
        if (stage.Missions[i].Id == stage.ClearMission->MissionId)
            stage.ClearMission->Mission = stage.Missions.Share(i);
}

Ask<std::shared_ptr<InGameParam>> RequestStage(int stageId) {
    return Ask<std::shared_ptr<InGameParam>>([&](Reply<std::shared_ptr<InGameParam>> reply) {
        Net::AttractionPrepareApi api;
        api.Param.StageId = stageId;
        api.Param.CharaId = GlobalDataManager::I()->User().CharaId;
        api.onSuccess.Add([reply](Net::AttractionPrepareResponse& response) {
            const auto param = std::make_shared<InGameParam>();
            param->inGameData = response.InGameData;
            param->puzzle = response.Puzzle;
            param->tutorialId = response.TutorialId;
            param->lateTutorialId = response.LateTutorialId;
            param->charaDataList = GetCharaData(*param->inGameData);
            for (const Net::InGameCharaInfo& chara : param->inGameData->CharaInfos)
                param->deckCharaIds.push_back(chara.Id);
            FindMission(*param->inGameData);
            reply(param);
        });
        Net::NetworkManager::I()->Request(api);
    });
}

}
