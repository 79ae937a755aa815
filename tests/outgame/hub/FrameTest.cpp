/*
 * Checks what the hub puts around its screens: the bars, the dimming, the layers, the character
 * stage, the partner, event teams and panels. The tests work on the live hub, and handlers set on
 * StandIn answer in place of the server. Many of them note a state, let a dialog or screen change
 * it, and compare after it has closed. Frames have to run between an action and its check wherever
 * something moves or an answer is awaited.
 */
#include "Screenshot.h"
#include "core/sound/SoundManager.h"
#include "core/view/LightManager.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "model/banner/MiniBanner.h"
#include "model/chara/CharaChange.h"
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/UserChara.h"
#include "model/social/BestFriend.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/stage/StageClearConditionDialog.h"
#include "outgame/web/UrlUtil.h"
#include "platform/native/NativeManager.h"
#include "standin/StandIn.h"
#include "standin/phone/Phone.h"
#include "tutorial/LocalTutorials.h"
#include "ui/screen/OutGamePanel.h"

using namespace Orbwell;

namespace {

class FrameTest : public HubWorld {
protected:
    // The header comes first and the footer second, so (true, false) means that the header alone
    // is in view.
    static std::pair<bool, bool> Bars() { return {Header().IsShow(), Footer().IsShow()}; }
    static bool IsDim() { return IsShown(*Hub().OutgameDialog(), "Dim/Shade"); }
};

TEST_F(FrameTest, ADialogGivesBackExactlyWhatItTookOutOfTheView) {
    UIOutGameDialog& hub = *Hub().OutgameDialog();
    // With the footer hidden beforehand, closing the dialog must bring back the header alone. A
    // hub that simply showed both bars again would fail here.
    Footer().HideImmediate();
    for (const bool isDestroyed : {false, true}) {
        auto& dialog = hub.Kept<StageClearConditionDialog>();
        EXPECT_TRUE(hub.OpenOver(dialog));
        // The dialog is open already, so a second opening has to be refused; the single close
        // below must be enough to undo it.
        EXPECT_FALSE(hub.OpenOver(dialog));
        Frames(30);
        EXPECT_EQ(Bars(), std::pair(false, false));
        EXPECT_TRUE(IsDim());

        // A dialog that is destroyed while open never gets its closing tap, and still the header
        // and the light have to come back.
        if (isDestroyed) hub.Release<StageClearConditionDialog>();
        else dialog.OnClickClose();
        Frames(30);
        EXPECT_EQ(Bars(), std::pair(true, false));
        EXPECT_FALSE(IsDim());
    }
}

TEST_F(FrameTest, TheFooterIsAsWideAsItsButtonsThatLeadSomewhere) {
    const RectTransform& dock = RectOf(*Footer().Object().Find("Bar/Dock"));
    // Friends and Street are tied to an object that is then destroyed, so they lead nowhere. The
    // width measured after that is the one without them.
    GameObject& nobody = Hub().Object().AddChild("Nobody");
    Hub().features.Add(Feature::Friends, nobody);
    Hub().features.Add(Feature::Street, nobody);
    nobody.DestroyNow();
    Hub().features.Add(Feature::EventStandBy, Hub());  // the buttons look again
    Frames(2);
    const float narrow = dock.Size().x;
    EXPECT_FALSE(IsShown(Footer(), "Bar/Friends"));

    Action<> close;
    // Now Friends has a living owner and the dock grows. The visit's onClosed is kept, so the test
    // itself decides when the visit ends; until then the footer stays away.
    Hub().features.Add(Feature::Friends, Footer(), [&](const Visit& visit) { close = visit.onClosed; });
    Tap(Footer(), "Bar/Friends");
    EXPECT_GT(dock.Size().x, narrow);
    EXPECT_EQ(Bars(), std::pair(true, false));
    close();
    EXPECT_EQ(Bars(), std::pair(true, true));

    Footer().HideAllButton();
    EXPECT_FALSE(IsShown(Footer(), "Bar/Friends") || IsShown(Footer(), "Bar/Map"));
    EXPECT_TRUE(IsShown(Footer(), "Bar/Partner"));
}

TEST_F(FrameTest, AButtonWearsTheFirstPickupThatIsDue) {
    const auto pickup = [](int id, int seconds) {
        Net::PickupFooter made;
        made.Id = id;
        made.Image = id == 1 ? "chara_low_sun" : "chara_low_sky";
        made.Type = Net::PickupFooterType::Map;
        made.EndAt = All().Now() + TimeSpan::FromSeconds(seconds);
        return made;
    };
    // Gives the footer 20 frames to notice the changed data, then returns the name of what hangs
    // in the pickup's place, or an empty text if there is no such place.
    const auto worn = [this] {
        Frames(20);
        const auto place = Footer().Object().Find("Bar/Map/Map_PickupFooter");
        return place ? place->Children().at(0)->name : "";
    };
    All().Data.PickupFooters = {pickup(1, 60), pickup(2, 600)};
    EXPECT_EQ(worn(), "chara_low_sun");
    // The first pickup ended a second ago, so the second one, which has about ten minutes left,
    // takes its turn.
    All().Data.PickupFooters[0].EndAt = All().Now() - TimeSpan::FromSeconds(1);
    EXPECT_EQ(worn(), "chara_low_sky");
    All().Data.PickupFooters = {pickup(1, 60), pickup(2, 600)};  // it keeps what it wears
    EXPECT_EQ(worn(), "chara_low_sky");
    All().Data.PickupFooters = {};
    EXPECT_EQ(worn(), "");
}

TEST_F(FrameTest, ALinkWaitsUntilNoDialogIsOpenAndIsFollowedOnceIfThePlayerLikes) {
    std::vector<std::string> codes;
    // Without this flag the player would not be asked about the link, as the next test shows.
    LocalTutorials::SaveInstructionFlag("outgame_friendlist");
    // Notes the code of each request and then refuses it, so the test can count what was sent
    // without a friend being made.
    StandIn::I().On<Net::BestFriendRegisterApi>([&](const auto& request, auto&) {
        codes.push_back(*request.Code);
        throw StandIn::Refusal{.type = Net::ExceptionType::Custom};
    });
    CommonUIManager::I()->OpenOKDialog("busy");
    Phone::I().startParam = "/bf/add?code=A1B2&from=chat";
    world.onPause(false);
    Frames(40);
    EXPECT_TRUE(codes.empty());

    const auto answer = [](Dialog::Result result) {
        // Closed boxes may be found as well, so the answer goes to those that are open.
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (box->IsOpen()) box->OnButton(result);
    };
    PressOk();
    // The codes are checked before each answer. In the second round this proves that the earlier
    // No sent nothing, and that Yes is needed for the request.
    for (const auto result : {Dialog::Result::No, Dialog::Result::Yes}) {
        Phone::I().startParam = "/bf/add?code=A1B2&from=chat";
        world.onPause(false);
        Hub().ResetCheckStartParamTime();
        Frames(60);
        TakeScreenshot("friends/link");
        EXPECT_TRUE(codes.empty());
        answer(result);
        Frames(40);
    }
    // The hub looks twice more although no new link has come. The one A1B2 in the list shows that
    // a link already answered is not followed again.
    for (int i = 0; i < 2; ++i, Frames(20)) Hub().ResetCheckStartParamTime();
    EXPECT_EQ(codes, std::vector<std::string>{"A1B2"});
}

TEST_F(FrameTest, AFriendsLinkWaitsForANewcomerToKnowHisList) {
    LocalTutorials::SetBitsOf("old", 0);
    Phone::I().startParam = "/bf/add?code=A1B2";
    world.onPause(false);
    // Makes the hub look for a link again. PressOk both tells whether a box was there and answers
    // it, so asking has the effect of saying yes.
    const auto isAsked = [this] {
        Hub().ResetCheckStartParamTime();
        Frames(40);
        return PressOk();
    };
    EXPECT_FALSE(isAsked());
    // The start parameter is empty from here on. If the question still comes once the list is
    // known, the link must have been kept since the first start.
    Phone::I().startParam = "";
    NativeManager::I()->ResetLeatestStartParam();  // as he starts the game on another day
    LocalTutorials::SaveInstructionFlag("outgame_friendlist");
    EXPECT_TRUE(isAsked());
    isAsked();  // he reads what has come of it
    EXPECT_FALSE(isAsked());
}

// The server's content names them. The castle's comes with the map.
TEST_F(FrameTest, EveryPlaceThatLinksNameIsThere) {
    for (const char* place : {"accountSetting", "campaign", "event", "friendCreate", "goldPurchasePack", "hoarden",
                              "map", "mission", "pomm", "portal", "premium", "present", "street", "treasure"})
        EXPECT_TRUE(UrlUtil::I().places.contains(place)) << place;
}

// ---- Layers

TEST_F(FrameTest, TheShieldAndTheFadeLieBeforeEveryCameraAndOrder) {
    // A key that fills the screen, at order 2000 of the Overlay layer. It takes the touch in the
    // middle of the screen unless something lies before it.
    world.templates.Describe("Highest", R"({"Canvas": {"sortingLayer": "Overlay", "sortingOrder": 2000}, "children": [
        {"name": "Key", "anchor": "Fill", "size": [0, 0], "Image": {}}]})");
    const GameObject& highest = Instantiate("Highest", Hub().FrontUiCamera()->Object());
    const auto touched = [] { return EventSystem::I().HitAt(Device::I().screenSize / 2.f); };
    EXPECT_EQ(touched(), highest.Find("Key"));
    {
        // The shield is up as long as this Guard lives. After the closing brace the key has to be
        // reached again.
        const Guard shield = Hub().Shield()->Hold();
        EXPECT_EQ(touched(), Hub().Shield()->Object().Find("Fill"));
    }
    EXPECT_EQ(touched(), highest.Find("Key"));

    // The fade is given the same camera as the key, so the camera's depth can't be what puts it in
    // front.
    Hub().SetFadeCamera(Hub().FrontUiCamera());
    Hub().FadeOut();
    Frames(60);
    EXPECT_NE(touched(), highest.Find("Key"));
}

