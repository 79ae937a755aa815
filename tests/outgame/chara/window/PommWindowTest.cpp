#include "Screenshot.h"
#include "core/sound/SoundManager.h"
#include "core/view/LightManager.h"
#include "data/TimeManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/UserCharaData.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "model/chara/CharaChange.h"
#include "model/chara/CharaTop.h"
#include "model/player/RewardData.h"
#include "model/player/UserUpdateResource.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "outgame/chara/plus/UIPommPlusDialog.h"
#include "outgame/chara/view/UICharaInfo.h"
#include "outgame/chara/window/CharaQuestCancelDialog.h"
#include "outgame/chara/window/UICharaSupport.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/HubWorld.h"
#include "standin/StandIn.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

// The window of a player with three pages of pomms.
class PommWindowTest : public HubWorld {
protected:
    // The tests count on PLUM being the partner at the start and MINT being one of his supports.
    static constexpr int PLUM = 1001, SUN = 1002, MINT = 1003, SKY = 1004;
    static constexpr int PUMPKIN = 9;  // with a friend

    void SetUp() override {
        // The player is made before the hub is set up, so that the hub starts with him.
        MakeVeteran();
        HubWorld::SetUp();
    }

    static UISetMyPomm& Window() { return *Hub().DeckOrganize(); }
    static CharaPageListMyPomm& List() { return *Window().Object().FindComponent<CharaPageListMyPomm>(); }
    // The partner as the client's data has him. The server's player is read separately below,
    // because a refused or unsent change must show in neither.
    static int Partner() { return All().User().CharaId; }
    static int PartnerAtServer() { return ThePlayer().User->CharaId; }

    void Open() {
        Tap(Footer(), "Bar/Partner");
        ASSERT_TRUE(Await([] { return Window().IsOpened(); }));
        Frames(90);
    }
    void Choose(int charaId) {
        // The page is turned first, since FindCell finds nothing for a pomm that has no cell, and
        // its result is used here without a check.
        Window().ShowPommPage(charaId);
        Frames(60);
        List().FindCell(charaId)->OnClick();
        Frames(60);
    }
    void Take() { Tap(Window(), "Root/Safe/Take"); }
    void Leave() { Tap(Window(), "Root/Safe/Leave"); }

    // What is asked now; "" for nothing.
    std::string Answer(bool isYes) {
        // Takes the first open dialog, joins the text of its labels and then clicks, so the text
        // is what stood there before the answer. One call answers one dialog; questions that
        // follow each other need a call each, and the 60 frames give the next one time to open.
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>()) {
            if (!box->IsOpened()) continue;
            std::string text;
            for (const auto& label : box->Object().FindComponents<Label>()) text += label->text;
            isYes ? box->OnClickYes() : box->OnClickNo();
            Frames(60);
            return text;
        }
        return "";
    }
    // The dialog is answered even if it asks something else, so a false result doesn't mean that
    // nothing was clicked.
    bool IsAsked(const char* question, bool isYes) { return Answer(isYes).find(question) != std::string::npos; }
};

// ---- Opening and closing

TEST_F(PommWindowTest, GivesBackTheOutGameAsItFoundIt) {
    // Music, light and the camera's settings are changed while the window is open. Taking them as
    // one tuple lets a single comparison show that everything was put back.
    const auto look = [] {
        return std::tuple(SoundManager::I()->CurrentBGMID(), LightManager::I()->CurrentSceneLightType(),
                          Hub().CharaCamera()->IsEnabled(), Hub().CharaCamera()->viewport, Hub().CharaCamera()->depth);
    };
    const auto before = look();
    // The second round finds what a first closing has left behind, such as a changed value that
    // the next opening would take for the original.
    for (int i = 0; i < 2; ++i) {
        Open();
        EXPECT_TRUE(Hub().CharaCamera()->IsEnabled());
        EXPECT_EQ(SoundManager::I()->CurrentBGMID(), 300);
        if (i == 0) TakeScreenshot("pomms/window");
        Leave();
        EXPECT_TRUE(Window().IsClosed());
        EXPECT_EQ(look(), before);
        EXPECT_TRUE(Footer().IsShow());
    }
}

