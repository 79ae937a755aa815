/*
 * Runs a play from preparation to payout, for map stages and for the score attack. Preparing deals
 * the puzzle and casts the deck, starting takes a ticket, and finishing pays the reward, trains
 * the characters and updates the best result. Between start and finish the game may ask for a
 * continue, whose price and boosts both depend on the count in Current(). The two modes share the
 * start and retire handlers and differ in how a win is decided: by stars on the map, while a
 * finished score attack counts as one whatever its score.
 */
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/ContinueItem.h"
#include "model/stage/StageClearMission.h"
#include "standin/StandIn.h"
#include "standin/answers/Castle.h"
#include "standin/answers/Map.h"
#include "standin/answers/Play.h"
#include "standin/answers/Preparation.h"

// The stages of the map and the score attack, as long as there is no server.
namespace Orbwell::StandInPlay {

// Names both the plan "puzzle_900" and the stage "stage_900".
constexpr int SCORE_ATTACK = 900;
constexpr int GOLD_FOR_A_CONTINUE = 30;

// ---- A stage of the map

static void Prepare(const Net::AttractionPrepareRequest& request, Net::AttractionPrepareResponse& response) {
    const int puzzleId = StandInMap::PuzzleOf(request.StageId);
    response.Puzzle = Deal(puzzleId);
    response.InGameData = Cast(StandInMap::DataOf(request.StageId), DeckFor(request.CharaId, puzzleId));
    // Comes last, so that the response already holds the puzzle and the cast, and because Cast()
    // would reset a coin bonus set before it.
    Equip(request, response);
}

static int StarsFor(int stageId, int missionValue) {
    // One star for each target reached: with targets of 10, 20 and 30, a value of 25 gives 1 + 1 +
    // 0 = 2. A stage without a clear mission gives 0 stars, which Finish() treats as a loss.
    const auto clear = StandInMap::DataOf(stageId).ClearMission;
    if (!clear) return 0;
    return (missionValue >= clear->TargetValue1) + (missionValue >= clear->TargetValue2) +
           (missionValue >= clear->TargetValue3);
}

static void GiveFirstReward(const std::shared_ptr<Net::Item>& item, Net::AttractionFinishResponse& response) {
    // Gold is paid as gold, and any other type goes to the coins. The item is read without a test,
    // so a plan whose stage can be won needs a FirstReward.
    Net::User& user = *ThePlayer().User;
    (item->Type == Net::ItemType::Gold ? user.Gold : user.Coin) += item->Amount;
    response.Rewards.Add({.Item = item, .Message = "首次通关奖励"});
}

static void Finish(const Net::AttractionFinishRequest& request, Net::AttractionFinishResponse& response) {
    // Looked up before anything is paid, so that a stage without a plan is refused while the
    // player's record is still unchanged.
    const Plan& plan = PlanOf(StandInMap::PuzzleOf(request.StageId));
    const int stars = StarsFor(request.StageId, request.MissionValue);
    Player& player = ThePlayer();
    response.IsClear = stars > 0;
    response.AttractionResult = Reward(request.Score, response.IsClear);
    response.AttractionResult->ClearStarAmount = stars;
    response.UserCharaExp = Train(request.PlayLog);
    // Must stay between Reward(), which makes the result, and the test of PrevClearStarAmount
    // below, as neither Reward() nor the lines above set that field.
    StandInMap::RememberStage(request.StageId, stars, response);
    // A loss shows the plan's hint. A win pays the first reward only if the stage had no stars
    // before, so playing it again doesn't pay twice.
    if (!response.IsClear) response.AttractionFailed = plan.Hint;
    else if (response.AttractionResult->PrevClearStarAmount == 0) GiveFirstReward(plan.FirstReward, response);

    // The maximum keeps a replay of an earlier stage from lowering the progress.
    if (response.IsClear) player.MaxStageId = std::max(player.MaxStageId, request.StageId);
    response.MaxStageId = player.MaxStageId;
    response.TutorialStep = player.TutorialStep;
    response.TutorialTreasure = Net::TutorialTreasureStatus(player.TutorialTreasure);
    response.TutorialMission = Net::TutorialMissionStatus(player.TutorialMission);
    // Filled in after all payments and training, so that the game gets the final coins, levels and
    // scores.
    response.UserUpdateResource = std::make_shared<Net::UserUpdateResource>();
    response.User = response.UserUpdateResource->User = player.User;
    response.UserCharas = response.UserUpdateResource->UserCharas = player.UserCharas;
    response.UserUpdateResource->UserSupportItems = player.UserSupportItems;
}

// ---- Going on without shots: once for free, then for gold and with more

static Net::List<Net::ContinueItem> Boosts() {
    constexpr int SHOTS = 1, COMBO = 2, SKILL = 4;
    // The free continue brings five shots only; the paid ones add combo and skill.
    if (Current().Continues == 0) return {{.Category = SHOTS, .Value = 5}};
    return {{.Category = SHOTS, .Value = 5}, {.Category = COMBO, .Value = 20}, {.Category = SKILL, .Value = 1}};
}

static int PriceOfContinue() { return Current().Continues == 0 ? 0 : GOLD_FOR_A_CONTINUE; }

static void Offer(const Net::AttractionFailureOptionsRequest&, Net::AttractionFailureOptionsResponse& response) {
    constexpr int FREE = 1, FOR_GOLD = 2;
    // Price and boosts come from the same two functions that Proceed() uses, so what is offered is
    // also what is charged and given.
    response.Type = PriceOfContinue() > 0 ? FOR_GOLD : FREE;
    response.Count = std::to_string(PriceOfContinue());
    response.CurrentGold = std::to_string(ThePlayer().User->Gold);
    response.WillGetItems = Boosts();
}

static void Proceed(const Net::AttractionProceedRequest&, Net::AttractionProceedResponse& response) {
    response.User = ThePlayer().User;
    // The price and the boosts both read Continues, so it is raised only at the end; raised
    // earlier, the free continue would cost 30. Example: with 50 gold the first continue leaves
    // 50, the second leaves 20 and the third is refused.
    if (response.User->Gold < PriceOfContinue()) throw StandIn::Refusal{.message = "钻石不足"};
    response.User->Gold -= PriceOfContinue();
    response.GotItems = Boosts();
    ++Current().Continues;
}

// ---- The score attack

static Net::InGameData& ScoreAttackStage() {
    return StandIn::I().Kept<Net::InGameData>(fmt::format("stage_{}", SCORE_ATTACK));
}

static void PrepareScoreAttack(const Net::ScoreAttackPrepareRequest& request,
                               Net::ScoreAttackPrepareResponse& response) {
    // The deck comes from the game here, so its size is checked against the plan before anything
    // is dealt. It has to match exactly.
    if (int(request.CharaIds.size()) != PlanOf(SCORE_ATTACK).DeckSize)
        throw StandIn::Refusal{.message = "队伍的人数不对"};
    response.Puzzle = Deal(SCORE_ATTACK);
    // A reference into the kept stage: the high score and title are brought up to date there
    // before Cast() takes the stage.
    Net::InGameScoreAttack& best = *ScoreAttackStage().ScoreAttack;
    best.HighScore = StandInMap::Castle().HighScore;
    best.Title = StandInMap::TitleNameFor(best.HighScore);
    response.InGameData = Cast(ScoreAttackStage(), request.CharaIds);
}

static void FinishScoreAttack(const Net::ScoreAttackFinishRequest& request, Net::ScoreAttackFinishResponse& response) {
    Net::ScoreAttack& best = StandInMap::Castle();
    const auto outcome = std::make_shared<Net::ScoreAttackResult>();
    outcome->Score = request.Score;
    // Stores the better score and hands back the old one in a single step. With a best of 5,000, a
    // score of 7,200 gives a previous 5,000 and a new best of 7,200; a score of 3,000 leaves 5,000
    // in both.
    outcome->PrevHighScore = std::exchange(best.HighScore, std::max(best.HighScore, request.Score));
    outcome->PrevTitle = StandInMap::TitleNameFor(outcome->PrevHighScore);
    outcome->Title = StandInMap::TitleNameFor(best.HighScore);
    // Passed as a win whatever the score, so each finished score attack turns the treasure shelf.
    response.AttractionResult = Reward(request.Score, true);
    response.AttractionResult->ScoreAttackResult = outcome;
    // Called once the scores and titles in the outcome are complete.
    StandInCastle::Honour(*outcome);
    response.UserCharaExp = Train(request.PlayLog);
    response.User = ThePlayer().User;
    response.UserCharas = ThePlayer().UserCharas;
    response.TutorialTreasure = Net::TutorialTreasureStatus(ThePlayer().TutorialTreasure);
}

static const StandIn::Scripts SCRIPTS([](StandIn& standIn) {
    // Generic lambdas, so that one handler fits the request and response types of both modes.
    const auto start = [](auto&, auto& response) { response.Token = Start(); };
    // Giving up only reports the player as he is: no ticket comes back and nothing is paid.
    const auto retire = [](auto&, auto& response) { response.User = ThePlayer().User; };
    standIn.On<Net::AttractionPrepareApi>(&Prepare);
    standIn.On<Net::AttractionStartApi>(start);
    standIn.On<Net::AttractionFailureOptionsApi>(&Offer);
    standIn.On<Net::AttractionProceedApi>(&Proceed);
    standIn.On<Net::AttractionFinishApi>(&Finish);
    standIn.On<Net::AttractionRetireApi>(retire);

    standIn.On<Net::ScoreAttackLotDeckCharasApi>(
        [](auto& request, auto& response) { response.DeckCharaIds = DeckFor(request.MyCharaId, SCORE_ATTACK); });
    standIn.On<Net::ScoreAttackPrepareApi>(&PrepareScoreAttack);
    standIn.On<Net::ScoreAttackStartApi>(start);
    standIn.On<Net::ScoreAttackFinishApi>(&FinishScoreAttack);
    standIn.On<Net::ScoreAttackRetireApi>(retire);
});

}
