#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "events/EventWorld.h"
#include "events/totalpoint/edition10010/parade/Event10010RewardItemBubble.h"
#include "events/totalpoint/edition10010/top/EventTotalPointTopManager10010.h"
#include "events/totalpoint/edition10010/ui/ParadeParts.h"
#include "model/player/User.h"
#include "outgame/chara/team/TeamStateSign.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/events/Calendar.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using namespace Event10010ParadeRewardBubbleInfoListFactory;

// Growing amounts keep the whole sum: 16 + 24 + 28 + 32 = 100. With less to give than there are
// bubbles, the first ones stay empty, as 3 over 5 shows. Flat amounts drop the remainder: 10 over
// 3 gives 3 each, and 1 is not handed out.
TEST(ParadeRewardBubblesTest, AmountsAreSharedOutAmongTheBubbles) {
    EXPECT_EQ(CreateGraduallyIncreaseRewardAmounts(100, 4, 1.3f), (std::vector{16, 24, 28, 32}));
    EXPECT_EQ(CreateGraduallyIncreaseRewardAmounts(3, 5, 1.3f), (std::vector{0, 0, 1, 1, 1}));
    EXPECT_EQ(CreateFlatRewardAmounts(10, 3), (std::vector{3, 3, 3}));
    EXPECT_TRUE(CreateFlatRewardAmounts(10, 0).empty());
}

TEST(ParadeRewardBubblesTest, BubblesFlyOneAfterTheOtherAndLeaveOutWhatNobodyGets) {
    Net::EventParadeResponse parade;
    Net::Item coins;
    coins.Type = Net::ItemType::Coin;
    coins.Amount = 500;
    parade.Rewards.Add(coins);
    Net::ParadeScene floats{.SceneType = Net::ParadeSceneType::Float};
    // The float asks for 7 coin and 2 ticket bubbles, but the rewards hold coins only, so 7
    // bubbles are expected and not 9.
    floats.BubbleItems = {{.ItemType = Net::ItemType::Coin, .Count = 7},
                          {.ItemType = Net::ItemType::Ticket, .Count = 2}};
    parade.SceneInfo.Add(floats);
    const auto bubbles = CreateCheapRewardBubbleInfo(parade, 18);
    ASSERT_EQ(bubbles.size(), 7u);
    int sum = 0, least = 0;
    for (const auto& [timing, content] : bubbles) {
        // The exchange hands back the count of the bubble before and keeps this one for the next
        // round, so the amounts may never fall.
        EXPECT_GE(content->Count, std::exchange(least, content->Count));
        sum += content->Count;
    }
    EXPECT_EQ(sum, 500);
    EXPECT_TRUE(std::ranges::is_sorted(bubbles, {}, &Event10010ParadeRewardBubbleInfo::ShootTiming));
    EXPECT_TRUE(CreateCheapRewardBubbleInfo({}, 18).empty());
}

class GreatParadeTest : public EventWorld {
protected:
    using Style = EventTotalPointTopUiManager10010::TopUiStyleState;

    Ref<EventTotalPointTopManager10010> Top() { return EventTotalPointTopManager10010::I(); }
    // The manager is asked for anew at each look and may still be null, so that check has to stay
    // first.
    bool Shows(Style style) {
        return Within(60, [&] {
            return Top() && Top()->EventTopUiManager()->IsOpened() &&
                   Top()->EventTopUiManager()->GetLayoutState() == int(style) && Top()->CanEscape();
        });
    }
    void Start() { Top()->StartRoutine(Top()->HoldParade()); }
};

TEST_F(GreatParadeTest, WhoTakesEveryBubbleSeesWhatHeHasGot) {
    ASSERT_TRUE(GoToEvent("10010:ready"));
    EventGate::OpenEventList(10010);
    ASSERT_TRUE(Shows(Style::ReadyForParade));
    // Read before the start, as the parade adds to it.
    const int coins = All().User().Coin;
    Start();
    const auto result = [this] { return world.Root().FindComponent<UIEventTotalPoint10010ParadeResultDialog>(); };
    EXPECT_TRUE(Within(60, [&] {
        // Bubbles come one after the other, so each look breaks those that are there by then,
        // until the result is open.
        for (const auto& bubble : world.Root().FindComponents<Event10010RewardItemBubble>()) bubble->Break();
        return result() && result()->IsOpened();
    }));
    EXPECT_EQ(All().User().Coin, coins + 3000);
    EXPECT_EQ(All().User().Coin, ThePlayer().User->Coin);
    result()->OnClickClose();
    result()->OnClickClose();
    EXPECT_TRUE(Shows(Style::March));
}

TEST_F(GreatParadeTest, TheTeamsWindowSaysOfWhoHasJoinedThatHeIsLocked) {
    ASSERT_TRUE(GoToEvent("10010:third"));
    EventGate::OpenEventList(10010);
    ASSERT_TRUE(Shows(Style::Performance));
    const auto sign = TeamStateSign::I()->Object().FindComponent<Label>();
    ASSERT_TRUE(sign);
    EXPECT_EQ(sign->text, "不能用");
}

TEST_F(GreatParadeTest, ARefusedParadeLeavesThePlayerBeforeIt) {
    ASSERT_TRUE(GoToEvent("10010:ready"));
    EventGate::OpenEventList(10010);
    ASSERT_TRUE(Shows(Style::ReadyForParade));
    // Only the parade call is refused; the top has been loaded before.
    refusals["/api/event/parade"] = {.message = "not now"};
    Start();
    ASSERT_TRUE(Answer("not now"));
    // The layout is the right one before the parade too, so without this pause a late change could
    // slip past the next check.
    Frames(30);
    EXPECT_TRUE(Shows(Style::ReadyForParade));
    PressBack();
    EXPECT_TRUE(ComesToMap());
}

}