TEST_F(FrameTest, TheCharacterStageIsGivenBackInWhicheverOrderItsScreensClose) {
    // Puts what a screen may change on the stage into one tuple: the camera, the height of the
    // root, the turn of the model and the light. Comparing two of them shows whether anything was
    // left behind.
    const auto look = [] {
        const Camera& camera = *Hub().CharaCamera();
        return std::tuple(camera.IsEnabled(), camera.depth, camera.viewport, camera.Object().Transform().position,
                          Hub().CharaRoot()->position.y, Hub().CharaModel()->EulerAngles(),
                          LightManager::I()->CurrentSceneLightType());
    };
    const auto before = look();
    for (const bool isFirstClosedFirst : {false, true}) {
        Guard window = Hub().CharaStage()->Take({.screen = Hub().DeckOrganize()->CachedCanvas(),
                                                 .width = 0.49f,
                                                 .height = 25,
                                                 .light = SceneLightType::MyPomm});
        EXPECT_EQ(Hub().CharaRoot()->position.y, 25);
        EXPECT_FLOAT_EQ(Hub().CharaCamera()->viewport.max.x, 0.49f);
        Hub().CharaCamera()->SetEnabled(true);
        const auto shown = look();

        Guard card = Hub().CharaStage()->Take({.height = 40, .light = SceneLightType::GachaUI});
        // These changes go straight to the camera and the model, not through Take. Giving the
        // stage back has to undo them as well.
        Hub().CharaCamera()->SetEnabled(false);
        Hub().CharaCamera()->Object().Transform().position.z -= 8;
        Hub().CharaModel()->SetEulerAngles({0, 90, 0});
        // If the card closes first, the window's look must return in between. In the other round
        // the window closes beneath the card, and the look at the end is what counts. Here the
        // card is given back a second time below, which must change nothing.
        if (!isFirstClosedFirst) {
            card.GiveBack();
            EXPECT_EQ(look(), shown);
        }
        window.GiveBack();
        card.GiveBack();
        EXPECT_EQ(look(), before);
    }
}

