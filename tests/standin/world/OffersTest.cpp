/*
 * Moves the clock forwards and backwards and checks that offers, rankings, waiting times and the
 * handbook stay usable. Some tests let weeks pass and expect running offers. Others act while the
 * clock is far ahead, set it back and expect that nothing stays blocked until that distant time.
 * State kept by StandIn is mostly changed through requests, sometimes directly, and read again
 * through fresh answers.
 */
#include <filesystem>
#include "TestFolder.h"
#include "data/DataWorld.h"
#include "engine/device/Files.h"
#include "model/account/TimeTopApi.h"
#include "model/account/UserTop.h"
#include "model/banner/MiniBanner.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/edition/YbHandbook.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/event/jigsaw/JigsawAssistApi.h"
#include "model/friendmessage/FriendMessage.h"
#include "model/map/AttractionTop.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/ranking/MainRankingConfig.h"
#include "model/shop/BillingPack.h"
#include "model/shop/GoldPurchasePack.h"
#include "model/shop/YbPayments.h"
#include "model/social/FriendCharaTraining.h"
#include "model/social/TicketRequest.h"
#include "model/town/CollectionRoom.h"
#include "model/town/StreetTop.h"
#include "standin/AskStandIn.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

// Packs the request and unpacks the answer without looking at its success, so a refusal would show
// only as missing content. Callers therefore check the sizes first or expect fixed counts.
template<class Api>
typename Api::Response AnswerTo(const Api& api) {
    typename Api::Response answer;
    answer.Unpack(StandIn::I().Answer({.url = api.Path, .body = api.Param.Pack()}).body);
    return answer;
}

TEST_F(DataWorld, AfterManyWeeksThereIsAsMuchToBuyAndToWinAsAtFirst) {
    ThePlayer().MaxStageId = 11003;
    Net::AttractionTopApi map;
    map.Param.GuideId = 1;
    Net::MainRankingConfigApi ranking;
    ranking.Param.Op = "list";
    // The first round is the beginning, the second comes 60 days later. The same number of packs
    // and boxes must be there, each with its end still ahead.
    for (const int days : {0, 60}) {
        now += TimeSpan::FromDays(days);
        const auto packs = AnswerTo(map).YbTimePacks;
        const auto boxes = AnswerTo(Net::GoldPurchasePackListApi()).GoldPurchasePacks;
        ASSERT_TRUE(packs.size() == 3 && boxes.size() == 2);
        for (const Net::YbTimePack& pack : packs) EXPECT_GT(pack.EntAt.ToUtc(), now);
        for (const Net::GoldPurchasePack& box : boxes) EXPECT_GT(box.EndAt.ToUtc(), now);
        EXPECT_GT(AnswerTo(ranking).RankingConfig[0].EndedAt.ToUtc(), now);
    }
}

TEST_F(DataWorld, WhoComesBackTwoDaysLaterIsOfferedNoPackThatHasEnded) {
    ThePlayer().MaxStageId = 11003;
    Net::AttractionTopApi map;
    map.Param.GuideId = 1;
    EXPECT_EQ(AnswerTo(map).YbTimePacks.size(), 3u);
    // Two of the three packs end within 12 hours, and the last one within 48. None may be listed
    // beyond its end.
    now += TimeSpan::FromHours(12);
    EXPECT_EQ(AnswerTo(map).YbTimePacks.size(), 1u);
    now += TimeSpan::FromHours(36);
    EXPECT_TRUE(AnswerTo(map).YbTimePacks.empty());
}

TEST_F(DataWorld, StarsOfThisWeekDontCountForLastWeeksPlace) {
    Net::MainRankingRewardApi lastWeek;
    // Refers to lastWeek, so it asks for whichever ranking was set there last.
    const auto place = [&] { return AskStandIn(lastWeek).MyRanking->Number; };
    AskStandIn(Net::TimeTopApi());
    now += TimeSpan::FromDays(7);
    Net::MainRankingConfigApi ended;
    ended.Param.Op = "reward";
    lastWeek.Param.EventId = AskStandIn(ended).RankingConfig[0].EventId;
    const int before = place();
    // These stars are won in the week that is running, so the place in the ended one has to stay.
    // A week later their own week has ended, and they must give a better place, which is a smaller
    // number.
    ThePlayer().User->ClearStarAmount += 40;
    EXPECT_EQ(place(), before);
    now += TimeSpan::FromDays(7);
    lastWeek.Param.EventId = AskStandIn(ended).RankingConfig[0].EventId;
    EXPECT_LT(place(), before);
}

