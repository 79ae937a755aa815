/*
 * Tests the stage selection by itself: the screen is created in the hub, without the map, and gets
 * a stage built by hand. Tests change that stage or the cached player data, call Open() and then
 * tap elements by path and read their texts. Starting a stage only raises a counter. The later
 * tests turn to what surrounds the screen: the window for support items, the bonuses of a team and
 * the widgets of campaigns.
 */
#include "data/TimeManager.h"
#include "data/cache/StageData.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/ui/Canvas.h"
#include "model/event/team/UserEventTeam.h"
#include "model/map/StandbyBonus.h"
#include "model/pass/YbBattlePass.h"
#include "model/shop/LimitedTermItem.h"
#include "model/stage/Stage.h"
#include "model/stage/StageClearMission.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapChara.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "outgame/stage/campaign/EffectWidgetDisplayers.h"
#include "outgame/stage/event/EventStagePresentation.h"
#include "outgame/stage/event/TeamBonusEffects.h"
#include "outgame/stage/support/SupportItemIcon.h"
#include "outgame/stage/support/UISupportItemSelectWindow.h"
#include "standin/shop/SeasonPass.h"
#include "ui/marker/Marker.h"

using namespace Orbwell;

namespace {

class StageSelectTest : public HubWorld {
protected:
    void SetUp() override {
        // The base has to come first, since Hub() is needed below as the parent of the screen.
        HubWorld::SetUp();
        SceneOutGame::RequestAttractionTop(1);
        Frames(10);
        screen = Instantiate<UIMapStageSelect>(Hub().Object());
        stage->Id = 11004;
        stage->ClearMission = std::make_shared<Net::StageClearMission>();
        stage->ClearMission->MissionId = 103;
        stage->ClearMission->TargetValue2 = 3500;
    }

    // Hands the stage over anew each time, so changes made since the last opening take effect. The
    // callback for going back closes the screen; the one for playing just counts. The frames let
    // the opening run its course.
    void Open() {
        screen->Set(stage, stage->StandbyCharas, [this] { screen->Close(); }, [this] { ++plays; });
        screen->Open();
        Frames(120);
    }

    static UserSupportItemData& Items() { return All().Data.UserSupportItemData; }
    // Takes the id of the player's own entry, not that of the item: 1, 2 and 3 stand for the items
    // 11, 12 and 21. The date is moved on the item behind the entry, five seconds into the past.
    static void Expire(std::uint64_t id) {
        Items().GetSupportItem(*Items().Get(id))->EndAt = All().Now() - TimeSpan::FromSeconds(5);
    }
    // 0 once the screen has been left.
    int ShownModel() const { return screen->Object().FindComponent<MapChara>()->Id(); }

