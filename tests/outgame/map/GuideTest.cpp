#include "data/cache/UserBuildingData.h"
#include "engine/http/Latency.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/event/GuideReward.h"
#include "model/map/AttractionTop.h"
#include "model/map/Guide.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/town/BuildingLevel.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/StageTopWorld.h"
#include "outgame/map/dialog/GuideReleaseDialog.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/guide/GuideListWindow.h"
#include "outgame/map/guide/GuidePageTurn.h"
#include "outgame/map/reward/ClearStarRewardGetDialog.h"
#include "outgame/map/reward/ClearStarRewardListDialog.h"
#include "ui/loading/UIShield.h"
#include "ui/widget/ItemIcon.h"

using namespace Orbwell;

namespace {

class GuideTest : public StageTopWorld {
protected:
    static GuideListWindow& List() { return *Map().MapDialog()->GuideList(); }

    // The 200 frames let the arrival settle before the click, and the 30 after it let the list
    // come up. Stars and refusals that the list is to show have to be in place before this call.
    void OpenList() {
        Arrive(0);
        Frames(200);
        Map().OnClickGuideList();
        Frames(30);
    }

    // The handler throws instead of filling the response, so the game sees a refusal with a
    // message. Endpoint is the request to refuse; requests to other endpoints are still answered.
    template<class Endpoint>
    static void Refuse() {
        StandIn::I().On<Endpoint>([](const auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    }

    // For a building the attribute reads "id,level", as in "4,2". The result for a character stays
    // null, since a building has none.
    static void OpenBuildingReward(const std::string& attribute, Action<> onClose) {
        Net::GuideReward reward;
        reward.Item = std::make_shared<Net::Item>();
        reward.Item->Type = Net::ItemType::Building;
        reward.Item->Attribute = attribute;
        Map().MapDialog()->OpenGuideRewardGetDialog("", "星星", reward, nullptr, onClose);
    }

    // Waits until the error dialog has had time to appear. An empty text from Confirm() fails the
    // test, so a refusal that is swallowed silently is noticed too.
    void ConfirmError() {
        Frames(90);
        EXPECT_NE(Confirm(), "");
    }
};

TEST_F(GuideTest, AnOpenPageLeadsToItsMapAndALockedOneNowhere) {
    Win(11001, 2);
    OpenList();
    // The 2 is the two stars just won in stage 11001, shown against the 42 of the whole guide.
    EXPECT_EQ(TextsOf(*List().Object().Find("List/Stars")), "第1册|2|/42|点一下封面，出发吧！|");
    EXPECT_FALSE(List().Object().Find("List/Left")->IsActive());
    TapPart(List(), "List/Right");
    EXPECT_FALSE(List().Object().Find("List/Rewards")->IsActive());
    // The second guide is still locked. Even 200 frames after the tap the list has to be open,
    // which rules out a departure that merely starts late.
    TapPart(List(), "List/Pages/1", 200);
    ASSERT_TRUE(List().IsOpened());

    PressBackKey();
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
    // Winning the last stages of the three locations opens guide 2, so the same tap on the same
    // page now leads somewhere.
    for (const int stageId : {11006, 12005, 13003}) Win(stageId, 1);
    OpenList();
    TapPart(List(), "List/Right");
    TapPart(List(), "List/Pages/1", 10);
    // Back comes ten frames after the tap, when the journey has begun but the list is still the
    // state. It must not cancel the journey: the map of guide 2 arrives all the same.
    PressBackKey();
    EXPECT_EQ(Map().State(), MapState::GUIDE_LIST);
    ASSERT_TRUE(Within(20, [] { return Map().State() == MapState::ATTRACTION_TOP; }));
    EXPECT_EQ(GlobalDataManager::I()->AttractionSaveData->LastLoadGuideId, 2);
    EXPECT_EQ(Map().Attractions()[0].LocationId, 21);
    EXPECT_TRUE(OutGameUI::I()->Header()->IsShow());
}

TEST_F(GuideTest, ThePagesKeepTheParkCoveredWhileTheyAreAwaited) {
    Arrive(0);
    Frames(200);
    // With 60 frames of latency, the tap that follows two frames after the click falls into the
    // wait for the pages. The fade is hidden by hand, so the list itself has to keep the tap from
    // attraction 11.
    Latency::I().frames = 60;
    Map().OnClickGuideList();
    OutGameUI::I()->OutgameDialog()->HideFade();  // by whoever has shown one before
    Frames(2);
    TapAttraction(11);
    Frames(30);
    EXPECT_EQ(Map().State(), MapState::GUIDE_LIST);
    EXPECT_TRUE(List().IsOpened());
}

// Three requests are refused in turn: the journey to a map, the rewards and the list itself. The
// first two must leave the list usable, the third must return to the park with its header.
TEST_F(GuideTest, RefusalsLeadBackToWhereThePlayerWas) {
    OpenList();
    Refuse<Net::AttractionTopApi>();
    TapPart(List(), "List/Pages/0", 0);
    ConfirmError();
    TapPart(List(), "List/Right", 0);
    // The left arrow is there once the list has turned to its second page, so this shows that the
    // list still reacts after the refusal.
    EXPECT_TRUE(List().Object().Find("List/Left")->IsActiveInHierarchy());

    Refuse<Net::AttractionGuideRewardsApi>();
    List().OnReward();
    ConfirmError();
    EXPECT_FALSE(OutGameUI::I()->Shield()->IsFilled());

    PressBackKey();
    // The list needs time to close, because the next click has to ask for the guides anew and meet
    // the refusal.
    Frames(200);
    Refuse<Net::AttractionGuideApi>();
    Map().OnClickGuideList();
    ConfirmError();
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
    EXPECT_TRUE(OutGameUI::I()->Header()->IsShow());
}

TEST_F(GuideTest, RewardsStillToBeWonComeFirst) {
    Win(11001, 3), Win(11002, 3), Win(11003, 2);
    StandIn::I()
        .Kept<Net::AttractionGuideRewardsResponse>("guide_rewards_1")
        .GuideRewards.RemoveIf([](const Net::GuideReward& reward) { return reward.ClearStarAmount > 18; });
    OpenList();
    TapPart(List(), "List/Rewards", 0);
    ASSERT_TRUE(Opens<ClearStarRewardListDialog>());
    std::string rows;
    for (const auto& row : Any<ClearStarRewardListDialog>()->Object().FindComponents<ClearStarRewardNode>())
        rows += row->Object().Find("Amount")->GetComponent<Label>()->text +
                (row->Object().Find("Got")->GetComponent<Image>()->IsEnabled() ? "! " : " ");
    // The stages won give 3 + 3 + 2 = 8 stars, so the rewards for 4 and 8 are already had. They
    // carry the "!" and move behind the four still open; within both groups the amounts rise.
    EXPECT_EQ(rows, "12颗 13颗 15颗 18颗 4颗! 8颗! ");
}

TEST_F(GuideTest, DialogsEndAlsoWithoutTheirPictures) {
    int closed = 0;
    Map().MapDialog()->OpenGuideReleaseDialog("", [&] { ++closed; });
    // Without a name there is nothing to show, and the callback has run before the call returns.
    // No frame passes in between.
    EXPECT_EQ(closed, 1);

    Map().MapDialog()->OpenGuideReleaseDialog("2", [&] { ++closed; });
    Frames(60);
    PressBackKey();  // too early
    Frames(200);
    ASSERT_EQ(closed, 1);
    TapPart(*Any<GuideReleaseDialog>(), "Info/Ok", 0);
    ASSERT_TRUE(Within(20, [&] { return closed == 2; }));

    OpenBuildingReward("77,8", [&] { ++closed; });
    ASSERT_TRUE(Opens<ClearStarRewardGetDialog>());
    EXPECT_NE(TextsOf(Any<ClearStarRewardGetDialog>()->Object()).find("最高"), std::string::npos);
    PressBackKey();
    EXPECT_TRUE(Within(20, [&] { return closed == 3; }));
    // std::exchange empties the errors while counting them, so a fifth failed attempt would show
    // here.
    EXPECT_EQ(std::exchange(errors, {}).size(), 4u);  // the attempts
}

// The item itself has been seen.
TEST_F(GuideTest, ARewardThatIsAPommEndsOnlyWhenThatHasBeenIntroduced) {
    for (const auto type : {Net::ItemType::Chara, Net::ItemType::CharaStackCountUpItem}) {
        Net::GuideReward reward;
        reward.Item = std::make_shared<Net::Item>();
        reward.Item->Type = type;
        reward.Item->Attribute = fmt::format("{},1", GlobalDataManager::I()->User().CharaId);
        bool isClosed = false;
        // The result for the character is passed along with the item, and it is what makes an
        // introduction follow the first dialog.
        Map().MapDialog()->OpenGuideRewardGetDialog("", "星星", reward, std::make_shared<Net::ResultRewardChara>(),
                                                    [&] { isClosed = true; });
        ASSERT_TRUE(Opens<ClearStarRewardGetDialog>());
        PressBackKey();
        // Looks at each of the 120 frames, because a dialog with the item's icon might flash up
        // briefly and be gone by the end.
        for (int i = 0; i < 120; ++i) {
            Frames(1);
            const auto dialog = Any<UIEventItemGetDialog>();
            ASSERT_FALSE(dialog && dialog->Object().FindComponent<ItemIcon>());
        }
        EXPECT_TRUE(IsUp<UIEventItemGetDialog>() && !isClosed);
        // The introduction may take several presses, so back is pressed until the callback has
        // run.
        EXPECT_TRUE(Within(20, [&] {
            PressBackKey();
            return isClosed;
        }));
    }
}

TEST_F(GuideTest, TheRowsOfAChallengeLeaveNoLookBehind) {
    OpenList();
    const auto outlineInARow = [&](int guideId) {
        const auto guide = std::make_shared<Net::Guide>();
        guide->Id = guideId;
        guide->AssetSuffix = "1";
        OutGameUI::I()->OutgameDialog()->OpenClearStarDialog(guide);
        EXPECT_TRUE(Opens<ClearStarRewardListDialog>());
        const auto row = Any<ClearStarRewardListDialog>()->Object().FindComponent<ClearStarRewardNode>();
        // The colour is copied before the dialog closes, so it can be compared after the rows are
        // gone or in use again.
        const Color outline = row->Object().Find("Amount")->GetComponent<Label>()->outlineColor;
        Frames(60);  // the rows come up
        PressBackKey();
        Frames(60);
        return outline;
    };
    // Whatever guide is asked for gets the rewards of guide 1. The rows then differ by the guide's
    // id alone, and so must the outline.
    StandIn::I().On<Net::AttractionGuideRewardsApi>([](const auto&, auto& response) {
        response = StandIn::I().Kept<Net::AttractionGuideRewardsResponse>("guide_rewards_1");
    });
    const Color usual = outlineInARow(1);
    EXPECT_NE(outlineInARow(9), usual);
    EXPECT_EQ(outlineInARow(1), usual);
}

TEST_F(GuideTest, ABetterBuildingStandsBesideTheOldOneAndFliesIntoTheTown) {
    const auto owned = std::make_shared<Net::UserBuilding>();
    owned->BuildingId = 4;
    owned->Now = std::make_shared<Net::BuildingLevel>();
    owned->Now->Level = 1;
    GlobalDataManager::I()->Data.UserBuilding.Save(owned);
    OutGameUI::I()->features.Add(Feature::Street, scene);
    const GameObject& town = OutGameUI::I()->Footer()->MainStreetButton().rootObject->Object();

    // The player owns building 4 at level 1. "4,2" is an improvement, so the old one is shown
    // beside it; "4,1" is the level he has, and the old one stays hidden.
    for (const auto& [attribute, isBetter] : {std::pair("4,2", true), {"4,1", false}}) {
        bool isClosed = false;
        OpenBuildingReward(attribute, [&] { isClosed = true; });
        ASSERT_TRUE(Opens<ClearStarRewardGetDialog>());
        const auto dialog = Any<ClearStarRewardGetDialog>();
        EXPECT_EQ(dialog->Object().Find("Window/Ground/Old")->GetComponent<Image>()->IsEnabled(), isBetter);
        TapPart(*dialog, "Window/Ok", 15);
        ASSERT_TRUE(town.Find("New/NewAdditive"));
        // Fifteen frames after the tap the glow is caught in the middle of its fade, with an alpha
        // between 0.3 and 0.7. Once the dialog has closed, "New" has to be gone from the button.
        EXPECT_NEAR(town.Find("New/NewAdditive")->GetComponent<Image>()->color.a, 0.5f, 0.2f);
        ASSERT_TRUE(Within(2, [&] { return isClosed; }));
        EXPECT_FALSE(town.Find("New"));
    }
}

using PageTurnTest = TestWorld;

// Any point of the page is as far from the fold as its image on the back, on the other side.
TEST_F(PageTurnTest, TheBackIsThePageMirroredAtTheFold) {
    Resources::I();
    GameObject& turn = *Instantiate("GuideListWindow", scene).Find("Turn");
    turn.SetActive(true);
    const auto place = [&](const char* path) { return turn.Find(path)->Transform().WorldPlacement(); };
    turn.FindComponent<GuidePageTurn>()->SetPosition({-2, -3, 0});
    for (const Vec3 corner : {Vec3(100, 10, 0), Vec3(200, 200, 0), Vec3(430, 30, 0)}) {
        // The position of the back is the input here, and one frame lets GuidePageTurn place the
        // mask and the page to match.
        turn.Find("Mask/Page/Back")->Transform().position = corner;
        Frames(1);
        EXPECT_LT(glm::distance(place("Mask/Page").position, Vec3(-2, -3, 0)), 0.001f);
        // Both points are expressed in the space of the mask, whose x axis is the fold. The page
        // lies below it, so a point at (x, -30) must have its image at (x, 30).
        const Vec3 onPage = place("Mask").Inside(place("Mask/Page").At(Vec3(20, 50, 0)));
        const Vec3 onBack = place("Mask").Inside(place("Mask/Page/Back").At(Vec3(20, -50, 0)));
        EXPECT_LT(onPage.y, 0);
        EXPECT_LT(glm::distance(onBack, onPage * Vec3(1, -1, 1)), 0.1f);
    }
}

}