TEST_F(PommWindowTest, AnOpeningWithoutAnAnswerLeavesThePlayerWhereHeWas) {
    // The refusal thrown here is the answer to the request that the opening makes. Once its
    // message has been confirmed, the window has to close by itself and give back the footer and
    // the touch, which the shield would otherwise keep.
    StandIn::I().On<Net::CharaTopApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    Tap(Footer(), "Bar/Partner");
    EXPECT_TRUE(PressOk());
    ASSERT_TRUE(Await([] { return Window().IsClosed(); }));
    Frames(60);
    EXPECT_TRUE(Footer().IsShow());
    EXPECT_FALSE(Hub().Shield()->IsFilled());
}

TEST_F(PommWindowTest, ComesBackFromTheHandbookAsItWas) {
    Visit visit;
    // Stands in for the handbook and merely keeps the visit, so the test itself decides when the
    // handbook closes, by calling onClosed.
    Hub().features.Add(Feature::PommHandbook, Hub(), [&](const Visit& asked) { visit = asked; });
    Open();
    Tap(Window(), "Root/Safe/Shelf/Handbook");
    EXPECT_TRUE(Window().IsClosed());
    EXPECT_TRUE(Footer().IsShow());

    visit.onClosed();
    // Closing the handbook has to open the window again with no tap, and hide the footer and
    // header that were shown in between.
    Frames(90);
    TakeScreenshot("pomms/window-again");
    EXPECT_TRUE(Window().IsOpened() && Hub().CharaCamera()->IsEnabled());
    EXPECT_FALSE(Footer().IsShow() || Header().IsShow());

    // His supports stand where the pomm would.
    Tap(Window(), "Root/Safe/Helpers");
    Tap(Window(), "Root/Safe/Shelf/Handbook");
    visit.onClosed();
    Frames(90);
    TakeScreenshot("pomms/supports-again");
    EXPECT_TRUE(Window().IsShowCharaSupport());
    EXPECT_FALSE(Hub().CharaCamera()->IsEnabled());
    // With the supports open this closes their panel and not the window, which is why the camera
    // comes back here and the window still has to be closed below.
    Leave();
    EXPECT_TRUE(Hub().CharaCamera()->IsEnabled());

    CommonUIManager::I()->EscapeUIList().back()->EscapeClose();
    Frames(60);
    EXPECT_TRUE(Window().IsClosed());
    EXPECT_TRUE(Footer().IsShow() && Header().IsShow());
}

// ---- The partner

TEST_F(PommWindowTest, TheChosenOneIsThePartnerHereAndAtTheServer) {
    Open();
    Choose(SKY);
    TakeScreenshot("pomms/window-chosen");
    Take();
    // Both sides are compared at once, so a change that reached just one of them fails.
    EXPECT_EQ(std::pair(Partner(), PartnerAtServer()), std::pair(SKY, SKY));
    EXPECT_TRUE(List().FindCell(SKY)->Object().Find("Leader")->IsActive());
    Take();  // he can't be chosen again
    Leave();
    EXPECT_TRUE(Window().IsClosed());
}

TEST_F(PommWindowTest, ASecondTapOnOneWhoArrivesLocksNothing) {
    Open();
    Window().ShowPommPage(SKY);
    Frames(60);
    const auto key = Window().Object().Find("Root/Safe/Take")->GetComponent<Button>();
    List().FindCell(SKY)->OnClick();
    // Ends as soon as the key can be used, which is when the pomm has arrived. The second tap
    // follows at once, and must not lock the key again for a pomm that is already there.
    ASSERT_TRUE(Await([&] { return key->isInteractable; }));
    List().FindCell(SKY)->OnClick();
    Frames(60);
    EXPECT_TRUE(key->isInteractable);
}

