#include "Screenshot.h"
#include "data/TimeManager.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/shop/content/ContentList.h"
#include "outgame/shop/pass/PassportDialog.h"
#include "outgame/shop/pass/PassportMissions.h"
#include "outgame/shop/pass/PassportPurchase.h"
#include "outgame/shop/pass/PassportRewards.h"
#include "standin/AskStandIn.h"
#include "standin/shop/SeasonPass.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

using namespace Orbwell;

namespace {

class PassTest : public HubWorld {
protected:
    Ref<PassportDialog> Dialog() { return Hub().OutgameDialog()->Find<PassportDialog>(); }

    PassportDialog& Open() {
        Header().OnClickPassport();
        EXPECT_TRUE(Await([&] { return Dialog() && Dialog()->IsOpened(); }));
        Frames(40);
        return *Dialog();
    }

    // The answer of a message box.
    void Dismiss(const std::string& text) {
        const auto common = CommonUIManager::I();
        EXPECT_TRUE(Await([=] { return common->IsOpenDialog() || common->IsOpenNetworkErrorDialog(); }));
        Frames(30);
        // Closed boxes are found as well, so only the open ones are compared. The type is written
        // with its namespace because the fixture's method Dialog hides the plain name.
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Orbwell::Dialog>())
            if (box->IsOpen()) EXPECT_EQ(FieldsOf(*box).Get("bodyText").As<Ref<Label>>()->text, text);
        PressOk();
    }

    static int ShownButtons(const Component& screen, std::string_view caption) {
        int count = 0;
        for (const auto& button : screen.Object().FindComponents<Button>()) {
            const auto text = button->Object().FindComponent<Label>();
            // Adds 1 when all three conditions hold. Buttons without a label drop out at the first
            // one, before the text is read, and those on hidden pages at the last.
            count += text && text->text == caption && button->Object().IsActiveInHierarchy();
        }
        return count;
    }
};

TEST_F(PassTest, RewardsAreReceivedOneByOneAndAllAtOnce) {
    PassportDialog& dialog = Open();
    EXPECT_FALSE(Header().IsShow());
    TakeScreenshot("shop/pass_rewards");
    EXPECT_EQ(TextAt(dialog, "Box/Root/Season/Level"), "当前等级2");
    EXPECT_EQ(TextAt(dialog, "Box/Root/Season/Gauge/Text"), "20/100");
    EXPECT_EQ(ShownButtons(dialog, "领取"), 1);  // the first level's has been received

    const int tickets = ThePlayer().AmountOf(Net::ItemType::Ticket);
    // The third cell holds the one reward still open. Once it is received, the badge on the tab
    // has to go as well.
    dialog.Object().FindComponents<PassportRewardCell>()[2]->OnClickReceive();
    Dismiss("领取成功");
    EXPECT_EQ(ThePlayer().AmountOf(Net::ItemType::Ticket), tickets + 1);
    EXPECT_EQ(ShownButtons(dialog, "领取"), 0);
    EXPECT_FALSE(IsShown(dialog, "Box/Root/Rewards/Badge"));

    // With nothing left to receive the button has to say so.
    dialog.OnClickAllReceive();
    Dismiss("没有可领取的奖励");
    dialog.OnClickClose();
    Frames(60);
    EXPECT_TRUE(Header().IsShow());
}