// ---- The partner

TEST_F(FrameTest, ThePlayerChoosesAnotherPartnerFromHisList) {
    std::vector<int> heard;
    Footer().onUpdateMyChara.Add([&](int charaId) { heard.push_back(charaId); });
    const auto face = Footer().Object().Find("Bar/Partner/Icon")->GetComponent<Image>();
    const Ref<Sprite> before = face->sprite;
    UISetMyPomm& list = *Hub().DeckOrganize();

    Tap(Footer(), "Bar/Partner");
    EXPECT_EQ(Bars(), std::pair(false, false));
    Tap(list, "Root/Safe/Take");  // the partner that he has
    EXPECT_TRUE(list.IsOpened());
    Tap(list, "Root/Safe/Leave");
    // Taking the partner he already has leaves the list open and tells the listeners nothing.
    EXPECT_TRUE(heard.empty());

    Tap(Footer(), "Bar/Partner");
    // The cell is found by its Id, so the order of the list doesn't matter.
    for (const auto& cell : list.Object().FindComponents<UIListCharaOrganize>())
        if (cell->Id == 1004) cell->OnClick();
    EXPECT_EQ(TextAt(list, "Root/Safe/Panel/Info/Header/Name"), "天天");
    Frames(60);
    Tap(list, "Root/Safe/Take");
    Tap(list, "Root/Safe/Leave");
    EXPECT_EQ(All().User().CharaId, 1004);
    EXPECT_EQ(heard.at(0), 1004);
    EXPECT_NE(face->sprite, before);
    EXPECT_EQ(TextAt(Footer(), "Bar/Partner/Level"), fmt::format("Lv.{}", All().User().MyChara()->Level));
    All().User().MyChara()->Level = 47;  // wherever he learns
    Frames(1);
    EXPECT_EQ(TextAt(Footer(), "Bar/Partner/Level"), "Lv.47");
    EXPECT_EQ(Bars(), std::pair(true, true));
}

