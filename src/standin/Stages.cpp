#include "ingame/scene/SceneInGameResult.h"
#include "model/map/AttractionFinish.h"
#include "model/map/AttractionResult.h"
#include "model/map/StageClearMission.h"
#include "model/puzzle/InGameData.h"
#include "standin/StandIn.h"

// Stages that are played without a server.
namespace Orbwell {

static int StarsFor(int missionValue) {
    const auto& clear = StandIn::I().Kept<Net::InGameData>("stage").ClearMission;
    if (!clear) return 0;
    return (missionValue >= clear->TargetValue1) + (missionValue >= clear->TargetValue2) +
           (missionValue >= clear->TargetValue3);
}

static void Finish(const Net::AttractionFinishRequest& request, Net::AttractionFinishResponse& response) {
    response.AttractionResult = std::make_shared<Net::AttractionResult>();
    response.AttractionResult->BaseScore = request.Score;
    response.AttractionResult->ClearStarAmount = StarsFor(request.MissionValue);
    response.IsClear = response.AttractionResult->ClearStarAmount > 0;
}

static const StandIn::Scripts SCRIPTS([](StandIn& standIn) { standIn.On<Net::AttractionFinishApi>(&Finish); });

}
