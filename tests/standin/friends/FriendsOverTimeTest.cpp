#include <set>
#include "data/DataWorld.h"
#include "model/chara/Campaign.h"
#include "model/chara/CharaPresentCampaign.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/event/party/PartyEventFriend.h"
#include "model/inbox/MessageSummary.h"
#include "model/map/AttractionTop.h"
#include "model/player/Badge.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/social/Friend.h"
#include "model/social/FriendList.h"
#include "model/social/FriendRequest.h"
#include "model/social/TicketRequest.h"
#include "model/town/ResponseCharaQuest.h"
#include "model/town/StreetTop.h"
#include "standin/AskStandIn.h"
#include "standin/events/Calendar.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Roster.h"

using namespace Orbwell;

namespace {

using FriendsOverTimeTest = DataWorld;

TEST_F(FriendsOverTimeTest, TicketsAndWishesRunOutAndSomebodyWishesForOneAgain) {
    // Each call moves the clock on from where the last one left it, and the badge must count as
    // many requests as the list holds. The list goes from 5 to 2 after 12 hours, is empty 60 days
    // later, and has one new wish an hour after that.
    const auto open = [this](TimeSpan later) {
        now += later;
        const auto requests = AskStandIn(Net::TicketRequestListApi()).Requests;
        Net::Badge badge;
        StandIn::I().Count(badge);
        EXPECT_EQ(badge.TotalTicketRequestCount, int(requests.size()));
        return requests.size();
    };
    EXPECT_EQ(open({}), 5u);
    EXPECT_EQ(open(TimeSpan::FromHours(12)), 2u);
    EXPECT_EQ(open(TimeSpan::FromDays(60)), 0u);
    EXPECT_EQ(open(TimeSpan::FromHours(1)), 1u);
}

// Whoever they are by then, also where others have just left the player.
TEST_F(FriendsOverTimeTest, OnlyPresentFriendsVisitAskAndInvite) {
    constexpr int BINGO = 50001, RING = 10012;
    const auto top = [](int eventId) {
        Net::EventTopApi api;
        api.Param.EventId = eventId;
        return AskStandIn(api);
    };
    const auto play = [](int eventId) {
        Net::EventFinishApi api;
        api.Param.EventId = eventId;
        AskStandIn(api);
    };
    ASSERT_TRUE(GoToEvent("50001") && GoToEvent("10012") && GoToEvent("70001"));
    // Empty sets follow filled ones, so a guest or request left over from earlier friends would be
    // noticed.
    for (const std::set<int>& friends :
         {std::set{30001, 30002, 30003, 30005}, {30019}, {}, {30013, 30014, 30017}, {}, {30002}}) {
        // Goes through the whole roster before anything is asked, so those outside the set are no
        // longer friends from here on.
        for (OtherPlayer& player : Roster::I().Players)
            if (friends.contains(player.Who->UserId)) player.Befriend();
            else player.Forget();
        play(BINGO);
        for (int i = 0; i < 2; ++i) play(RING);

        // A place gets its key only when somebody is entered for it. Four keys therefore mean that
        // town, bingo, ring and party each had someone, and none that nobody came anywhere.
        std::map<std::string, std::vector<int>> busy;
        for (const auto& guest : AskStandIn(Net::StreetTopApi()).ResponseCharaQuests)
            busy["town"].push_back(guest.FriendUserId);
        const auto bingo = top(BINGO).BingoEvent;
        for (const auto& request : bingo->ReceivedMissions) busy["bingo"].push_back(request.Friend->UserId);
        const auto ring = top(RING).AdventureEvent;
        for (const auto& guest : ring->EventCommunicateInfo->EventCommunicates) busy["ring"].push_back(guest.UserId);
        for (const auto& host : AskStandIn(Net::EventPartyEventFriendWantedApi()).PartyEventFriends)
            busy["party"].push_back(host.Friend->UserId);
        EXPECT_EQ(busy.size(), friends.empty() ? 0u : 4u);
        for (const auto& [where, who] : busy)
            for (const int id : who) EXPECT_TRUE(friends.contains(id)) << where << " " << id;

        // The list is asked for twice, six minutes apart, and only the second answer is checked:
        // it must be empty exactly when there are no friends.
        now += TimeSpan::FromMinutes(6);
        AskStandIn(Net::TicketRequestListApi());
        now += TimeSpan::FromMinutes(6);
        EXPECT_EQ(AskStandIn(Net::TicketRequestListApi()).Requests.empty(), friends.empty());
    }
}

TEST_F(FriendsOverTimeTest, TheTicketsOfWhoLeavesComeAllTheSame) {
    Net::FriendDeleteApi part;
    part.Param.ToUserId = 30005;
    AskStandIn(part);
    // The newest present is expected at the end of the list. It is checked before the next
    // requests, which could change what is waiting.
    const Net::UserPresent& latest = Presents::I().Waiting[Presents::I().Waiting.size() - 1];
    EXPECT_EQ(latest.Type, Net::ItemType::Ticket);
    EXPECT_EQ(latest.Amount, 2);
    Net::AttractionTopApi map;
    map.Param.GuideId = 1;
    AskStandIn(map);
    for (const auto& letter : AskStandIn(Net::MessageListApi()).MessageSummaries)
        EXPECT_EQ(letter.Title.find("没领取"), std::string::npos) << "he has missed nothing";
}

TEST_F(FriendsOverTimeTest, TheLastTicketOfACampaignComesOnlyWithAnInvitation) {
    Net::CampaignTopApi campaign;
    Net::CampaignActionApi choose;
    campaign.Param.CampaignId = choose.Param.CampaignId = 10001;
    choose.Param.ActionParams = std::make_shared<Net::CampaignActionParams>();
    choose.Param.ActionParams->CharaId = 1001;
    // Asks anew on each call, so the loop below sees what every choice has left.
    const auto tickets = [&] { return AskStandIn(campaign).CharaPresentCampaign->PresentCnt; };
    while (tickets() > 0) AskStandIn(choose);
    // The loop already ends at zero or less, so this rules out a count below zero.
    EXPECT_EQ(tickets(), 0);
    Net::FriendRequestSendApi invite;
    invite.Param.ToUserId = AskStandIn(Net::FriendRecommendApi()).Friends[0].UserId;
    AskStandIn(invite);
    EXPECT_EQ(tickets(), 1);
}

TEST_F(FriendsOverTimeTest, FriendsBeginTheCastlesWeekWithNothingAndComeBackToGetFurther) {
    AskStandIn(Net::TicketRequestListApi());
    // The date has no time of day, so this is midnight where the player is, turned into UTC like
    // now.
    now = DateTime::Now().Date().AddDays(4).ToUtc();  // a new week's first moment, where the player is
    std::string best;
    for (int day = 0; day < 4; ++day, now += TimeSpan::FromDays(1)) {
        const auto ranking = AskStandIn(Net::ScoreAttackFriendRankingApi()).RankingUsers;
        // An empty ranking counts as 0, as on the first day. The best scores then are 106,700,
        // 160,050 and 213,400, which is two, three and four times 53,350.
        best += fmt::format("{}, ", ranking.empty() ? 0 : ranking[0].Score);
        for (const Net::Friend& who : Roster::I().Friends()) {
            // No friend may have logged in later than now, nor three days ago or longer, on any of
            // the four days.
            EXPECT_LE(who.LastLoginAt.ToUtc(), now);
            EXPECT_LT((now - who.LastLoginAt.ToUtc()).TotalDays(), 3);
        }
    }
    EXPECT_EQ(best, "0, 106700, 160050, 213400, ");
}

}
