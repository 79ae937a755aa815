#include "data/DataWorld.h"
#include "model/chara/Chara.h"
#include "model/event/EventPlay.h"
#include "model/map/AttractionDirection.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/ContinueItem.h"
#include "standin/AskStandIn.h"
#include "standin/ingame/Deck.h"
#include "standin/ingame/Play.h"
#include "standin/map/Map.h"
#include "standin/scoreattack/TrainingTime.h"
#include "standin/shop/Orders.h"
#include "standin/training/Training.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using Net::ItemType;

using PlayTest = DataWorld;

constexpr int STAGE = 11002;

// The first start fails for want of a ticket and must leave the support item alone, for a refused
// start that still took it would cost the player an item for nothing. The second, with one ticket,
// takes both.
TEST_F(PlayTest, TheStartTakesTicketAndSupportItemsOrNothing) {
    constexpr int MORE_SHOTS = 11;
    const int before = ThePlayer().AmountOf(ItemType::SupportItem, MORE_SHOTS);
    Net::AttractionPrepareApi prepare;
    prepare.Param.StageId = STAGE;
    prepare.Param.CharaId = ThePlayer().User->CharaId;
    prepare.Param.UseSupportItemIds = {MORE_SHOTS};
    AskStandIn(prepare);
    // Set after the preparation, so that it is the start which is refused.
    ThePlayer().User->TicketRemaining = 0;
    const Net::AttractionStartApi start;
    EXPECT_FALSE(StandIn::I().Answer({.method = "POST", .url = start.Path, .body = start.Param.Pack()}).IsSuccess());
    EXPECT_EQ(ThePlayer().AmountOf(ItemType::SupportItem, MORE_SHOTS), before);

    ThePlayer().User->TicketRemaining = 1;
    AskStandIn(start);
    EXPECT_EQ(ThePlayer().AmountOf(ItemType::SupportItem, MORE_SHOTS), before - 1);
    EXPECT_EQ(ThePlayer().User->TicketRemaining, 0);
}

// Each preparation is a play of its own. In its pause the player may begin it anew, also after his last ticket.
TEST_F(PlayTest, WhoBeginsAnewPaysNothingAndKeepsWhatHeWasPromised) {
    StandInMap::Castle().CanPlay = true;
    StandInCastle::GiveTrainingTime();
    Net::AttractionPrepareApi stage;
    Net::EventPrepareApi event;
    Net::EventStartApi eventStart;
    Net::ScoreAttackPrepareApi castle, training;
    Net::ScoreAttackStartApi trainingStart;
    stage.Param.StageId = STAGE;
    stage.Param.CharaId = ThePlayer().User->CharaId;
    event.Param.EventId = eventStart.Param.EventId = 10001;
    castle.Param.CharaIds = StandInPlay::DeckFor(1001, 900);
    castle.Param.LimitedTermItemId = 1;
    training.Param.CampaignId = 1;
    training.Param.FriendUserId = trainingStart.Param.FriendUserId = 30005;
    training.Param.FriendCharaId = 1002;

    // Prepares each of two plays once and starts it three times. The first start takes a ticket
    // and the other two are free, so 2 tickets become 1 and then 0. In the second play those free
    // starts happen with no ticket left.
    const auto playTwice = [](const auto& prepare, const auto& start) {
        constexpr int PLAYS = 2;
        ThePlayer().User->TicketRemaining = PLAYS;
        std::string left;
        for (int play = 0; play < PLAYS; ++play) {
            AskStandIn(prepare);
            for (int time = 0; time < 3; ++time) AskStandIn(start);
            left += fmt::format("{} tickets, ", ThePlayer().User->TicketRemaining);
        }
        return left;
    };
    EXPECT_EQ(playTwice(stage, Net::AttractionStartApi()), "1 tickets, 0 tickets, ");
    EXPECT_EQ(playTwice(event, eventStart), "1 tickets, 0 tickets, ");
    EXPECT_EQ(playTwice(training, trainingStart), "1 tickets, 0 tickets, ");
    // Two of the training's plays are used up, though it was started six times.
    EXPECT_EQ(Training::I().PlaysLeft, 1);
    EXPECT_TRUE(Training::I().Partner());

    ThePlayer().User->TicketRemaining = 1;
    // An item for a limited time, used in this play, must still double the coins when the game is
    // begun anew.
    AskStandIn(castle);
    for (int time = 0; time < 2; ++time) {
        AskStandIn(Net::ScoreAttackStartApi());
        EXPECT_EQ(StandInPlay::ThePlay().CoinBonusPercent, 100);
    }
    // Preparing a castle game has replaced the training, so its partner is gone.
    EXPECT_FALSE(Training::I().Partner());
}