TEST_F(PommWindowTest, ADiscountThatHasJustBegunIsGranted) {
    // The window has been open once before the discount exists, so a price of 7 can come from
    // nothing but the answer to the second opening.
    Open();
    Leave();
    StandIn::I().On<Net::CharaTopApi>([](const auto&, Net::CharaTopResponse& response) {
        // A copy, so the cached pomm keeps its price and the discount reaches the client through
        // the response alone.
        Net::Chara sky = *Data().Chara.Get(SKY);
        sky.GoldForStackPlus = 7;
        // Five hours ahead, so the discount is still running when the dialog shows the price.
        sky.StackPlusDiscountEndAt = All().Time.CurrentTime().AddHours(5);
        response.StackPlusDiscountCharas.Add(sky);
    });
    Open();
    Choose(SKY);
    Tap(Window(), "Root/Safe/Plus");
    const auto dialog = [] { return Hub().OutgameDialog()->Find<UIPommPlusDialog>(); };
    ASSERT_TRUE(Await([&] { return dialog() && dialog()->IsOpened(); }));
    EXPECT_EQ(TextAt(*dialog(), "Box/Gold/Buy/Price"), "7");
}

TEST_F(PommWindowTest, ARefusedOneIsNotThePartner) {
    StandIn::I().On<Net::CharaChangeApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    Open();
    Choose(SKY);
    Take();
    EXPECT_TRUE(PressOk());
    // The window still has SKY chosen, but the client's data must keep the old partner when the
    // server says no.
    EXPECT_EQ(Partner(), PLUM);

    // The same when he is asked on his way out, after which the footer sends it.
    Leave();
    EXPECT_TRUE(IsAsked("其他噗噗", true));
    EXPECT_TRUE(Window().IsClosed());
    EXPECT_TRUE(PressOk());
    EXPECT_EQ(Partner(), PLUM);
}

TEST_F(PommWindowTest, LeavingWithAnotherOneAsksWhetherHeIsWanted) {
    Open();
    Choose(SKY);
    Leave();
    // A no drops the choice and still closes the window. It doesn't lead back to the list.
    EXPECT_TRUE(IsAsked("其他噗噗", false));
    EXPECT_TRUE(Window().IsClosed());
    EXPECT_EQ(PartnerAtServer(), PLUM);

    Open();
    Choose(MINT);  // who supports the partner
    Leave();
    EXPECT_TRUE(IsAsked("其他噗噗", true));
    // A second question, because MINT is among the supports. It has to be agreed to as well before
    // the change is sent.
    EXPECT_TRUE(IsAsked("正在支援", true));
    EXPECT_TRUE(Window().IsClosed());
    EXPECT_EQ(std::pair(Partner(), PartnerAtServer()), std::pair(MINT, MINT));
    EXPECT_FALSE(Data().SupportContinceCharaId(MINT));
    EXPECT_TRUE(Data().SupportContinceCharaId(PLUM));  // in his place
}

TEST_F(PommWindowTest, OneWhoIsWithAFriendComesHomeForIt) {
    Open();
    Choose(PUMPKIN);
    TakeScreenshot("pomms/window-away");
    Take();
    const auto question = Hub().OutgameDialog()->Find<CharaQuestCancelDialog>();
    ASSERT_TRUE(question && question->IsOpened());
    TakeScreenshot("pomms/call-back");
    question->OnClickNo();
    Frames(60);
    // After a no, neither the partner nor the request with the friend has changed, so the same
    // dialog can be asked for again by the next Take.
    EXPECT_EQ(std::pair(Partner(), PartnerAtServer()), std::pair(PLUM, PLUM));
    Take();
    question->OnClickYes();
    Frames(60);
    EXPECT_TRUE(question->IsClosed());
    // A yes does two things in turn: the pomm is called back, which removes his request from the
    // client's data, and then he becomes the partner.
    EXPECT_FALSE(Data().UserRequestCharaQuest.ContainsKey(PUMPKIN));
    EXPECT_EQ(PartnerAtServer(), PUMPKIN);
    Leave();
    EXPECT_TRUE(Window().IsClosed());
}

