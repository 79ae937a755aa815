/*
 * Answers the requests of a score attack from the drawing of a deck to the finish. The preparation
 * checks the team and builds the puzzle and stage, the start pays and uses up what was noted, and
 * the finish gives experience, coins, treasure and title. A training with a friend's pomm takes
 * the same path, but draws its deck and leaves the best score alone. Between requests the state
 * lies in ThePlay, Training, the castle's record and the count of begun games.
 */
#include "model/ranking/ScoreAttack.h"
#include "model/player/User.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Posts.h"
#include "standin/ingame/Deck.h"
#include "standin/ingame/Plan.h"
#include "standin/ingame/Play.h"
#include "standin/ingame/Rewards.h"
#include "standin/map/Map.h"
#include "standin/scoreattack/Castle.h"
#include "standin/scoreattack/TrainingTime.h"
#include "standin/scoreattack/TreasureChange.h"
#include "standin/training/Training.h"
#include "standin/world/Player.h"

// A play for the best score, which can't be lost.
namespace Orbwell::StandInPlay {

constexpr int SCORE_ATTACK = 900;

static Net::InGameData& ScoreAttackStage() {
    return StandIn::I().Kept<Net::InGameData>(fmt::format("stage_{}", SCORE_ATTACK));
}

// Those that have begun: each brings another team.
struct CastleGames : Net::Model<CastleGames> {
    int Count = 0;
};
SERIALIZER(CastleGames, Count)

static CastleGames& Games() { return StandIn::I().Kept<CastleGames>("castle_games"); }
// The count rises only when a game starts, so for the same leader the deck that is shown first and
// the one in the preparation are drawn from the same numbers.
static Net::List<int> DrawDeck(int leaderId) { return DrawDeck(leaderId, SCORE_ATTACK, Games().Count); }

// In a training a friend's pomm leads, and the others are drawn.
static void PrepareScoreAttack(const Net::ScoreAttackPrepareRequest& request,
                               Net::ScoreAttackPrepareResponse& response) {
    const bool isTraining = request.CampaignId != 0;
    if (!isTraining) StandInCastle::RequireHall();
    const Net::List<int> deck = isTraining ? DrawDeck(request.FriendCharaId) : request.CharaIds;
    // Checked before PreparePlay, so that a refused team leaves the record of the last play
    // untouched.
    if (int(deck.size()) != PlanOf(SCORE_ATTACK).DeckSize) throw StandIn::Refusal{.message = "队伍的人数不对"};
    PreparePlay();
    if (isTraining) {
        Training::I().RequirePlay();
    } else {
        // Noted after PreparePlay, which would have cleared them, and not used up before the
        // start.
        ThePlay().TrainingTimeId = request.LimitedTermItemId;
        ThePlay().TreasureChangeId = request.LotteryTreasureTransformId;
    }
    response.Puzzle = MakePuzzle(SCORE_ATTACK);
    // This refers into the kept stage: score and title have to be written before WithDeck builds
    // the answer from it.
    Net::InGameScoreAttack& best = *ScoreAttackStage().ScoreAttack;
    best.HighScore = StandInMap::Castle().HighScore;
    best.Title = StandInCastle::TitleNameFor(best.HighScore);
    response.InGameData = WithDeck(ScoreAttackStage(), deck);
    if (isTraining) {
        // The answer gets an object of its own before the mark is set, or the mark could stay in
        // the kept stage and show up in later games that are no training.
        response.InGameData->ScoreAttack = std::make_shared<Net::InGameScoreAttack>(best);
        response.InGameData->ScoreAttack->IsFriendCharaTraining = true;
    }
}

// What there is once a day is used up only now, like the ticket: a game that never begins costs nothing. One that
// begins anew keeps it.
static void StartScoreAttack(const Net::ScoreAttackStartRequest& request, Net::ScoreAttackStartResponse& response) {
    // Has to be read before StartPlay, which sets the mark.
    const bool beginsAnew = ThePlay().HasStarted;
    response.Token = StartPlay();
    if (beginsAnew) return;
    ++Games().Count;
    Training::I().FriendInPlay = 0;  // of one that was given up
    if (request.FriendUserId > 0) Training::I().BeginPlay(request.FriendUserId);
    Play& play = ThePlay();
    // Both wait in the play until the finish, where GiveCoinsAndTreasure reads them.
    play.CoinBonusPercent = StandInCastle::UseTrainingTime(play.TrainingTimeId);
    play.BringsPreciousTreasure = StandInCastle::UseTreasureChange(play.TreasureChangeId);
}

static void FinishScoreAttack(const Net::ScoreAttackFinishRequest& request, Net::ScoreAttackFinishResponse& response) {
    Net::ScoreAttack& best = StandInMap::Castle();
    const auto outcome = std::make_shared<Net::ScoreAttackResult>();
    outcome->Score = request.Score;
    response.UserCharaExp =
        GiveExperience(request.PlayLog, Training::I().Partner());  // first: the training tells how far he is
    // The request isn't asked whether this was a training: a result here says so, and an empty one
    // means a usual game.
    outcome->FriendCharaTrainingResult = Training::I().EndPlay();
    outcome->IsFriendCharaTraining = bool(outcome->FriendCharaTrainingResult);
    outcome->PrevHighScore = best.HighScore;
    // After a training the best score stays, so both titles come out the same and nothing is
    // posted below.
    if (!outcome->IsFriendCharaTraining) best.HighScore = std::max(best.HighScore, request.Score);
    outcome->PrevTitle = StandInCastle::TitleNameFor(outcome->PrevHighScore);
    outcome->Title = StandInCastle::TitleNameFor(best.HighScore);
    // Every finish counts as a win, so it opens a treasure and brings one whatever the score.
    response.AttractionResult = GiveCoinsAndTreasure(request.Score, true);
    response.AttractionResult->ScoreAttackResult = outcome;
    // A first score has nothing to beat and isn't posted: from 0 to 40000 is silent, from 40000 to
    // 52000 makes a post, and 40000 again doesn't.
    if (outcome->PrevHighScore > 0 && best.HighScore > outcome->PrevHighScore)
        response.AttractionResult->KoloTimeLine =
            PostAbout(Net::KoloTimelineType::ScoreAttackResult, std::to_string(best.HighScore));
    StandInCastle::Honour(*outcome);
    // Read near the end, so that the list holds the experience given above.
    response.UserCharas = ThePlayer().UserCharas;
    response.TutorialTreasure = Net::TutorialTreasureStatus(ThePlayer().TutorialTreasure);
}

static const StandIn::Scripts SCORE_ATTACK_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::ScoreAttackLotDeckCharasApi>(
        [](auto& request, auto& response) { response.DeckCharaIds = DrawDeck(request.MyCharaId); });
    standIn.On<Net::ScoreAttackPrepareApi>(&PrepareScoreAttack);
    standIn.On<Net::ScoreAttackStartApi>(&StartScoreAttack);
    standIn.On<Net::ScoreAttackFinishApi>(&FinishScoreAttack);
    // Giving up changes nothing here: what the start took isn't given back, and the record stays
    // until the next preparation replaces it.
    standIn.On<Net::ScoreAttackRetireApi>([](auto&, auto&) {});
});

}