TEST_F(PassTest, ASeasonThatEndsInItsOpenDialogMakesRoomForTheNext) {
    PassportDialog& dialog = Open();
    // Put in place after the dialog has opened, so the season on the screen keeps its texts and
    // only a list loaded later carries the word new.
    StandIn::I().Also<Net::YbBattlePassListApi>([](auto&, auto& response) {
        for (Net::PassLevel& level : response.PassLevels) {
            level.PassLuxuryLevel->Description = "new";
            level.PassLuxuryLevel->RewardItem->Name = "new";
        }
    });
    const DateTime end = dialog.GetDataSever()->PassManage->EndAt;
    // An hour past the end. EndAt is turned into UTC first, since the clock is set in UTC.
    const Guard later = ClockAt(end.ToUtc() + TimeSpan::FromHours(1));
    // The dialog learns of the season's end only through this click: it tells the player and then
    // loads the next season without closing.
    dialog.OnClickAllReceive();
    Dismiss("新的一季开始啦！\n没领取的奖励在礼物箱里");
    All().Time.SetServerTime(DateTime::UtcNow());
    EXPECT_TRUE(Await([&] { return dialog.GetDataSever()->PassManage->EndAt > end; }));
    Frames(40);
    EXPECT_EQ(TextAt(dialog, "Box/Root/RewardPanel/Next/Luxury/Text"), "new");
    Tap(dialog, "Box/Root/Season/Upgrade");
    // The dialog with the contents of the passes must also show the new season and not what it
    // would have been filled with before.
    Tap(dialog, "Box/Purchase/Detail");
    EXPECT_EQ(TextAt(*Hub().OutgameDialog()->Find<PassChargeDialog>()->Object().FindComponent<ContentRow>(), "Name"),
              "new");
}

TEST_F(PassTest, AMissionBringsExperienceAndItsWeekStaysChosen) {
    All().Data.Badge->BattlePassMissionClearCount = 2;
    PassportDialog& dialog = Open();
    Tap(dialog, "Box/Root/Missions");
    TakeScreenshot("shop/pass_missions");
    const auto weeks = dialog.Object().FindComponents<PassportWeekItem>();
    // This week can't be chosen yet, so the click must change nothing.
    weeks[3]->Object().GetComponent<Button>()->Click();  // hasn't begun
    // The position is compared before and after the click: choosing a week marks its tab but must
    // not scroll the row.
    const Vec2 place = RectOf(weeks[0]->Object()).AnchoredPosition();
    weeks[0]->Object().GetComponent<Button>()->Click();
    EXPECT_EQ(RectOf(weeks[0]->Object()).AnchoredPosition(), place) << "it is only marked";
    Frames(20);
    EXPECT_EQ(ShownButtons(dialog, "领取"), 1);
    dialog.Object().FindComponent<PassportMissionItem>()->OnClickReceive();
    Dismiss("领取成功");
    EXPECT_EQ(TextAt(dialog, "Box/Root/Season/Gauge/Text"), "80/100");
    EXPECT_EQ(ShownButtons(dialog, "领取"), 0);
    // Receiving a reward refreshes the dialog, which must stay on the missions and not fall back
    // to the page of rewards. The badge count goes down by one, from 2 to 1.
    EXPECT_TRUE(IsShown(dialog, "Box/Root/MissionPanel"));
    EXPECT_EQ(All().Data.Badge->BattlePassMissionClearCount, 1);
}

TEST_F(PassTest, ThePresentWeekOfALongSeasonIsInSight) {
    // Stretches the season to eight weeks with the seventh as the present one, so the row of tabs
    // is too long to show it without scrolling. Missing weeks are numbered on from the present
    // size.
    StandIn::I().Also<Net::YbBattlePassListApi>([](auto&, auto& response) {
        response.WeekNum = 8;
        response.PassManage->CurrentWeek = 7;
        while (response.WeekMissions.size() < 8)
            response.WeekMissions.Add(Net::WeekMission{.Week = std::int16_t(response.WeekMissions.size() + 1)});
    });
    PassportDialog& dialog = Open();
    Tap(dialog, "Box/Root/Missions");
    TakeScreenshot("shop/pass_long_season");
    const auto view = RectOf(*dialog.Object().Find("Box/Root/MissionPanel/Weeks")).WorldCorners();
    bool isInSight = false;
    for (const auto& week : dialog.Object().FindComponents<PassportWeekItem>()) {
        // Only the marked tab counts, and it has to lie with both its left and right edges inside
        // the view; a tab cut off at the side isn't enough.
        const auto tab = week->Rectangle().WorldCorners();
        isInSight |= IsShown(*week, "On") && tab[0].x >= view[0].x && tab[3].x <= view[3].x;
    }
    EXPECT_TRUE(isInSight);
}