TEST_F(FrameTest, ARefusedChangeLeavesThePartnerAndHisFace) {
    // The change is refused, so the player has to be told in a box, and his partner must still be
    // 1001 with the same face.
    StandIn::I().On<Net::CharaChangeApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    const auto face = Footer().Object().Find("Bar/Partner/Icon")->GetComponent<Image>();
    const Ref<Sprite> before = face->sprite;
    Footer().ChangeMyChara(1002);
    Frames(60);
    EXPECT_TRUE(PressOk());
    EXPECT_EQ(All().User().CharaId, 1001);
    EXPECT_EQ(face->sprite, before);
}

// ---- Teams of events

TEST_F(FrameTest, ATeamIsSentWithTheLatestMarksAndKnownToHaveChanged) {
    // The parameter is auto because the test passes an array and the handler passes the ids of the
    // request. The answer thus holds the very members that were sent.
    const auto teamOf = [](const auto& charaIds) {
        const auto team = std::make_shared<Net::UserEventTeam>();
        team->EventTeam = std::make_shared<Net::EventTeam>();
        team->EventTeam->EventId = 7;
        // Three ids are put in, but the amount is 2, so 1003 must not count as a member below.
        team->EventTeam->MemberAmount = 2;
        for (const int id : charaIds) {
            team->Members.Add(std::make_shared<Net::EventTeamMember>());
            team->Members[team->Members.size() - 1].CharaId = id;
        }
        return team;
    };
    Net::EventTeamUpdateRequest sent;
    StandIn::I().On<Net::EventTeamUpdateApi>([&](auto& request, auto& response) {
        sent = request;
        response.UserEventTeam = teamOf(request.CharaIds);
    });
    EXPECT_FALSE(Hub().IsMatchCharaIdOnMember());
    All().Data.UpdateTeam(teamOf(std::array{1001, 1002, 1003}));
    // The members are remembered as they are now. They match until 1004 joins, and the last check
    // must then say that they differ.
    Hub().KeepCurrentTeamPomm();
    EXPECT_TRUE(Hub().IsMatchCharaIdOnMember(7));
    EXPECT_FALSE(Hub().HasCharaIdOnMember(1003));

    Net::CharaFavoriteStateApplier mark;
    // The same character is marked twice, first false and then true. The request may carry one
    // entry for him, and it has to be the later one.
    for (const bool isFavorite : {false, true}) {
        mark.IsFavorite = isFavorite;
        Hub().AddFavoriteStateChangeLog(*All().User().MyChara(), mark);
    }
    Hub().UpdateTeamPomm(1, 1004);
    Frames(30);
    EXPECT_EQ(sent.EventId, 7);
    ASSERT_EQ(sent.CharaFavoriteStateAppliers.size(), 1u);
    EXPECT_TRUE(sent.CharaFavoriteStateAppliers[0].IsFavorite);
    EXPECT_TRUE(Hub().HasCharaIdOnMember(1004));
    EXPECT_FALSE(Hub().IsMatchCharaIdOnMember());
}

