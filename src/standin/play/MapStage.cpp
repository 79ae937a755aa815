/*
 * Answers the requests that a play of a map stage makes, from preparing to finishing or retiring.
 * PrepareStage fills the puzzle and the in-game data of the response and then lets
 * UseItemsAndBonuses change them. FinishStage makes stars of the mission value, and on these
 * depend the treasure, the first reward and the farthest stage reached. What preparing decides for
 * later, such as the coin bonus, travels in the kept play and not in the responses.
 */
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"
#include "model/puzzle/InGameData.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/StageClearMission.h"
#include "standin/StandIn.h"
#include "standin/answers/Map.h"
#include "standin/answers/Player.h"
#include "standin/play/Deck.h"
#include "standin/play/Plan.h"
#include "standin/play/Play.h"
#include "standin/play/Preparation.h"
#include "standin/play/Rewards.h"

// A play for the stars of a stage of the map.
namespace Orbwell::StandInPlay {

static void PrepareStage(const Net::AttractionPrepareRequest& request, Net::AttractionPrepareResponse& response) {
    const int puzzleId = StandInMap::PuzzleOf(request.StageId);
    const bool isShortcut = request.StageId == puzzleId;  // whoever works on a puzzle shall not wait for tickets
    // This replaces the kept play, so it has to come before UseItemsAndBonuses, which may write a
    // coin bonus into the new one.
    PreparePlay(isShortcut);
    response.Puzzle = MakePuzzle(puzzleId);
    response.InGameData = WithDeck(StandInMap::DataOf(request.StageId), DeckFor(request.CharaId, puzzleId));
    UseItemsAndBonuses(request, response);
}

// Each target that is reached brings a star: with targets of 10, 20 and 30, a value of 20 gives 1
// + 1 + 0 = 2. Without a clear mission there are none, and FinishStage takes the play as lost.
static int StarsFor(int stageId, int missionValue) {
    const auto clear = StandInMap::DataOf(stageId).ClearMission;
    if (!clear) return 0;
    return (missionValue >= clear->TargetValue1) + (missionValue >= clear->TargetValue2) +
           (missionValue >= clear->TargetValue3);
}

static void GiveFirstReward(const Shared<Net::Item>& item, Net::AttractionFinishResponse& response) {
    Net::User& user = *ThePlayer().User;
    (item->Type == Net::ItemType::Gold ? user.Gold : user.Coin) += item->Amount;
    response.Rewards.Add({.Item = item, .Message = "首次通关奖励"});
}

static void FinishStage(const Net::AttractionFinishRequest& request, Net::AttractionFinishResponse& response) {
    const Plan& plan = PlanOf(StandInMap::PuzzleOf(request.StageId));
    const int stars = StarsFor(request.StageId, request.MissionValue);
    Player& player = ThePlayer();
    response.IsClear = stars > 0;
    response.AttractionResult = GiveCoinsAndTreasure(request.Score, response.IsClear);
    response.AttractionResult->ClearStarAmount = stars;
    response.UserCharaExp = GiveExperience(request.PlayLog);
    StandInMap::RememberStage(request.StageId, stars, response);
    // The first reward needs a win where the earlier stars were 0, so winning again after 2 stars
    // doesn't bring it a second time.
    if (!response.IsClear) response.AttractionFailed = plan.Hint;
    else if (response.AttractionResult->PrevClearStarAmount == 0) GiveFirstReward(plan.FirstReward, response);

    // Playing an earlier stage again doesn't take him back: 5 after 8 leaves 8.
    if (response.IsClear) player.MaxStageId = std::max(player.MaxStageId, request.StageId);
    response.MaxStageId = player.MaxStageId;
    response.TutorialStep = player.TutorialStep;
    response.TutorialTreasure = Net::TutorialTreasureStatus(player.TutorialTreasure);
    response.TutorialMission = Net::TutorialMissionStatus(player.TutorialMission);
    response.UserUpdateResource = std::make_shared<Net::UserUpdateResource>();
    // Filled in last, when coins, experience and rewards are already on the player's account.
    response.User = response.UserUpdateResource->User = player.User;
    response.UserCharas = response.UserUpdateResource->UserCharas = player.UserCharas;
    response.UserUpdateResource->UserSupportItems = player.UserSupportItems;
}

static const StandIn::Scripts MAP_STAGE_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::AttractionPrepareApi>(&PrepareStage);
    standIn.On<Net::AttractionStartApi>([](auto&, auto& response) { response.Token = StartPlay(); });
    standIn.On<Net::AttractionFinishApi>(&FinishStage);
    standIn.On<Net::AttractionRetireApi>([](auto&, auto& response) { response.User = ThePlayer().User; });
});

}