TEST_F(PommWindowTest, OneWhoHasComeBackIsMetInTheTownFirst) {
    Open();
    Choose(PUMPKIN);
    // Changed in the client's data after he was chosen, so the status has to be looked at when
    // Take is pressed and not when the cell was tapped.
    Data().UserRequestCharaQuest.Get(PUMPKIN)->Status = Net::UserRequestCharaQuestStatus::Complete;
    Take();
    EXPECT_TRUE(IsAsked("回来啦", false));
    EXPECT_EQ(std::pair(Partner(), PartnerAtServer()), std::pair(PLUM, PLUM));
}

// ---- The list

TEST_F(PommWindowTest, TheOrderLastsAndTheChosenOneStaysInView) {
    Open();
    Tap(Window(), "Root/Safe/Shelf/Sort/Sort");
    TakeScreenshot("pomms/window-sort");
    Tap(Window(), "Root/Safe/Shelf/Sort/Options/Level");
    EXPECT_EQ(TextAt(Window(), "Root/Safe/Shelf/Sort/Sort/Text"), "等级");
    // PLUM is the one shown since the opening. Whenever the order changes, the list has to turn to
    // the page that holds him now.
    EXPECT_TRUE(List().FindCell(PLUM));
    const int page = List().CurrentPage();
    Tap(Window(), "Root/Safe/Shelf/Sort/Order");
    EXPECT_TRUE(List().FindCell(PLUM));
    // Takes a place in view rather than an id, since the order of the cells is what is tested.
    const auto levelAt = [](int place) { return Data().UserChara.Get(List().CellInView(place).Id)->Level; };
    // The Order key has turned the sort round, so levels now rise from place 0 to place 7; equal
    // levels pass too.
    EXPECT_LE(levelAt(0), levelAt(7));
    Leave();

    Open();
    EXPECT_EQ(TextAt(Window(), "Root/Safe/Shelf/Sort/Sort/Text"), "等级");
    EXPECT_LE(levelAt(0), levelAt(7));
    Tap(Window(), "Root/Safe/Shelf/Sort/Order");
    // The page was noted before the order was turned round. Turning it back has to lead to that
    // same page, also after the window was closed in between.
    EXPECT_EQ(List().CurrentPage(), page);
}

TEST_F(PommWindowTest, PagesTurnToTheirEndsAndStopForANewOrder) {
    Open();
    // Starts from page 0 instead of the page to which the opening has turned.
    List().SetupCharaList({}, 0);
    const auto idsInView = [] {
        // A set, so the empty cells with their shared id count once: a last page with one pomm
        // gives two ids, however many cells are empty.
        std::set<int> ids;
        for (int i = 0; i < List().CharaCountInPage(); ++i) ids.insert(List().CellInView(i).Id);
        return ids;
    };
    const std::set<int> first = idsInView();
    // There is no page before the first, so the number stays 0 and doesn't wrap to the last one.
    List().PrevPage();
    Frames(40);
    EXPECT_EQ(List().CurrentPage(), 0);
    List().NextPage();
    List().NextPage();  // before the first slide has ended
    Frames(60);
    EXPECT_EQ(List().CurrentPage(), 2);
    EXPECT_EQ(idsInView().size(), 2u);  // one, and empty cells
    List().NextPage();
    Frames(40);
    EXPECT_EQ(List().CurrentPage(), 2);

    // The list is set up again while this slide is still under way. The slide has to stop, or the
    // cells' parent would come to rest away from 0 and show the wrong page.
    List().PrevPage();
    List().SetupCharaList({}, 0);
    Frames(60);
    EXPECT_EQ(idsInView(), first);
    EXPECT_EQ(List().CellInView(0).Object().Parent()->Transform().position, Vec3(0));
}

