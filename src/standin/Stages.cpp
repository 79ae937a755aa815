/*
 * Answers the three calls of a stage: preparing hands out copies of its data and puzzle, starting
 * gives a token, and finishing turns score and mission value into coins and stars. Finish hands
 * the stars to the map, writes the coins and the highest stage to the player, and then fills the
 * answer from the updated record. SCRIPTS signs the three functions up while the program loads.
 */
#include "model/map/Attraction.h"
#include "model/map/AttractionFinish.h"
#include "model/map/AttractionPrepare.h"
#include "model/map/AttractionResult.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
#include "model/map/Stage.h"
#include "model/map/StageClearMission.h"
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "standin/Map.h"
#include "standin/Player.h"
#include "standin/StandIn.h"

// The map and its stages, as long as there is no server. Each stage has a record of its own, and the map remembers the
// stars.
namespace Orbwell {

template<class T>
static T& RecordOf(const char* kind, int stageId) {
    // The record goes by what PuzzleOf gives for the stage, not by the stage's id itself.
    return StandIn::I().Kept<T>(fmt::format("{}_{}", kind, StandInMap::PuzzleOf(stageId)));
}

static void Prepare(const Net::AttractionPrepareRequest& request, Net::AttractionPrepareResponse& response) {
    response.InGameData = std::make_shared<Net::InGameData>(StandInMap::DataOf(request.StageId));
    response.Puzzle = std::make_shared<Net::Puzzle>(RecordOf<Net::Puzzle>("puzzle", request.StageId));
}

static void Start(const Net::AttractionStartRequest& request, Net::AttractionStartResponse& response) {
    response.Token = fmt::format("stage-{}", request.StageId);
}

// ---- The end

static int StarsFor(int stageId, int missionValue) {
    const auto& clear = RecordOf<Net::InGameData>("stage", stageId).ClearMission;
    // No mission means no star, so Finish calls the stage not cleared.
    if (!clear) return 0;
    // Each target reached is one star: with targets 10, 20 and 30, a value of 20 gives two.
    return (missionValue >= clear->TargetValue1) + (missionValue >= clear->TargetValue2) +
           (missionValue >= clear->TargetValue3);
}

static void Finish(const Net::AttractionFinishRequest& request, Net::AttractionFinishResponse& response) {
    constexpr int SCORE_OF_A_COIN = 100;
    const int stars = StarsFor(request.StageId, request.MissionValue);
    response.IsClear = stars > 0;
    response.AttractionResult = std::make_shared<Net::AttractionResult>();
    response.AttractionResult->BaseScore = request.Score;
    response.AttractionResult->ClearStarAmount = stars;
    // Whole coins only: a score of 1250 gives 12. They are paid even where the stage wasn't
    // cleared.
    response.AttractionResult->Coin = request.Score / SCORE_OF_A_COIN;
    StandInMap::RememberStage(request.StageId, stars, response);

    Player& player = StandIn::I().Kept<Player>("player");
    player.User->Coin += response.AttractionResult->Coin;
    // Playing an earlier stage again must not lower it.
    if (stars > 0) player.MaxStageId = std::max(player.MaxStageId, request.StageId);
    response.UserUpdateResource = std::make_shared<Net::UserUpdateResource>();
    // Both places get the user after the coins are added.
    response.User = response.UserUpdateResource->User = player.User;
    response.MaxStageId = player.MaxStageId;
}

static const StandIn::Scripts SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::AttractionPrepareApi>(&Prepare);
    standIn.On<Net::AttractionStartApi>(&Start);
    standIn.On<Net::AttractionFinishApi>(&Finish);
});

}
