/*
 * Plays through the ranking dialog: collecting a reward, changing the term, opening a card from a
 * name and the texts for empty lists. The fixture first makes a request with the clock a week
 * back, so that the player has a past for which a reward is waiting, and only then enters the map
 * and opens the dialog. Each test therefore starts with the dialog up.
 */
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "outgame/map/MapWorld.h"
#include "outgame/ranking/RankUIDialog.h"
#include "outgame/ranking/RankUIRewardDialog.h"
#include "outgame/ranking/UIEventRankProfileDialog.h"
#include "standin/AskStandIn.h"
#include "standin/world/Roster.h"

using namespace Orbwell;

namespace {

class RankingTest : public MapWorld {
protected:
    void SetUp() override {
        // The moment is taken once, when the lambda is made, so this clock stands still for the
        // request. It has to be replaced before the map is entered, or the whole test would run a
        // week ago.
        SetDeviceClock([then = DateTime::UtcNow().AddDays(-7)] { return then; });
        AskStandIn(Net::TimeTopApi());  // so long ago he came
        SetDeviceClock({});
        ASSERT_TRUE(EnterMap());
        OutGameUI::I()->Header()->OnClickRankUI();
        Frames(120);
        ASSERT_TRUE(IsUp<RankUIDialog>());
    }

    static int Uncollected() { return All().Data.Badge->MainRankingUnCollectRewardCount; }
};

TEST_F(RankingTest, ARewardIsCollectedOnceAndInItsTime) {
    ASSERT_EQ(Uncollected(), 1);
    Press("领取奖励");
    Press("上周星星总榜");
    Press("领取");
    // The box is answered with No, and the count still drops from 1 to 0: the reward is already
    // collected when the box appears.
    EXPECT_TRUE(Answer(TextOf(Message::MISSION_COMPLETE_BOUNS_GET), Dialog::Result::No));
    EXPECT_EQ(Uncollected(), 0);
    Press("领取");
    EXPECT_TRUE(Answer(TextOf(Message::NOT_RECEIVE)));
    // The remaining terms each turn the player down with a message of their own.
    Press("五日星星总榜");
    Press("领取");
    EXPECT_TRUE(Answer(TextOf(Message::EventRewardNotTime)));
    Press("上月总榜");
    Press("领取");
    EXPECT_TRUE(Answer(TextOf(Message::RANKUI_REWARDTIME_NOT)));
}

TEST_F(RankingTest, ARefusedTermLeavesTheOneThatIsShown) {
    const std::string name = All().User().Name;
    EXPECT_TRUE(Says(name));
    refusals["/api/main-ranking/list"] = {.message = "not now"};
    Press("上月总榜");
    EXPECT_TRUE(Answer("not now"));
    EXPECT_TRUE(Says(name));
    // The refusal is spent, so the same press now changes the term, and the text for a player
    // without a place replaces his row.
    Press("上月总榜");
    EXPECT_TRUE(Says("你还没有参加这次排名"));
}

TEST_F(RankingTest, ANameLeadsToItsCard) {
    Press("好友");
    Press("柚子茶");
    Frames(60);
    EXPECT_TRUE(IsUp<UIEventRankProfileDialog>());
    PressBack();
    EXPECT_TRUE(IsUp<RankUIDialog>());
    PressBack();
    EXPECT_FALSE(IsUp<RankUIDialog>());
}

TEST_F(RankingTest, WithoutFriendsThereIsNothingToWaitFor) {
    // With every other player forgotten the friends' list has no rows in either round, so only
    // FriendCount can decide which text is shown.
    for (OtherPlayer& other : Roster::I().Players) other.Forget();
    Press("好友");
    for (const auto& [term, friends] : {std::pair("上周星星总榜", 3), {"本周星星总榜", 0}}) {
        All().FriendCount = friends;
        Press(term);
        EXPECT_EQ(Says("还没有好友"), friends == 0);
        EXPECT_EQ(Says("排名还没有出来，再等一等吧"), friends > 0);
    }
}

}
