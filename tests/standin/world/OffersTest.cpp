#include "data/DataWorld.h"
#include "model/account/TimeTopApi.h"
#include "model/banner/MiniBanner.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/friendmessage/FriendMessage.h"
#include "model/map/AttractionTop.h"
#include "model/player/User.h"
#include "model/ranking/MainRankingConfig.h"
#include "model/shop/BillingPack.h"
#include "model/shop/GoldPurchasePack.h"
#include "model/shop/YbPayments.h"
#include "model/social/TicketRequest.h"
#include "model/town/StreetTop.h"
#include "standin/AskStandIn.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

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

TEST_F(DataWorld, WhatWasUsedUpByAClockThatWasAheadComesAgainInTime) {
    const auto weekly = [] { return AskStandIn(Net::YbPaymentsListApi()).BillingPacks.Share(1); };
    AskStandIn(Net::TimeTopApi());
    now += TimeSpan::FromDays(100);
    AskStandIn(Net::TicketRequestSendApi());
    ThePlayer().User->TicketRecoveryStartedAt = now;
    StandIn::I().Kept<Net::YbPaymentsListResponse>("goldshop").BillingPacks[1].Enabled = false;
    now += TimeSpan::FromDays(-100);
    EXPECT_LE(weekly()->EndAt.ToUtc(), now.AddDays(7));
    EXPECT_LE(ThePlayer().User->TicketRecoveryStartedAt.ToUtc(), now);
    EXPECT_LE(AskStandIn(Net::StreetTopApi()).FriendMessageMiniBanner->FriendMessage->EndAt.ToUtc(), now.AddDays(9));
    now += TimeSpan::FromHours(3);
    EXPECT_GT(AskStandIn(Net::TicketRequestSendApi()).SentFriendCount, 0);
    now += TimeSpan::FromDays(7);
    EXPECT_TRUE(weekly()->Enabled);
}

}
