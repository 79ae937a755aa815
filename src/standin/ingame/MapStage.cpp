/*
 * Runs a stage of the map from its preparation to its result. Preparing joins the puzzle, the
 * stage's data and the deck, and adds the first lesson where it is still due. Finishing turns the
 * mission's value into stars, and these decide the rewards, the luck, the record of the stage and
 * the tutorial's progress. The player's state is changed along the way and copied into the answer
 * at the end.
 */
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/StageClearMission.h"
#include "standin/StandIn.h"
#include "standin/ingame/Deck.h"
#include "standin/ingame/Luck.h"
#include "standin/ingame/Plan.h"
#include "standin/ingame/Play.h"
#include "standin/ingame/Preparation.h"
#include "standin/ingame/Rewards.h"
#include "standin/map/Map.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Player.h"

// A play for the stars of a stage of the map.
namespace Orbwell::StandInPlay {

using Treasure = Net::TutorialTreasureStatus;

constexpr int TOWN_STAGE = 11003;    // whoever has won it may go to the town, and is led to his bubbles
constexpr int CASTLE_STAGE = 11006;  // the last one with a lesson behind it

// How to shoot, and what there is in the field, is told in the very first stage.
static void TeachToPlay(int stageId, Net::AttractionPrepareResponse& response) {
    // The same id goes into both fields. Once the step has reached FIRST_WIN, neither is set.
    if (ThePlayer().TutorialStep < LessonStep::FIRST_WIN) response.TutorialId = response.LateTutorialId = stageId;
}

static void PrepareMapStage(const Net::AttractionPrepareRequest& request, Net::AttractionPrepareResponse& response) {
    const int puzzleId = StandInMap::PuzzleOf(request.StageId);
    // A stage asked for by the puzzle's own id is such a shortcut; it also skips the lesson below.
    const bool isShortcut = request.StageId == puzzleId;  // whoever works on a puzzle shall not wait for tickets
    PreparePlay(isShortcut);
    response.Puzzle = MakePuzzle(puzzleId);
    response.InGameData = WithDeck(StandInMap::DataOf(request.StageId), DeckFor(request.CharaId, puzzleId));
    UseItemsAndBonuses(request, response);
    if (!isShortcut) TeachToPlay(request.StageId, response);
}

// One star for each target reached: with targets of 100, 200 and 300, a value of 250 gives two.
// Without a clear mission there are none, which FinishMapStage takes as a loss.
static int StarsFor(int stageId, int missionValue) {
    const auto clear = StandInMap::DataOf(stageId).ClearMission;
    if (!clear) return 0;
    return (missionValue >= clear->TargetValue1) + (missionValue >= clear->TargetValue2) +
           (missionValue >= clear->TargetValue3);
}

static void FinishMapStage(const Net::AttractionFinishRequest& request, Net::AttractionFinishResponse& response) {
    const Plan& plan = PlanOf(StandInMap::PuzzleOf(request.StageId));
    const int stars = StarsFor(request.StageId, request.MissionValue);
    Player& player = ThePlayer();
    response.IsClear = stars > 0;
    // Only from None, so that winning a later stage doesn't set back a status that has moved on.
    if (response.IsClear && request.StageId >= TOWN_STAGE && player.TutorialTreasure == int(Treasure::None))
        player.TutorialTreasure = int(Treasure::Now);
    response.AttractionResult = GiveCoinsAndTreasure(request.Score, response.IsClear);
    // AddLuck adds to the treasure result that GiveCoinsAndTreasure has just made, so it has to
    // come after it. It is called for losses too, which it counts separately.
    if (player.MaxStageId >= CASTLE_STAGE) AddLuck(*response.AttractionResult->Treasure, response.IsClear);
    response.AttractionResult->ClearStarAmount = stars;
    response.UserCharaExp = GiveExperience(request.PlayLog);
    StandInMap::RememberStage(request.StageId, stars, response);
    // A loss brings the plan's hint. The first reward is for a win where the earlier result had no
    // star, so winning again doesn't bring it twice; the check stands after RememberStage, which
    // is handed the answer.
    if (!response.IsClear) response.AttractionFailed = plan.Hint;
    else if (response.AttractionResult->PrevClearStarAmount == 0) {
        player.Give(*plan.FirstReward);
        response.Rewards.Add({.Item = plan.FirstReward, .Message = "首次通关奖励"});
    }

    // The maximum keeps the step from falling: a win in 11002 asks for FIRST_WIN, but a player who
    // is at TOWN already stays there.
    if (response.IsClear)
        player.TutorialStep =
            std::max(player.TutorialStep, request.StageId < TOWN_STAGE ? LessonStep::FIRST_WIN : LessonStep::TOWN);
    // Copied last, because the steps above may have changed the player.
    response.MaxStageId = player.MaxStageId;
    response.TutorialStep = player.TutorialStep;
    response.TutorialTreasure = Net::TutorialTreasureStatus(player.TutorialTreasure);
    response.TutorialMission = Net::TutorialMissionStatus(player.TutorialMission);
}

static const StandIn::Scripts MAP_STAGE_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::AttractionPrepareApi>(&PrepareMapStage);
    standIn.On<Net::AttractionStartApi>([](auto&, auto& response) {
        response.Token = StartPlay();
        response.UserSupportItems = ThePlayer().UserSupportItems;
    });
    standIn.On<Net::AttractionFinishApi>(&FinishMapStage);
    standIn.On<Net::AttractionRetireApi>([](auto&, auto&) {});
});

}