TEST_F(PassTest, ABetterPassIsBoughtFromItsLevelOnAndUnlocksTheOtherTrack) {
    Net::PassManage& manage = *SeasonPass::I().Season->PassManage;
    // One level more than the player has, so the purchase is turned down with a notice and the
    // rank stays at 1.
    manage.CanPayLevel = 3;
    PassportDialog& dialog = Open();
    Tap(dialog, "Box/Root/Season/Upgrade");
    TakeScreenshot("shop/pass_offers");
    Tap(dialog, "Box/Purchase/Luxury/Buy");
    Dismiss("通行证等级要达到3级才可购买");
    EXPECT_EQ(manage.PassRank, 1);
    Tap(dialog, "Box/Purchase/Detail");
    TakeScreenshot("shop/pass_all_luxury");
    Hub().OutgameDialog()->Find<PassChargeDialog>()->OnClickClose();
    Frames(40);

    // Lowers the limit in the dialog's own data to the level the player has, which is enough to
    // buy.
    dialog.GetDataSever()->PassManage->CanPayLevel = 2;
    Tap(dialog, "Box/Purchase/LuxuryPlus/Buy");
    // While the purchase is under way the back key must not close the page; the same call after it
    // has ended does.
    dialog.EscapeClose();
    EXPECT_TRUE(IsShown(dialog, "Box/Purchase"));
    for (int second = 0; second < 30 && dialog.IsBuying(); ++second) Frames(20), PressOk();
    EXPECT_TRUE(IsShown(dialog, "Box/Purchase/LuxuryPlus/Bought"));
    dialog.EscapeClose();
    Frames(60);
    TakeScreenshot("shop/pass_plus");
    EXPECT_EQ(TextAt(dialog, "Box/Root/Season/Level"), "当前等级5");
    EXPECT_EQ(TextAt(dialog, "Box/Root/Rewards/Badge/Text"), "9");
}

TEST_F(PassTest, AfterOneSeasonComesTheNext) {
    // A rank above the first, so that the fall back to 1 in the next season can be seen.
    SeasonPass::I().Season->PassManage->PassRank = 3;
    constexpr int DAYS = 28;
    const Term season{.name = "season", .days = DAYS};
    // The season is on its last day: 27 of 28 days are over, and one more day ends it.
    season.BeginAnew(DAYS - 1);
    // The first request is made before the clock moves and the second a day later, so the change
    // of season falls between the two.
    AskStandIn(Net::YbBattlePassListApi());
    const Guard clock = ClockAt(DateTime::UtcNow().AddDays(1));
    AskStandIn(Net::YbBattlePassListApi());
    const Net::PassManage& next = *SeasonPass::I().Season->PassManage;
    EXPECT_EQ(next.EndAt, next.StartAt.AddDays(DAYS).AddSeconds(-1));  // on its last day, as the pass tells
    EXPECT_EQ(next.PassRank, 1);
    EXPECT_EQ(next.ScoreUser, 0);
}

TEST_F(PassTest, ASeasonThatIsOverDoesNotOpen) {
    // The list comes with a season that ended a second ago. It must bring the notice only, without
    // hiding the header for a dialog that doesn't open.
    StandIn::I().Also<Net::YbBattlePassListApi>(
        [](auto&, auto& response) { response.PassManage->EndAt = DateTime::Now().AddSeconds(-1); });
    Header().OnClickPassport();
    Dismiss("活动已结束!");
    EXPECT_FALSE(Dialog() && Dialog()->IsOpen());
    EXPECT_TRUE(Header().IsShow());
}

}