// ---- Panels

TEST_F(FrameTest, PanelsRestTheSceneAndGiveItBackItsMusicAndItsBars) {
    // No panel has been added for the Handbook, so the call is refused and the bars stay as they
    // are.
    EXPECT_FALSE(Hub().ToTreasure(OutGameUI::Panel::Handbook));
    EXPECT_EQ(Bars(), std::pair(true, true));
    for (const OutGameUI::Panel type : {OutGameUI::Panel::Treasure, OutGameUI::Panel::Gacha})
        Hub().AddPanel(type, Instantiate<OutGamePanel>(Hub().Object()));
    Hub().StartRoutine(SceneOutGame::Current()->LoadMedalRoomSceneAsync());
    ASSERT_TRUE(Await([] { return !SceneManager::I()->IsSubSceneChangeWorking(); }));
    Footer().ShowImmediate();
    // Track 1 plays before the panels open, so that its return can be told from the 405 heard
    // while Gacha is up.
    SoundManager::I()->PlayBGM(1);
    Frames(60);
    const auto canvas = SceneManager::I()->GetSubScene()->Object().FindComponent<Canvas>();

    EXPECT_TRUE(Hub().ToTreasure(OutGameUI::Panel::Treasure));
    Frames(60);
    EXPECT_FALSE(canvas->IsEnabled());
    // Gacha is opened from within Treasure. Treasure then counts as closed, though the scene
    // behind still rests.
    EXPECT_TRUE(Hub().OpenTreasure(OutGameUI::Panel::Gacha));
    Frames(60);
    EXPECT_TRUE(Hub().IsClosedTreasure());
    EXPECT_EQ(SoundManager::I()->CurrentBGMID(), 405);

    // One call ends the whole visit: the canvas is drawn again and the earlier music returns,
    // without a second close for the panel opened first.
    Hub().CloseTreasure();
    Frames(60);
    EXPECT_TRUE(canvas->IsEnabled());
    EXPECT_EQ(SoundManager::I()->CurrentBGMID(), 1);
    EXPECT_EQ(Bars(), std::pair(true, false));  // this room has no footer
}

}
