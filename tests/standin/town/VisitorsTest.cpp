/*
 * Checks the visits between the player's pomms and those of his friends: who stands on the street,
 * which outings are reported and what serving a guest costs and brings. Most tests change the
 * state in Player, Roster or Outings directly and then ask for the street, whose answer shows the
 * effect. Guests are served by a second request that names the friend found in that answer.
 */
#include "data/DataWorld.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/chara/CharaTop.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/town/BuildingLevel.h"
#include "model/town/RequestCharaQuest.h"
#include "model/town/ResponseCharaQuest.h"
#include "model/town/StreetTop.h"
#include "standin/AskStandIn.h"
#include "standin/chara/Outings.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

using namespace Orbwell;

namespace {

using VisitorsTest = DataWorld;

TEST_F(VisitorsTest, OnlyFriendsHavePommsOnTheStreet) {
    const auto visitors = [] {
        std::vector<int> friends;
        for (const auto& guest : AskStandIn(Net::StreetTopApi()).ResponseCharaQuests)
            friends.push_back(guest.FriendUserId);
        return friends;
    };
    const auto before = visitors();
    ASSERT_EQ(before.size(), 1u);
    // Once he is no friend any more his guest has to go, and another friend's takes the place, so
    // there is still one.
    Roster::I().Find(before[0])->Forget();
    // This is the list of guests, and it hides the fixture's clock of the same name.
    const auto now = visitors();
    EXPECT_EQ(now.size(), 1u);
    EXPECT_NE(now, before);
}

TEST_F(VisitorsTest, NobodyComesHomeFromAVisitThatHeNeverMade) {
    constexpr int ON_HIS_WAY = 1004, DRAWN_LATER = 9;
    const auto isTold = [](int charaId) {
        const auto outings = AskStandIn(Net::StreetTopApi()).RequestCharaQuests;
        return std::ranges::count(outings, charaId, &Net::RequestCharaQuest::CharaId) > 0;
    };
    LogIn();
    // Choosing him as partner and then another one must not make it look as if he had been out in
    // between.
    ThePlayer().User->CharaId = ON_HIS_WAY;
    EXPECT_FALSE(isTold(ON_HIS_WAY));
    ThePlayer().User->CharaId = 1001;
    EXPECT_FALSE(isTold(ON_HIS_WAY));
    // A pomm that joins after the login has made no visit either.
    ThePlayer().GivePomm(DRAWN_LATER, 1);
    EXPECT_FALSE(isTold(DRAWN_LATER));
}

TEST_F(VisitorsTest, WhereAPommStillIsNoOtherOneCanGo) {
    const Net::RequestCharaQuest& outing = Outings::I().Away[0];
    // The player now owns the very pomm that is away, so this outing counts for him. The street
    // must then name its friend as the one who can't be visited yet.
    ThePlayer().GivePomm(outing.CharaId, 1);
    const auto resting = AskStandIn(Net::StreetTopApi()).IntervalFriends;
    ASSERT_EQ(resting.size(), 1u);
    EXPECT_EQ(resting[0].FriendUserId, outing.FriendUserId);
}

// The rest comes back as coins.
TEST_F(VisitorsTest, ThePartnerLearnsWithNoMoreGoodsThanHeNeeds) {
    const int friendId = AskStandIn(Net::StreetTopApi()).ResponseCharaQuests[0].FriendUserId;
    Roster::I().Find(friendId)->Who->FriendPoint = 500;
    Net::UserChara& partner = ThePlayer().UserCharas[0];
    // Leaves 1000 to learn, far less than 100 goods are meant to bring.
    Player::GiveExperience(partner, Player::ExperienceToLearn(partner) - 1000);
    const int missing = Player::ExperienceToLearn(partner);
    ThePlayer().User->Coin = 1'000'000;
    Net::CharaQuestFinishFriendOrderApi api;
    api.Param = {.UserCharaId = partner.Id, .BuyCount = 100, .FriendUserId = friendId};
    int expOfOne = 0;
    // Takes the last shop that has a place on the street, and notes what one of its goods teaches
    // without any bonus.
    for (const auto& shop : ThePlayer().UserBuildings)
        if (shop.Location > 0) api.Param.BuildingId = shop.BuildingId, expOfOne = shop.Now->AddExp;
    const auto learned = AskStandIn(api).AddExp;
    int exp = learned->AddExp + learned->AddCategoryBonusExp;
    for (const Net::AddBonusExp& bonus : learned->AddBonusExpList) exp += bonus.Exp;
    EXPECT_GE(exp, missing);
    // AddExp / expOfOne is the number of goods used, so exp divided by it is what one brought with
    // its bonuses. Without that one it must be too little. If one teaches 100, or 120 with
    // bonuses, and 1000 are missing, 9 are used: 1080 is enough, 960 would not be.
    EXPECT_LT(exp - exp / (learned->AddExp / expOfOne), missing);
}

// A newcomer may have spent all his coins on tickets.
TEST_F(VisitorsTest, TheFirstGuestOfANewcomerCostsNothing) {
    const auto serve = [] {
        Net::CharaQuestFinishFriendOrderApi api;
        api.Param = {.UserCharaId = ThePlayer().UserCharas[0].Id, .BuyCount = 1};
        for (const auto& shop : ThePlayer().UserBuildings)
            if (shop.Location > 0) api.Param.BuildingId = shop.BuildingId;
        api.Param.FriendUserId = AskStandIn(Net::StreetTopApi()).ResponseCharaQuests[0].FriendUserId;
        return AskStandIn(api).AddParadePoint;
    };
    // Resets the kept progress of the street lessons, which makes the player a newcomer again.
    // With no coins at all he must still be able to serve and earn parade points.
    StandIn::I().Kept<Net::TutorialCharaQuest>("streetlessons") = {};
    ThePlayer().User->Coin = 0;
    EXPECT_GT(serve(), 0);
    EXPECT_EQ(ThePlayer().User->Coin, 0);
}

}
