#include "Screenshot.h"
#include "core/scene/SceneManager.h"
#include "data/cache/CharaData.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/web/UIWebView.h"
#include "photo/campaign/CampaignTop.h"
#include "photo/campaign/PommPresentCampaignParts.h"
#include "photo/campaign/PommPresentCampaignSelectPommParts.h"
#include "standin/StandIn.h"

using namespace Orbwell;

namespace {

class PresentCampaignTest : public HubWorld {
protected:
    // Each test starts on the loaded map. A failed ASSERT here also keeps the test body from
    // running, so no test begins in a half loaded scene.
    void SetUp() override {
        HubWorld::SetUp();
        SceneOutGame::Current()->StartRoutine(SceneOutGame::Current()->LoadMapSceneAsync());
        ASSERT_TRUE(Await([] { return SceneManager::I()->GetSubSceneType() == SceneType::Map; }));
        Frames(60);
    }

    void OpenCampaign() { SceneManager::I()->Dispatch(SceneType::OutGame, "OpenCampaign", 10001); }
    // A failed ASSERT leaves only this helper, not the test that called it, so the lines after the
    // call still run. The same holds for GoTo.
    void OpenMenu() {
        OpenCampaign();
        ASSERT_TRUE(Await([] { return IsAt(CampaignScreen::MainMenu); }));
    }

    // Any box on the way is answered.
    bool ReachesMap() {
        // OK is pressed before every look at the scene, so it doesn't matter how many boxes come
        // up or when.
        return Await([this] {
            PressOk();
            return SceneManager::I()->GetSubSceneType() == SceneType::Map;
        });
    }