TEST_F(PommWindowTest, AFingerTurnsThePages) {
    Open();
    List().SetupCharaList({}, 0);
    Frames(30);
    const auto swipe = [&](Vec2 from, Vec2 way) {
        Input& input = Input::I();
        // Every touch gets an input frame of its own and one frame of the game, as a real finger
        // would, so that no press, move or release is swallowed by the next.
        const auto step = [&](const auto& touch) {
            input.BeginFrame();
            touch();
            Frames(1);
        };
        step([&] { input.Press(from); });
        // The way is made in five equal parts: for {-120, 20} the finger moves by -24 and 4 at a
        // time.
        for (int i = 1; i <= 5; ++i) step([&] { input.Move(from + way * (float(i) / 5)); });
        step([&] { input.Release(); });
        input.BeginFrame();
        Frames(60);
        return List().CurrentPage();
    };
    const Vec2 onACell(250, 400);
    EXPECT_EQ(swipe(onACell, {-120, 20}), 1);
    EXPECT_EQ(Window().Object().FindComponent<UICharaInfo>()->CharaId(), PLUM) << "a swipe taps nothing";
    // This one goes further along y, 130, than along x, 120, so it turns no page. The next has the
    // same 120 with nothing along y, and does.
    EXPECT_EQ(swipe(onACell, {120, 130}), 1);
    EXPECT_EQ(swipe(onACell, {120, 0}), 0);
    EXPECT_EQ(swipe({152, 163}, {330, 0}), 2) << "by the slider";
}

TEST_F(PommWindowTest, WhatAWindowAboveBringsComesInAndThePlayerKeepsHisPlace) {
    Open();
    Choose(PLUM);  // the last one on his page
    const auto charas = Catalogue::Charas();
    // Needs a catalogue with at least one pomm that the player doesn't own.
    const int stranger = std::ranges::find_if(charas, [](const auto& one) { return !ThePlayer().Owned(one.Id); })->Id;
    Net::UserUpdateResource news{.User = ThePlayer().User};
    news.UserCharas.Add(ThePlayer().GivePomm(stranger)->UserChara);
    news.Save();
    Frames(30);
    // PLUM was the last on his page, so a newcomer sorted before him pushes him to the next one.
    // The list has to follow him there, and the newcomer is then found one page back.
    EXPECT_TRUE(List().FindCell(PLUM));
    EXPECT_EQ(List().SelectedId(), PLUM);
    List().PrevPage();
    Frames(60);
    EXPECT_TRUE(List().FindCell(stranger));

    UICharaInfo& info = *Window().Object().FindComponent<UICharaInfo>();
    info.OnClickFavoriteButton();  // the server hasn't heard of it yet
    const auto marked = Data<UserCharaData>().Get(PLUM);
    const int page = List().CurrentPage();
    Net::UserUpdateResource copies{.User = ThePlayer().User};
    // The server's copy has the new score but not the mark that was just set. Saving it has to
    // take over the score and keep the client's own mark with its time.
    copies.UserCharas.Add(ThePlayer().GivePomm(PLUM)->UserChara);
    copies.Save();
    Frames(30);
    EXPECT_EQ(List().CurrentPage(), page);
    EXPECT_EQ(TextAt(info, "Level/Score"), std::to_string(ThePlayer().Owned(PLUM)->Score));
    EXPECT_EQ(Data<UserCharaData>().Get(PLUM)->IsFavorite, marked->IsFavorite);
    EXPECT_EQ(Data<UserCharaData>().Get(PLUM)->FavoriteAt.UnixSeconds(), marked->FavoriteAt.UnixSeconds());
}

// ---- Supports