TEST_F(DataWorld, WhatWasUsedUpByAClockThatWasAheadComesAgainInTime) {
    const auto weekly = [] { return AskStandIn(Net::YbPaymentsListApi()).BillingPacks.Share(1); };
    AskStandIn(Net::TimeTopApi());
    // All that follows happens 100 days ahead: a ticket request is sent, the tickets begin to come
    // back and the weekly pack is used up.
    now += TimeSpan::FromDays(100);
    AskStandIn(Net::TicketRequestSendApi());
    ThePlayer().User->TicketRecoveryStartedAt = now;
    StandIn::I().Kept<Net::YbPaymentsListResponse>("goldshop").BillingPacks[1].Enabled = false;
    now += TimeSpan::FromDays(-100);
    // This is the first request after the clock is set back, and the start of the ticket recovery
    // is read only after it. No time may lie further ahead than it could if it had begun now.
    EXPECT_LE(weekly()->EndAt.ToUtc(), now.AddDays(7));
    EXPECT_LE(ThePlayer().User->TicketRecoveryStartedAt.ToUtc(), now);
    EXPECT_LE(AskStandIn(Net::StreetTopApi()).FriendMessageMiniBanner->FriendMessage->EndAt.ToUtc(), now.AddDays(9));
    now += TimeSpan::FromHours(3);
    EXPECT_GT(AskStandIn(Net::TicketRequestSendApi()).SentFriendCount, 0);
    // A week later the pack that was used up has to be on sale again, although its purchase was
    // dated 100 days ahead.
    now += TimeSpan::FromDays(7);
    EXPECT_TRUE(weekly()->Enabled);
}

TEST_F(DataWorld, TheHandbookSaysWhatItsFileSaysNowAlsoToWhoHasBegun) {
    const auto first = [] { return AskStandIn(Net::YbHandbookListApi()).Themes.Share(0); };
    AskStandIn(Net::YbHandbookReceiveAllApi());
    const auto before = first();
    const TestFolder folder;
    // Works on a copy, so that the changed name never reaches the data that the other tests read.
    std::filesystem::copy(StandIn::I().folder, folder.path + "/later", std::filesystem::copy_options::recursive);
    StandIn::I().folder = folder.path + "/later";
    const std::string file = StandIn::I().folder + "/records/handbook.json";
    std::string text = Files::ReadText(file).value();
    // Replaces the first place where the old name stands in the file, so that name must be found
    // there as it is.
    Files::Write(file, text.replace(text.find(*before->Name), before->Name->size(), "new"));
    // After this request the new name has to show, while the progress comes from what was kept for
    // the player.
    AskStandIn(Net::UserTopApi());
    EXPECT_EQ(first()->Name, "new");
    EXPECT_EQ(first()->Collection->TargetNum, before->Collection->TargetNum) << "he is as far as he was";
}

// Does five things that make the player wait, all with the clock 400 days ahead. Eight hours after
// it is set back each of them must be over, as if it had begun at the right time.
TEST_F(DataWorld, WhatBeganWhileTheClockWasAheadTakesNoLongerThanAnythingElse) {
    constexpr int JIGSAW = 80001, FRIEND = 30001;
    Net::CharaQuestOrderToFriendApi visit;
    visit.Param.FriendUserId = FRIEND;
    visit.Param.UserCharaId = ThePlayer().Owned(1001)->Id;
    Net::CharaQuestFinishOrderApi serve;
    serve.Param.UserCharaId = ThePlayer().Owned(1002)->Id;
    serve.Param.BuildingId = serve.Param.BuyCount = 1;
    Net::FriendCharaTrainingSetCharaApi lend;
    lend.Param.CharaId = 1003;
    Net::EventJigsawSendAssistToFriendApi help;
    help.Param.EventId = JIGSAW;
    help.Param.ToUserId = FRIEND;
    Net::EventJigsawAssistInfoApi helped;
    helped.Param.EventId = JIGSAW;
    const auto wishes = [] { return AskStandIn(Net::CollectionRoomTopApi()).DecoRewards.size(); };
    // Counted before the reward is taken, as the number to which the wishes have to return.
    const std::size_t wishesAtFirst = wishes();
    ThePlayer().User->Coin = 10'000;

    now += TimeSpan::FromDays(400);
    AskStandIn(visit);
    AskStandIn(serve);
    AskStandIn(lend);
    AskStandIn(help);
    AskStandIn(Net::CollectionRoomReceiveDecoRewardApi());
    now += TimeSpan::FromDays(-400);
    // Asks for the jigsaw as soon as the clock is right again. The same request eight hours later
    // must allow all three assists.
    AskStandIn(helped);
    now += TimeSpan::FromHours(8);
    const auto street = AskStandIn(Net::StreetTopApi());
    EXPECT_EQ(std::ranges::count(street.IntervalFriends, FRIEND, &Net::CharaQuestIntervalFriend::FriendUserId), 0);
    // Read from the kept pomm after the street was asked for, not from an answer of its own.
    EXPECT_EQ(ThePlayer().Owned(1002)->CharaQuest->IntervalSec, 0);
    EXPECT_EQ(AskStandIn(Net::FriendCharaTrainingReturnCharaApi()).UserChara->CharaId, 1003);
    EXPECT_EQ(AskStandIn(helped).CanSendAssistCount, 3);
    EXPECT_EQ(wishes(), wishesAtFirst);
}

}
