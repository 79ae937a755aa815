#include "data/DataWorld.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "standin/AskStandIn.h"
#include "standin/ingame/Deck.h"
#include "standin/map/Map.h"

using namespace Orbwell;

namespace {

using ScoreAttackTest = DataWorld;

TEST_F(ScoreAttackTest, ARecordCountsAlsoAfterATrainingThatWasGivenUp) {
    Net::ScoreAttackPrepareApi training, play;
    training.Param.CampaignId = 1;
    training.Param.FriendUserId = 30005;
    training.Param.FriendCharaId = 1002;
    AskStandIn(training);
    play.Param.CharaIds = StandInPlay::DeckFor(1001, 900);
    AskStandIn(play);
    Net::ScoreAttackFinishApi finish;
    finish.Param.Score = 9'000'000;
    AskStandIn(finish);
    EXPECT_EQ(StandInMap::Castle().HighScore, finish.Param.Score);
}

}