TEST_F(PommWindowTest, PommsJoinAndLeaveTheSupports) {
    ThePlayer().MaxStageId = 11005;  // which has opened three places
    // The -1 is a free place, which SKY takes below; after that the list is full.
    ThePlayer().SupportCharaIds = {SUN, MINT, -1};
    Open();
    Tap(Window(), "Root/Safe/Helpers");
    const auto label = [] { return TextAt(Window(), "Root/Safe/Take/Text"); };
    const auto isUsable = [] {
        return Window().Object().Find("Root/Safe/Take")->GetComponent<Button>()->isInteractable;
    };
    EXPECT_FALSE(isUsable());  // the partner supports nobody
    Choose(SKY);
    EXPECT_EQ(label(), "加入支援");
    Take();
    // Compared as sets, since the place that a pomm gets doesn't matter here.
    EXPECT_EQ(std::set(Data().SupportList.begin(), Data().SupportList.end()), (std::set{SUN, MINT, SKY}));
    EXPECT_EQ(label(), "取消支援");
    TakeScreenshot("pomms/supports");
    Choose(PUMPKIN);
    EXPECT_FALSE(isUsable());  // all places are taken
    Choose(SUN);
    Take();
    // Once SUN has been taken out, nobody is framed, and the key asks for a choice instead of
    // offering one.
    EXPECT_EQ(label(), "请选择噗噗");
    EXPECT_FALSE(Data().SupportContinceCharaId(SUN));

    Tap(Window(), "Root/Safe/Supports/Auto");
    EXPECT_FALSE(Data().SupportHasSpace());
    // Which pomms the automatic choice takes isn't fixed here, so the shown total is compared with
    // the score in the client's data.
    EXPECT_EQ(TextAt(Window(), "Root/Safe/Supports/Total/Score"), fmt::format("+{}", Data().SupportScore));
    // A tap on a filled place frames the pomm in it, so the key offers to take him out.
    Tap(Window(), "Root/Safe/Supports/Slot2");
    EXPECT_EQ(label(), "取消支援");

    Window().EscapeClose();  // the panel first, as with the key on the screen
    Frames(40);
    EXPECT_EQ(label(), "设为队长");
    EXPECT_TRUE(Hub().CharaCamera()->IsEnabled());
    Leave();
    EXPECT_TRUE(Window().IsClosed());
}

// Not with the one that he looked at before, which the panel hides.
TEST_F(PommWindowTest, BesideTheSupportsTheKeysAreAboutTheFramedOne) {
    ThePlayer().MaxStageId = 11005;
    ThePlayer().SupportCharaIds = {SUN, MINT, -1};
    Visit bonus;
    Hub().features.Add(Feature::ThemeBonus, Hub(), [&](const Visit& asked) { bonus = asked; });
    Open();
    const int partner = Partner();
    Choose(SKY);
    Tap(Window(), "Root/Safe/Helpers");
    Choose(SUN);
    Tap(Window(), "Root/Safe/Shelf/Theme");
    // SKY was chosen in the window and SUN in the panel, so an id of SKY would mean that the key
    // still follows the hidden choice.
    EXPECT_EQ(bonus.argument.As<int>(), SUN);

    const auto total = [] { return TextAt(Window(), "Root/Safe/Supports/Total/Score"); };
    const std::string before = total();
    const int copies = ThePlayer().Owned(SUN)->StackCnt;
    Tap(Window(), "Root/Safe/Plus");
    Frames(60);
    TakeScreenshot("pomms/plus-for-support");
    const auto dialog = Hub().OutgameDialog()->Find<UIPommPlusDialog>();
    ASSERT_TRUE(dialog && dialog->IsOpened());
    UIPommPlusDialog::CloseShown();
    Frames(60);
    // The copies go straight into the client's data after the dialog has closed. The panel has to
    // notice the change by itself and count its total anew.
    Data().UserChara.Save(ThePlayer().GivePomm(SUN, 10)->UserChara);
    Frames(60);
    EXPECT_EQ(ThePlayer().Owned(SUN)->StackCnt, copies + 10);
    EXPECT_NE(total(), before);

    // SKY is still the window's choice, but this way out asks nothing and changes nothing: the
    // partner stays who he was.
    Window().CloseUI();  // as a link does
    Frames(60);
    EXPECT_TRUE(Window().IsClosed());
    EXPECT_EQ(Partner(), partner);
}

}
