#include "data/DataWorld.h"
#include "model/account/UserProfile.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/social/Friend.h"
#include "model/social/TicketRequest.h"
#include "model/stage/AttractionFinish.h"
#include "standin/AskStandIn.h"
#include "standin/profile/Profile.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

using namespace Orbwell;

namespace {

using OwnCardTest = DataWorld;

TEST_F(OwnCardTest, ThePlayersCardCountsWhatHeHasDone) {
    ThePlayer().User->ClearStarAmount = 0;
    const auto card = [] {
        const Net::UserProfile profile = OwnProfile();
        return std::tuple(profile.PlayStageCount, profile.AcceptTicketRequestCount, profile.FinishFriendOrderCount);
    };
    EXPECT_EQ(card(), std::tuple(0, 0, 0));
    Net::AttractionFinishApi finish;
    finish.Param.StageId = 11001;
    for (int plays = 0; plays < 3; ++plays) AskStandIn(finish);
    const auto friends = Roster::I().Friends();
    // The first friend who is asking for a ticket; the assertion keeps the test from using an end
    // iterator if nobody is.
    const auto asking = std::ranges::find_if(friends, [](const auto& who) { return bool(who.ReceivedTicketRequest); });
    ASSERT_NE(asking, friends.end());
    Net::TicketRequestAcceptApi send;
    send.Param.FriendUserId = asking->UserId;
    send.Param.TicketRequestId = asking->ReceivedTicketRequest->Id;
    AskStandIn(send);
    // The stages were finished without a mission value and still count as plays. Nothing was done
    // for a friend's order, so that stays 0.
    EXPECT_EQ(card(), std::tuple(3, 1, 0));
}

}