// Tries every chara of the catalogue as leader on both puzzles. Even when the leader is of another
// series, at least three of the deck must belong to the one that counts.
TEST_F(PlayTest, WhereOneSeriesCountsMostOfTheFieldBelongsToItWhoeverLeads) {
    constexpr int SERIES = 1;
    const auto charas = Catalogue::Charas();
    for (const int puzzle : {110, 128})
        for (const Net::Chara& leader : charas) {
            const auto deck = StandInPlay::DeckFor(leader.Id, puzzle);
            // Counted from the catalogue, because the series is known there; an id that stood
            // twice in the deck would count once.
            const auto counting = std::ranges::count_if(charas, [&](const Net::Chara& chara) {
                return chara.AppearanceId == SERIES && std::ranges::count(deck, chara.Id) > 0;
            });
            EXPECT_GE(counting, 3) << puzzle << " with " << leader.Name;
        }
}

// Bonuses are added up and not multiplied: 50 + 20 gives 70, whereas 1.5 times 1.2 would give 80.
// The skill points can be compared exactly, since 7.5 and 2.5 have an exact form as floats.
TEST_F(PlayTest, WhatAnItemBringsIsAddedToWhatTheLeaderDoes) {
    constexpr int COINS_FOR_EXPECTED = 11003, EXPECTED = 1002, FASTER_SKILL = 32, MORE_COINS = 41;
    Net::AttractionPrepareApi prepare;
    prepare.Param.StageId = COINS_FOR_EXPECTED;
    prepare.Param.CharaId = EXPECTED;
    for (const int id : {FASTER_SKILL, MORE_COINS}) {
        ThePlayer().Give({.Type = ItemType::SupportItem, .Amount = 1, .Attribute = std::to_string(id)});
        prepare.Param.UseSupportItemIds.Add(id);
    }
    const Net::InGameCharaInfo leader = AskStandIn(prepare).InGameData->CharaInfos[0];
    EXPECT_EQ(StandInPlay::ThePlay().CoinBonusPercent, 50 + 20);
    EXPECT_EQ(std::pair(leader.RequiredSkillPoint, leader.RequiredVariableSkillPoint), std::pair(7.5f, 2.5f));
}

// The score sent is the total of the relay so far, and the coins are for the difference. Of
// 100,000, 150,000 and 200,000 the member has added 100,000, 50,000 and 50,000, which at 500
// points a coin makes 200, 100 and 100.
TEST_F(PlayTest, AMemberOfARelayIsPaidForWhatHeHasAdded) {
    Net::EventPrepareApi prepare;
    Net::EventFinishApi turn;
    prepare.Param.EventId = turn.Param.EventId = 20002;
    prepare.Param.StageId = turn.Param.StageId = 200211001;
    std::string coins;
    for (const int score : {100'000, 150'000, 200'000}) {
        AskStandIn(prepare);
        turn.Param.Score = score;
        coins += fmt::format("{} ", AskStandIn(turn).AttractionResult->Coin);
    }
    EXPECT_EQ(coins, "200 100 100 ");
}

TEST_F(PlayTest, OnlyAWonStageBringsItsReward) {
    Net::AttractionFinishApi finish;
    finish.Param.StageId = STAGE;
    const int gold = ThePlayer().User->Gold;
    // No mission value has been set yet, so these are losses, and gold must stay as it was.
    for (int loss = 0; loss < 2; ++loss) EXPECT_FALSE(AskStandIn(finish).GotStageReward);
    EXPECT_EQ(ThePlayer().User->Gold, gold);
    finish.Param.MissionValue = 1'000'000;
    EXPECT_TRUE(AskStandIn(finish).GotStageReward);
    // A second win of the same stage brings no reward again.
    EXPECT_FALSE(AskStandIn(finish).GotStageReward);
}

// The answer may have been lost.
TEST_F(PlayTest, WhoeverHasPaidToGoOnMayAskForItAgain) {
    ThePlayer().User->Gold = 100;
    Orders::I().All.Add({.Id = "paid", .ProductId = "continue_6", .IsPaid = true});
    Net::AttractionFailureOptionsApi offer;
    Net::AttractionProceedApi proceed;
    offer.Param.StageId = proceed.Param.StageId = STAGE;
    proceed.Param.OrderId = "paid";
    // Each round makes one offer and accepts it twice. The repetition must bring the same items
    // and cost nothing: the first round leaves 100 gold, the second takes 30 once, and the third
    // is covered by the paid order.
    for (const int gold : {100, 70, 70}) {  // for free, for diamonds and for money
        const std::size_t items = AskStandIn(offer).WillGetItems.size();
        for (int time = 0; time < 2; ++time) EXPECT_EQ(AskStandIn(proceed).GotItems.size(), items);
        EXPECT_EQ(ThePlayer().User->Gold, gold);
    }

    // A new offer is a new purchase, and the order has been spent on the one before, so asking
    // with it again is refused.
    AskStandIn(offer);  // another one
    EXPECT_FALSE(
        StandIn::I().Answer({.method = "POST", .url = proceed.Path, .body = proceed.Param.Pack()}).IsSuccess());
}

}