    // The null check has to come first, as there may be no manager while the campaign is closed.
    // The layout state alone is not enough: the screen must also be open and take input before a
    // test acts on it.
    static bool IsAt(CampaignScreen screen) {
        const auto ui = PommPresentCampaignUiManager::I();
        return ui && ui->IsOpened() && ui->IsInputEnabled() && ui->GetLayoutState() == int(screen);
    }
    void GoTo(CampaignScreen screen) {
        PommPresentCampaignUiManager::I()->ChangeTo(screen);
        ASSERT_TRUE(Await([=] { return IsAt(screen); }));
    }
    // Asks for the current layout on every call, because ChangeTo puts another one in its place.
    // The result is dereferenced unchecked, so a screen must be up, as it is after OpenMenu or
    // GoTo.
    static SceneUiLayoutBase& Layout() {
        return *Ref<SceneUiLayoutBase>::From(PommPresentCampaignUiManager::I()->CurrentUiLayout());
    }
};

TEST_F(PresentCampaignTest, WhatCanNotBeShownLeadsToTheMap) {
    int fault = 0;
    // The handler holds fault by reference, so installing it once serves all four rounds: a
    // refusal, a changed type, an asset that isn't there and an answer without its present part.
    StandIn::I().On<Net::CampaignTopApi>([&](auto&, auto& response) {
        if (fault == 0) throw StandIn::Refusal{.message = "no"};
        if (fault == 1) response.Campaign->Type = Net::CampaignType(9);
        if (fault == 2) response.Campaign->OutGameAsset = "nothing";
        if (fault == 3) response.CharaPresentCampaign = nullptr;
    });
    for (; fault < 4; ++fault) {
        OpenCampaign();
        // Every round starts on the map, so without this wait ReachesMap would succeed before the
        // campaign had even been entered.
        ASSERT_TRUE(Await([] { return SceneManager::I()->GetSubSceneType() == SceneType::Campaign; }));
        EXPECT_TRUE(ReachesMap()) << fault;
        // Compares two truths: the missing bundle must be named in round 2 and must not be named
        // in the other rounds.
        EXPECT_EQ(TakeError().find("nothing.ab") != std::string::npos, fault == 2);
        EXPECT_TRUE(Await([] { return Header().IsShow() && Footer().IsShow(); }));
        Frames(60);
    }
}

TEST_F(PresentCampaignTest, ARefusedPresentLeadsBackToTheMenuOrOut) {
    OpenMenu();
    // Installed after OpenMenu, so the menu opens normally and only the present itself is refused.
    StandIn::I().On<Net::CampaignActionApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    Presents().SelectedCharaID = 1005;
    PommPresentCampaignUiManager::I()->ChangeTo(CampaignScreen::DizuDad);
    // The comma drops the result of PressOk, and Await sees only whether the menu is back.
    EXPECT_TRUE(Await([this] { return PressOk(), IsAt(CampaignScreen::MainMenu); }));
    EXPECT_EQ(Presents().PresentCnt, 2);

    // The refusal of the action stays installed. Now the request for the campaign fails as well,
    // so there is no menu to return to and the way ends on the map.
    StandIn::I().On<Net::CampaignTopApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    PommPresentCampaignUiManager::I()->ChangeTo(CampaignScreen::DizuDad);
    EXPECT_TRUE(ReachesMap());
}

TEST_F(PresentCampaignTest, TheChosenPommStaysChosenInAnyOrder) {
    OpenMenu();
    Presents().CategorySelectedData = {.isRecommended = false, .categoryID = 9};
    GoTo(CampaignScreen::PommSelect);
    const auto list = Layout().Find<PommPresentCampaignSelectPommParts>();
    EXPECT_EQ(TextAt(*list, "Shelf/Title"), "所有噗噗");
    // Looks the label up anew on each call, so the comparisons read what the header shows after a
    // tap and not an object kept from before it.
    const auto shown = [] { return Layout().Object().Find("Safe/Head/Name/campaign_part_header/Name"); };
    const std::string first = shown()->GetComponent<Label>()->text;
    // An empty name would make all the comparisons below succeed without proving anything.
    EXPECT_NE(first, "");
    // The taps add up: Series is tapped while the changes made by Order and Score are still in
    // force.
    for (const char* key : {"Shelf/Sort/Order", "Shelf/Sort/Options/Score", "Shelf/Sort/Options/Series"}) {
        Tap(*list, key);
        EXPECT_EQ(shown()->GetComponent<Label>()->text, first);
    }

    // From a category the way back leads to the categories, from the recommended ones to the menu.
    Layout().EscapeClose();
    EXPECT_TRUE(Await([] { return IsAt(CampaignScreen::PommCategorySelect); }));
    Presents().CategorySelectedData = Net::CharaPresentCampaign::CategorySelectData();
    GoTo(CampaignScreen::PommSelect);
    Layout().EscapeClose();
    EXPECT_TRUE(Await([] { return IsAt(CampaignScreen::MainMenu); }));
}

// Their scores would be sorted by what is known of them, and their movies looked for.
TEST_F(PresentCampaignTest, APommWhoIsNewerThanTheLogInIsOfferedAndAStrangerIsNot) {
    constexpr int NEW = 1006, STRANGER = 99999;
    // Taken out before the campaign opens, as if the log-in had never brought it. The lookup by
    // NEW at the end works only if opening the campaign has brought the data back.
    Data().Chara.Remove(NEW);
    StandIn::I().On<Net::CampaignTopApi>([](auto&, auto& response) {
        response.CharaPresentCampaign->PresentCnt = 1;
        auto& offered = response.CharaPresentCampaign->PresentCharas;
        // Leaves NEW as the only known offer, then adds the stranger. Two are sent, and the one
        // left at the end shows that the stranger was dropped.
        offered.RemoveIf([](const auto& each) { return each.CharaId != NEW; });
        Net::CharaPresentCampaignContent stranger;
        stranger.CharaId = STRANGER;
        offered.Add(stranger);
    });
    OpenMenu();
    Presents().CategorySelectedData = {.isRecommended = false, .categoryID = 9};
    GoTo(CampaignScreen::PommSelect);
    EXPECT_EQ(TextAt(Layout(), "Safe/Head/Name/campaign_part_header/Name"), Data().Chara.Get(NEW)->Name);
    EXPECT_EQ(Presents().PresentCharas.size(), 1u);
}

TEST_F(PresentCampaignTest, EachCategoryIsOnTheScreen) {
    StandIn::I().On<Net::CampaignTopApi>([](auto&, auto& response) {
        response.CharaPresentCampaign->PresentCnt = 1;
        // Repeats the first category until there are nine, so the answer must already hold at
        // least one.
        auto& categories = response.CharaPresentCampaign->PresentCategories;
        while (categories.size() < 9) categories.Add(categories[0]);
    });
    OpenMenu();
    GoTo(CampaignScreen::PommCategorySelect);
    Frames(1);
    TakeScreenshot("photo/categories");
    const auto buttons = Layout().Object().FindComponents<PommPresentCampaignCategoryButton>();
    EXPECT_EQ(buttons.size(), 9u);
    const auto screen = RectOf(Layout().Object()).WorldCorners();
    // Corners 0 and 2 lie diagonally opposite each other, so they span the whole screen.
    const Rect seen{Vec2(screen[0]), Vec2(screen[2])};
    for (const auto& button : buttons)
        for (const Vec3 corner : RectOf(button->Object()).WorldCorners()) EXPECT_TRUE(seen.Contains(Vec2(corner)));
}

TEST_F(PresentCampaignTest, TicketsDecideAboutTheFirstScreen) {
    // Tickets in hand decide first: with 3 of them the menu opens although no more can be had.
    // Only at 0 does Acquirable choose between the other two screens. The first row names its type
    // because the bare braces after it have none to deduce.
    for (const auto& [tickets, mayGetMore, screen] : {std::tuple(3, false, CampaignScreen::MainMenu),
                                                      {0, true, CampaignScreen::GetTicket},
                                                      {0, false, CampaignScreen::TicketAllUsed}}) {
        Net::CharaPresentCampaign campaign;
        campaign.PresentCnt = tickets;
        campaign.Acquirable = mayGetMore;
        EXPECT_EQ(PommPresentCampaignUiManager::StyleOf(campaign), screen);
    }
}

TEST_F(PresentCampaignTest, OnlyTheServersOwnPagesOpen) {
    // Pasted behind a host name, a path that begins with @ would turn that host into a user name
    // and lead to another site. The page that opens comes last, so its view can't still be open
    // when a refused path is checked.
    for (const auto& [path, opens] : {std::pair("@elsewhere.example/", false), {"", false}, {"/web/news", true}}) {
        OpenCampaignPage(path);
        Frames(30);
        EXPECT_EQ(CommonUIManager::I()->IsOpenWebView(), opens) << path;
    }
}

}