    Ref<UIMapStageSelect> screen;
    // Only the pointer is constant; tests fill in the stage behind it before Open(). GoogleTest
    // creates a new fixture for each test, so nothing carries over.
    const Shared<Net::Stage> stage = std::make_shared<Net::Stage>();
    int plays = 0;
};

TEST_F(StageSelectTest, ItTellsWhatTheStageAsksForAndWhatThePlayerHasReached) {
    stage->UserStage = std::make_shared<Net::UserStageInfo>();
    stage->UserStage->ClearStarAmount = 2;
    Open();
    EXPECT_EQ(TextAt(*screen, "Safe/Page/Stage/Title/Text"), "第4关");
    EXPECT_EQ(TextAt(*screen, "Safe/Page/Stage/Target/Text"), "引爆炸弹和箭头");
    EXPECT_TRUE(IsShown(*screen, "Safe/Page/StandBy/None"));

    Tap(*screen, "Safe/Page/Stage/Target");
    // The target is 3500. Looking for its last three digits leaves open how the thousands are
    // separated.
    EXPECT_TRUE(TextAt(*screen, "Conditions/Box/2/Text").find("500") != std::string::npos);
    EXPECT_TRUE(IsShown(*screen, "Conditions/Box/2/Done"));
    // Two stars have been reached, so the second condition is done and the third isn't.
    EXPECT_FALSE(IsShown(*screen, "Conditions/Box/3/Done"));
}

TEST_F(StageSelectTest, OnlyAPartnerBelowTheStagesScoreIsWorried) {
    for (const int more : {0, 1}) {
        // The partner has 340. A stage that asks for exactly 340 is fine, and 341 is the first
        // value that brings the warning.
        stage->RequiredCharaScore = 340 + more;
        Open();
        Tap(*screen, "Safe/Page/Partner");
        EXPECT_EQ(PressOk(), more > 0);
        EXPECT_EQ(IsShown(*screen, "Safe/Page/Partner/Worry"), more > 0);
        // Leaves the screen so that the next round opens it afresh; the model has to be gone by
        // then.
        Tap(*screen, "Safe/Back");
        EXPECT_EQ(ShownModel(), 0);
    }
}

TEST_F(StageSelectTest, APartnerThatHasGrownInTheListWorriesNoMore) {
    stage->RequiredCharaScore = 500;
    Open();
    Frames(120);
    ASSERT_TRUE(IsShown(*screen, "Safe/Page/Partner/Worry"));
    All().Data.UserChara.Get(1001)->Score = 500;
    // The new score is only in the cache so far; the footer's callback for the closed list is what
    // makes the screen read it again. Reaching the required 500 exactly is enough.
    Hub().Footer()->onCloseMyChara();
    Frames(240);
    EXPECT_EQ(TextAt(*screen, "Safe/Page/Partner/Score/Text"), "500");
    EXPECT_FALSE(IsShown(*screen, "Safe/Page/Partner/Worry"));
}

TEST_F(StageSelectTest, AnExpectedPommThatThePlayerOwnsBecomesHisPartner) {
    Net::StandbyBonusParam bonus;
    bonus.Id = 1;
    bonus.Params = {"20"};
    stage->StandbyBonuses = {bonus};
    // The player doesn't own 1005 but does own 1002, so the two faces lead to different results.
    stage->StandbyCharas = {1005, 1002};
    Open();
    EXPECT_EQ(TextAt(*screen, "Safe/Page/StandBy/Some/Bonuses/1/Text"), "噗噗分数 +20%");
    EXPECT_FALSE(IsShown(*screen, "Safe/Page/StandBy/Some/Bonuses/2"));
    EXPECT_FALSE(IsShown(*screen, "Safe/Page/StandBy/Some/Faces/3"));

    Tap(*screen, "Safe/Page/StandBy/Some/Faces/1");
    // Taking a partner who isn't owned changes nothing: the button says so and 1001 stays on the
    // screen.
    Tap(*screen, "Expected/Box/Take");
    EXPECT_EQ(TextAt(*screen, "Expected/Box/Take/Text"), "尚未拥有");
    EXPECT_EQ(ShownModel(), 1001);
    Tap(*screen, "Expected/Box/Close");

    Tap(*screen, "Safe/Page/StandBy/Some/Faces/2");
    Tap(*screen, "Expected/Box/Take");
    EXPECT_EQ(All().User().CharaId, 1002);
    EXPECT_EQ(ShownModel(), 1002);
    EXPECT_EQ(TextAt(*screen, "Safe/Page/Partner/Score/Text"), "240");
    const auto sign = screen->Object().Find("Safe/Page/Partner/Bonus")->GetComponent<Image>();
    // The sign may appear some frames after the change, so it is waited for; on leaving it has to
    // be off at once.
    EXPECT_TRUE(Await([&] { return sign->IsEnabled(); }));
    Tap(*screen, "Safe/Back");
    EXPECT_FALSE(sign->IsEnabled());
}

TEST_F(StageSelectTest, OneThatTheServerRefusesDoesNot) {
    // Replaces the server's answer to a change of partner. After the error neither the cached user
    // nor the model shown may have moved on to 1002.
    StandIn::I().On<Net::CharaChangeApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    stage->StandbyCharas = {1002};
    Open();
    Tap(*screen, "Safe/Page/StandBy/Some/Faces/1");
    Tap(*screen, "Expected/Box/Take");
    ASSERT_TRUE(PressOk());
    EXPECT_EQ(All().User().CharaId, 1001);
    EXPECT_EQ(ShownModel(), 1001);
}

// ---- Support items: the player has 11 and 12 of the first category, and 21 of the second

TEST_F(StageSelectTest, ATapTakesTheFirstItemThatCanBeUsed) {
    // Item 11 has run out, so the first slot falls to 12. The second category has nothing left,
    // and the tap on its slot selects nothing.
    Items().Get(1)->Amount = 0;
    Items().Get(3)->Amount = 0;
    Open();
    Tap(*screen, "Safe/Page/Items/Slot1");
    Tap(*screen, "Safe/Page/Items/Slot2");
    EXPECT_EQ(Items().GetSelectItemIdes(), std::vector{12});
    EXPECT_EQ(TextAt(*screen, "Safe/Page/Items/Slot1/Count/Text"), "0");
    // Tapping a slot whose item is chosen gives the choice up again.
    Tap(*screen, "Safe/Page/Items/Slot1");
    EXPECT_TRUE(Items().GetSelectItemIdes().empty());
}

TEST_F(StageSelectTest, AnItemThatExpiresMeanwhileSendsThePlayerBackAndLeavesNoGap) {
    Open();
    Tap(*screen, "Safe/Page/Items/Slot1");
    // Both items of the first category expire after the choice, so Start finds it invalid: a
    // message comes, the screen closes and no play is counted.
    Expire(1);
    Expire(2);
    Tap(*screen, "Safe/Play/Start");
    EXPECT_TRUE(PressOk());
    EXPECT_TRUE(screen->IsClosed());
    EXPECT_EQ(plays, 0);

    Open();
    // With the first category gone, the second has moved up, and the first slot now gives 21.
    Tap(*screen, "Safe/Page/Items/Slot1");
    Tap(*screen, "Safe/Play/Start");
    EXPECT_EQ(Items().GetSelectItemIdes(), std::vector{21});
    EXPECT_EQ(plays, 1);
}

TEST_F(StageSelectTest, TheWindowOfACategoryMovesTheChoiceAndDropsWhatExpires) {
    auto& window = Hub().OutgameDialog()->Kept<UISupportItemSelectWindow>();
    int updates = 0;
    window.OpenSelectWindow(Items().GetCategoryItemByIndex(0), [&] { ++updates; });
    Tap(window, "Box/1");
    Tap(window, "Box/2");
    // The category has two items, so the third cell holds none and the tap causes no update.
    // Before it, the choice went from 11 to 12, since a category has one choice at a time.
    Tap(window, "Box/3");
    EXPECT_EQ(Items().GetSelectItemIdes(), std::vector{12});
    EXPECT_EQ(updates, 2);
    // Marker indexes count from 0, so 1 is the second cell, and that is the player's entry 2.
    const auto second = CommonUIManager::I()->GetMarker(MarkerName::SupportItemNode, 1);
    EXPECT_EQ(second->Object().GetComponent<UISupportItemSelectNode>()->userItemId(), 2u);

    Tap(window, "Box/Close");
    Expire(2);
    // Opening the window is enough to drop the expired choice, and the callback reports it right
    // away: the third update comes without a tap.
    window.OpenSelectWindow(Items().GetCategoryItemByIndex(0), [&] { ++updates; });
    EXPECT_TRUE(Items().GetSelectItemIdes().empty());
    EXPECT_EQ(updates, 3);
    EXPECT_EQ(TextAt(window, "Box/Use"), "");
}

TEST_F(StageSelectTest, AnItemOfTheSeasonLastsAsLongAsThat) {
    // An entry with just the item's id is enough to look it up; the player needn't own it.
    Net::UserSupportItem own;
    own.ItemId = 32;
    const auto item = Items().GetSupportItem(own);
    ASSERT_TRUE(item && item->EndAt);
    EXPECT_EQ(*item->EndAt, SeasonPass::I().Season->PassManage->EndAt);
}

// ---- A team

class TwoMembers : public EventStagePresentation {
    void SetPlaying(bool) override {}
    bool IsLoading() const override { return false; }
    // Both members, and the root of the next one, are this same object, so whatever is attached to
    // any of them can be counted among its children.
    std::vector<Member> Members() const override { return {{1001, Object()}, {1002, Object()}}; }
    Ref<GameObject> NextMemberRoot() const override { return Object(); }
    Vec2 NextMarkScreenPosition() const override { return {320, 600}; }
    void SetupProgress(const std::vector<std::uint32_t>&, const Net::StageClearMission&, int) override {}
    REFLECT(TwoMembers, EventStagePresentation)
};

TEST_F(StageSelectTest, ATeamShowsEachBonusOnceThatIsForAllOrOfTheMemberWhoseTurnItIs) {
    Open();
    All().Data.StandbyBonus.Save({{.Id = 7, .TargetType = 2, .TeamBonusEffectTextFormat = "all +{0}"},
                                  {.Id = 8, .TargetType = 1, .TeamBonusEffectTextFormat = "first"},
                                  {.Id = 9, .TargetType = 1, .TeamBonusEffectTextFormat = "second"}});
    stage->StandbyCharas = {1001, 1002};
    stage->StandbyBonuses = {{.Id = 7}, {.Id = 8}};
    stage->StandbyCharaData = {{.CharaId = 1001, .StandyBonusParams = {{.Id = 7}, {.Id = 8}}},
                               {.CharaId = 1002, .StandyBonusParams = {{.Id = 7}, {.Id = 9}}}};
    const auto team = std::make_shared<Net::UserEventTeam>();
    team->EventTeam = std::make_shared<Net::EventTeam>();
    team->EventTeam->EventId = 3;
    team->Members = {{.CharaId = 1001}, {.CharaId = 1002, .AddScore = 40}};
    // The index counts from 0, so it is the turn of 1002. Bonus 7 is for all and told once though
    // both members have it, with 40 in place of {0}; 8 belongs to 1001 alone and isn't told; 9 is.
    team->CurrentIndex = 1;
    All().Data.UpdateTeam(team);

    auto& scenery = scene.AddChild("Scenery").AddComponent<TwoMembers>();
    screen->Object().FindComponent<TeamBonusEffects>()->Show(stage, scenery);
    std::vector<std::string> told;
    // Notes a text only when it isn't empty and differs from the last one noted, so one that
    // stands for many frames counts once.
    for (int i = 0; i < 400; ++i, Frames(1))
        if (const std::string text = TextAt(*screen, "TeamBonuses/Text");
            !text.empty() && (told.empty() || text != told.back()))
            told.push_back(text);
    EXPECT_EQ(told, (std::vector<std::string>{"all +40", "second"}));
    EXPECT_EQ(scenery.Object().Children().size(), 3u);
    screen->Close();
    // Whatever closing removes from the scenery gets two frames to go.
    Frames(2);
    EXPECT_TRUE(scenery.Object().Children().empty());
}

// ---- Widgets of campaigns

TEST_F(StageSelectTest, TheEndOfAReplacedCampaignLeavesItsSuccessorAlone) {
    auto& displayer = Instantiate<LimitedTermItemEffectWidgetDisplayer>(scene);
    const DateTime start = All().Now();
    // Both times are seconds from the fixed start, so moving the clock later doesn't shift them.
    const auto display = [&](int from, int until) {
        const auto item = std::make_shared<Net::LimitedTermItem>();
        item->RewardAssetName = "Widgets/Chara_Low_Sun.json";
        item->NextActiveAt = start + TimeSpan::FromSeconds(from);
        item->ExpiredAt = start + TimeSpan::FromSeconds(until);
        displayer.Display(item);
        Frames(20);
    };
    // Sets the server's clock and then lets the fade finish; without the frames a value in between
    // could be read.
    const auto alphaAt = [&](int seconds) {
        All().Time.SetServerTime(start + TimeSpan::FromSeconds(seconds));
        Frames(100);
        return displayer.Object().GetComponent<CanvasGroup>()->alpha;
    };
    display(-1, 100);
    EXPECT_EQ(alphaAt(0), 1);
    display(50, 300);
    EXPECT_EQ(alphaAt(20), 0);
    // The first campaign would have ended at 100. Its successor, which runs from 50 to 300, must
    // still be visible at 200, so the earlier end no longer has any effect.
    EXPECT_EQ(alphaAt(200), 1);
    EXPECT_EQ(alphaAt(400), 0);
    // After its own end the widget isn't only transparent but removed.
    EXPECT_TRUE(displayer.Object().Children().empty());
}

}
