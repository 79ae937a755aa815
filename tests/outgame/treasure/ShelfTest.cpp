#include "Screenshot.h"
#include "data/cache/UserTreasureData.h"
#include "model/map/Map.h"
#include "model/mission/AdMission.h"
#include "model/ranking/ScoreAttack.h"
#include "model/treasure/TreasureOpening.h"
#include "model/treasure/TreasureTop.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/hub/panel/OutGameCurtainControll.h"
#include "outgame/mission/AdMovie.h"
#include "outgame/shop/gold/GoldChargeDialog.h"
#include "outgame/shop/tickets/JewelDialog.h"
#include "outgame/treasure/ChoiceResetMeansDialog.h"
#include "outgame/treasure/DizuDadDialog.h"
#include "outgame/treasure/ElectedTreasureList.h"
#include "outgame/treasure/TreasureOpenConfirmDialog.h"
#include "outgame/treasure/UITreasureWindow.h"
#include "outgame/web/UIWebView.h"
#include "standin/treasure/Shelf.h"
#include "standin/world/Player.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/PommFaceTutorial.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/ui/TutorialCommonUIManager.h"
#include "ui/message/UIMovieSizeConfirmDialog.h"

using namespace Orbwell;

namespace {

using Panel = OutGameUI::Panel;

// The shelf of a new player: a dozen bubbles, six of which hold a pomm that costs 50.
class ShelfTest : public HubWorld {
protected:
    // A failed ASSERT leaves this helper but not the test that called it, so the test goes on and
    // reports further failures.
    void Open() {
        ASSERT_TRUE(Hub().ToTreasure(Panel::Treasure));
        ASSERT_TRUE(IsReady());
    }
    static UITreasureWindow& Shelf() { return static_cast<UITreasureWindow&>(*Hub().TreasureWindow()); }

    // The player sees the shelf and can go on.
    bool IsReady() {
        using State = OutGameCurtainControll::CurtainState;
        // The window may be open while the shield or the curtain still covers it, so the three
        // conditions have to hold in the same frame.
        const bool isOpen = Await([] {
            return Shelf().IsOpened() && !Hub().Shield()->IsFilled() &&
                   Hub().CurtainControll()->GetCurtainCurrentState(Panel::Treasure) == State::Open;
        });
        // The footer is looked at only after this pause, so something that takes its place shortly
        // after the curtain has opened is noticed too.
        Frames(120);
        return isOpen && IsShown(Shelf(), "Footer");
    }

    // The client's view of the gold, not the server's. After a purchase it shows whether the
    // answer has been taken over.
    static int Gold() { return All().User().Gold; }
    static int Bubbles() { return All().Data.UserTreasure.Count(); }

    template<class T>
    T& Dialog() {
        // Finds the dialog afresh at each try, because it may not exist when the wait begins. An
        // ASSERT cannot be used in a function that returns a value, so a dialog that stays away is
        // reported here and the dereference below still follows.
        EXPECT_TRUE(Await([] {
            const auto dialog = Hub().OutgameDialog()->Find<T>();
            return dialog && dialog->IsOpened();
        }));
        return *Hub().OutgameDialog()->Find<T>();
    }
    // The footer has to be on show, so the shelf must be ready before this is called.
    TreasureOpenConfirmDialog& AskWhatToOpen() {
        Tap(Shelf(), "Footer/Open");
        return Dialog<TreasureOpenConfirmDialog>();
    }
    void AgreeToPay() {
        // The question about payment belongs to the common dialogs, not to the hub's own, so
        // Dialog cannot find it.
        auto& question = CommonUIManager::I()->Common<JewelDialog>();
        ASSERT_TRUE(Await([&] { return question.IsOpened(); }));
        question.OnClickYes();
    }
    // Passes both questions and on the way checks the tick box: the first yes leaves the warning
    // open and brings up a message, and only after that is dismissed is the box ticked and yes
    // given again.
    void AgreeToEmpty() {
        Dialog<TreasureResetConfirmDialog>().OnClickDo();
        auto& warning = Dialog<TreasureResetConfirmWarningDialog>();
        warning.OnClickYes();  // not before he has ticked the box
        Frames(40);
        EXPECT_TRUE(warning.IsOpened());
        PressOk();
        warning.OnClickCheck();
        warning.OnClickYes();
    }
    // Whatever comes out of a treasure, until the shelf is there again.
    void SeeAll() {
        // Ends at once if the footer is still shown, so callers first wait until it has gone. The
        // limit of 100 rounds of 30 frames keeps a show that hangs from holding up the run;
        // IsReady then fails in the test.
        for (int i = 0; i < 100 && !IsShown(Shelf(), "Footer"); ++i, Frames(30)) {
            for (const auto& dialog : CommonUIManager::I()->Object().FindComponents<DizuDadDialog>())
                dialog->OnClickOk();
            if (Hub().ElectList()->IsOpened()) Hub().ElectList()->OnClickOk();
        }
    }

    template<class Endpoint>
    static void Refuse() {
        // The handler throws in place of an answer, so the client meets a refusal and no data.
        StandIn::I().On<Endpoint>([](auto&, auto&) { throw StandIn::Refusal{.message = "later"}; });
    }
};

// Six pomms at 50 make 300, and of the 320 gold a new player has, 20 remain. All twelve bubbles
// go, also those that cost nothing here.
TEST_F(ShelfTest, OpeningAllIsPaidForByItsPommsAndLeavesAnEmptyShelf) {
    Open();
    const auto& question = AskWhatToOpen();
    EXPECT_EQ(TextAt(question, "Box/Once/Price/Text"), "50");
    EXPECT_EQ(TextAt(question, "Box/All/Price/Text"), "300");
    Tap(question, "Box/All");
    AgreeToPay();
    ASSERT_TRUE(Await([] { return !IsShown(Shelf(), "Footer"); }));
    SeeAll();
    EXPECT_TRUE(IsReady());
    EXPECT_EQ(Gold(), 20);
    EXPECT_EQ(Bubbles(), 0);
}

TEST_F(ShelfTest, OneOpeningTakesItsBubblesFromTheShelf) {
    Open();
    int sent = 0;
    StandIn::I().Also<Net::TreasureLotApi>([&](auto& request, auto& response) {
        sent = request.UseGold;
        EXPECT_EQ(response.OpenTreasures.size(), 3u);
    });
    Tap(AskWhatToOpen(), "Box/Once");
    AgreeToPay();
    ASSERT_TRUE(Await([] { return !IsShown(Shelf(), "Footer"); }));
    SeeAll();
    EXPECT_TRUE(IsReady());
    EXPECT_EQ(sent, 50);
    EXPECT_EQ(Gold(), 270);
    EXPECT_EQ(Bubbles(), 9);
}

TEST_F(ShelfTest, WhoHasTooLittleSendsNothing) {
    // One short of the price of 50, on the server and in the client alike, so the two agree about
    // what he has.
    ThePlayer().User->Gold = 49;
    All().Data.SetUserGold(49);
    StandIn::I().On<Net::TreasureLotApi>([](auto&, auto&) { ADD_FAILURE() << "sent"; });
    Open();
    auto& question = AskWhatToOpen();
    Tap(question, "Box/Once");
    // What comes up is a message to dismiss, not the question about payment. The choice stays open
    // behind it and has to be left by its own back button.
    EXPECT_TRUE(PressOk());
    EXPECT_TRUE(question.IsOpened());
    question.OnClickBack();
    EXPECT_TRUE(IsReady());
}

TEST_F(ShelfTest, ANewFaceLeadsFromItToThePomms) {
    Open();
    // Called straight from the open shelf, without playing the lesson that would lead here.
    PommFaceTutorial::OpenMyPommMenu();
    EXPECT_TRUE(Await([] { return Hub().DeckOrganize()->IsOpened(); }));
}

// Whoever can play in the castle already is told so behind the lesson of the shelf.
TEST_F(ShelfTest, NoLessonCoversWhatHasJustBeenOpened) {
    constexpr int CASTLE = 1 << 13;
    // Sets the bits of this domain except bit 13, so the lesson of the castle is the one that can
    // still come.
    LocalTutorials::SetBitsOf(LocalTutorials::DOMAINS[0], ~CASTLE);
    All().Data.Map = std::make_shared<Net::Map>();
    All().Data.Map->ScoreAttack = std::make_shared<Net::ScoreAttack>(Net::ScoreAttack{.CanPlay = true});
    // The manager and the server's player get the same status, so an answer from the server does
    // not contradict what the client believes.
    TutorialManager::I()->SetTutorialTreasure(Net::TutorialTreasureStatus::Now);
    ThePlayer().TutorialTreasure = int(Net::TutorialTreasureStatus::Now);
    // Asked for anew each time: the guide closed at first and the one that comes at the end are
    // not the same showing.
    const auto guide = [] { return TutorialCommonUIManager::I().NowGuideDialog(); };

    ASSERT_TRUE(Hub().ToTreasure(Panel::Treasure));
    ASSERT_TRUE(Await([&] { return guide() && guide()->IsOpened(); }));
    guide()->OnClickCloseButton();
    Frames(60);
    const auto& question = AskWhatToOpen();
    Frames(90);
    Tap(question, "Box/Once");
    AgreeToPay();
    ASSERT_TRUE(Await([] { return !IsShown(Shelf(), "Footer"); }));
    // Long enough for a lesson to push in while the treasures are being shown. It has to wait
    // until SeeAll has brought the shelf back.
    Frames(240);
    EXPECT_FALSE(guide());
    SeeAll();
    EXPECT_TRUE(Await([&] { return bool(guide()); }));
}

// Else he would be asked to open one, and could do nothing else.
TEST_F(ShelfTest, WhoseBubblesHaveAllBurstIsTaughtNothingAboutThem) {
    // Emptied on both sides before the shelf opens, while the status below says that its lesson is
    // due.
    ThePlayer().UserTreasures = {};
    All().Data.UserTreasure.Clear();
    TutorialManager::I()->SetTutorialTreasure(Net::TutorialTreasureStatus::Now);
    Open();
    EXPECT_EQ(Bubbles(), 0);
    EXPECT_FALSE(TutorialManager::I()->IsTutorialPlaying);
}

// Whatever the server refuses, he keeps his bubbles and sees his shelf.
TEST_F(ShelfTest, ARefusalTakesNothingAway) {
    // The four ways of using up bubbles are refused, but not the request for the shelf itself,
    // without which it could not open.
    Refuse<Net::TreasureLotApi>();
    Refuse<Net::TreasureOpenAllApi>();
    Refuse<Net::TreasureLotForTicketApi>();
    Refuse<Net::TreasureDeleteAnytimeApi>();
    Open();
    // A refused opening must not use up the free one, so this is expected to be still set after
    // both rounds.
    TutorialManager::I()->IsTutorialFreeLottery = true;
    // Since a refusal changes nothing, the same 12 bubbles and 320 gold hold after each of the
    // four attempts, and the next one can start from the shelf as it stands.
    const auto isRefused = [this] {
        EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
        Frames(40);
        PressOk();
        EXPECT_TRUE(IsReady());
        EXPECT_EQ(Bubbles(), 12);
        EXPECT_EQ(Gold(), 320);
    };
    for (const char* key : {"Box/Once", "Box/All"}) {
        SCOPED_TRACE(key);
        Tap(AskWhatToOpen(), key);
        AgreeToPay();
        isRefused();
    }
    EXPECT_TRUE(TutorialManager::I()->IsTutorialFreeLottery);
    // A ticket has a question of its own in place of the one about payment.
    Tap(AskWhatToOpen(), "Box/Ticket");
    Dialog<TreasureOpenTicketConfirmDialog>().OnClickDo();
    isRefused();
    Tap(Shelf(), "Footer/Reset");
    Dialog<ChoiceResetMeansDialog>().OnClickResetByUsingGoldButton();
    AgreeToEmpty();
    isRefused();
}

TEST_F(ShelfTest, ATicketThatExpiresWhileHeThinksIsNotSent) {
    StandIn::I().On<Net::TreasureLotForTicketApi>([](auto&, auto&) { ADD_FAILURE() << "sent"; });
    Open();
    Tap(AskWhatToOpen(), "Box/Ticket");
    auto& question = Dialog<TreasureOpenTicketConfirmDialog>();
    // Worked out before the clock is replaced and captured by value, so the new clock stands still
    // and does not ask itself for the time. The question is already open by then: the ticket was
    // good when he chose it.
    const DateTime later = DateTime::UtcNow().AddDays(400);
    SetDeviceClock([=] { return later; });
    const Guard clock([] { SetDeviceClock({}); });
    question.OnClickDo();
    // The message has to come from the client's own check, as the handler above fails the test if
    // the request is sent.
    ASSERT_TRUE(Await([] { return CommonUIManager::I()->IsOpenDialog(); }));
    Frames(40);
    PressOk();
    EXPECT_TRUE(IsReady());
}

// The choice makes room for the shop, and goes on behind it if he has bought enough.
TEST_F(ShelfTest, WhoIsShortOfGoldForEmptyingItCanBuyFirst) {
    // Keeps the server's gold and the client's in step, at the start and again when he buys.
    const auto have = [](int gold) {
        ThePlayer().User->Gold = gold;
        All().Data.SetUserGold(gold);
    };
    have(0);
    Open();
    // He declines first, which has to leave the shelf usable for the second round.
    for (const bool buys : {false, true}) {
        SCOPED_TRACE(buys);
        Tap(Shelf(), "Footer/Reset");
        auto& choice = Dialog<ChoiceResetMeansDialog>();
        choice.OnClickResetByUsingGoldButton();
        // Waiting for both shows that the choice has closed by the time the offer is there.
        ASSERT_TRUE(Await([&] { return choice.IsClosed() && CommonUIManager::I()->IsOpenDialog(); }));
        Frames(40);
        // The name is qualified because the fixture's own Dialog template hides the class.
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Orbwell::Dialog>())
            if (box->IsOpen()) box->OnButton(buys ? Orbwell::Dialog::Result::Yes : Orbwell::Dialog::Result::No);
        if (buys) {
            auto& shop = Dialog<GoldChargeDialog>();
            // The gold has to arrive before the shop closes, since closing it is what leads on to
            // the emptying.
            have(500);
            shop.OnClickClose();
            AgreeToEmpty();
            EXPECT_TRUE(Await([] { return Bubbles() == 0; }));
        }
        EXPECT_TRUE(IsReady());
    }
    // Emptying has cost something. The price itself is left open.
    EXPECT_LT(Gold(), 500);
}

// Without being asked how.
TEST_F(ShelfTest, AFullShelfIsEmptiedForNothing) {
    // Gives one treasure at a time and copies the server's list into the client until the client
    // counts 50. From twelve bubbles, that takes 38 rounds if each adds one.
    while (All().Data.UserTreasure.Count() < 50) {
        ThePlayer().Give({.Type = Net::ItemType::Treasure, .Attribute = "1,1,2"});
        All().Data.UserTreasure.Save(ThePlayer().UserTreasures);
    }
    Open();
    EXPECT_EQ(TextAt(Shelf(), "Footer/Count/Text"), "<color=#ff5050>50</color>/<size=25>50</size>");
    TakeScreenshot("outgame/full_shelf");
    // Leads straight to the confirmation with no choice of means between, and the gold stays at
    // 320.
    Tap(Shelf(), "Footer/Reset");
    AgreeToEmpty();
    EXPECT_TRUE(Await([] { return Bubbles() == 0; }));
    EXPECT_TRUE(IsReady());
    EXPECT_EQ(Gold(), 320);
    EXPECT_TRUE(ThePlayer().UserTreasures.empty());
}

TEST_F(ShelfTest, AStarBubbleIsNotThrownAwayUnseen) {
    ThePlayer().UserTreasures.RemoveIf(
        [](const Net::UserTreasure& bubble) { return bubble.Type != Net::TreasureType::PickupChara; });
    // Clears first, so that nothing of the old shelf can remain beside the bubbles that were kept.
    All().Data.UserTreasure.Clear();
    All().Data.UserTreasure.Save(ThePlayer().UserTreasures);
    Open();
    Tap(Shelf(), "Footer/Reset");
    Dialog<ChoiceResetMeansDialog>().OnClickResetByUsingGoldButton();
    auto& question = Dialog<TreasureResetConfirmDialog>();
    // The one bubble is listed here and again in the warning. Turning back at the warning keeps
    // it.
    EXPECT_EQ(question.Object().FindComponents<TreasureCountItem>().size(), 1u);
    question.OnClickDo();
    auto& warning = Dialog<TreasureResetConfirmWarningDialog>();
    EXPECT_EQ(warning.Object().FindComponents<TreasureCountItem>().size(), 1u);
    warning.OnClickBack();
    EXPECT_EQ(Bubbles(), 1);
}

TEST_F(ShelfTest, AVideoEmptiesItOnceADayWhenItIsSeenToItsEnd) {
    Open();
    const int gold = Gold();
    auto& movie = CommonUIManager::I()->Common<AdMovie>();
    // Breaks the video off in the first round and lets it run out in the second. The round that
    // was broken off must not use up the day's only video, or the second could not empty the
    // shelf.
    for (const bool isSeen : {false, true}) {
        Tap(Shelf(), "Footer/Reset");
        Dialog<ChoiceResetMeansDialog>().OnClickResetByWatchingMovieButton();
        Dialog<TreasureResetConfirmDialog>().OnClickDo();
        // Going back must leave the first question usable, because AgreeToEmpty starts from it
        // again.
        Dialog<TreasureResetConfirmWarningDialog>().OnClickBack();  // to the question before it
        AgreeToEmpty();
        auto& question = CommonUIManager::I()->Common<UIMovieSizeConfirmDialog>();
        ASSERT_TRUE(Await([&] { return question.IsOpened(); }));
        question.OnClickOk();
        ASSERT_TRUE(Await([&] { return movie.IsOpened(); }));
        // In the other round nobody touches the movie; the message waited for below comes once it
        // has ended by itself.
        if (!isSeen) movie.OnClickClose();
        ASSERT_TRUE(Await([] { return CommonUIManager::I()->IsOpenDialog(); }));
        Frames(40);
        PressOk();
        EXPECT_TRUE(IsReady());
        EXPECT_EQ(Bubbles(), isSeen ? 0 : 12);
    }
    EXPECT_TRUE(ThePlayer().UserTreasures.empty());
    EXPECT_EQ(Gold(), gold);
    EXPECT_EQ(StandInShelf::Video()->RemainCount, 0);
}

// It is never left behind the curtain.
TEST_F(ShelfTest, AnAnswerThatBringsLessEndsAfterWhatThereIs) {
    // Answers with a single treasure, number 3, where an opening normally brings three. The shelf
    // loses just that one and goes from 12 to 11.
    StandIn::I().On<Net::TreasureLotApi>([](auto&, Net::TreasureLotResponse& response) {
        response.OpenTreasures.Add({.Id = 3,
                                    .TreasureType = Net::TreasureType::Coin,
                                    .TreasureRarity = Net::TreasureRarity::Rarity1,
                                    .Type = Net::ItemType::Coin,
                                    .Amount = 300});
    });
    // An answer with nothing in it. The shelf is empty afterwards all the same, and the show has
    // to come to its end without a treasure to display.
    StandIn::I().On<Net::TreasureOpenAllApi>([](auto&, auto&) {});
    Open();
    for (const auto& [key, left] : {std::pair("Box/Once", 11), {"Box/All", 0}}) {
        SCOPED_TRACE(key);
        Tap(AskWhatToOpen(), key);
        AgreeToPay();
        ASSERT_TRUE(Await([] { return !IsShown(Shelf(), "Footer"); }));
        SeeAll();
        EXPECT_TRUE(IsReady());
        EXPECT_EQ(Bubbles(), left);
    }
}

TEST_F(ShelfTest, ItIsReadAnewWhenItsDateComesButNotForOneThatHadPassed) {
    // Captured by reference, so the second opening gets another date from the same handler. With a
    // date 5 seconds gone, 600 frames bring no second reading, or the shelf would be read without
    // end.
    int tops = 0, seconds = -5;
    StandIn::I().Also<Net::TreasureTopApi>([&](auto&, Net::TreasureTopResponse& response) {
        ++tops;
        response.ReloadAt = DateTime::UtcNow() + TimeSpan::FromSeconds(seconds);
        // The shelf must also open when the answer leaves this out.
        response.TreasureDeleteAnytime = nullptr;
    });
    Open();
    Frames(600);
    EXPECT_EQ(tops, 1);
    Tap(Shelf(), "Footer/Close");
    ASSERT_TRUE(Await([] { return Shelf().IsClosed(); }));

    seconds = 60;
    Open();
    // One second past the 60 that the answer allowed. The first opening made one reading, the
    // second another, and the date that has come makes the third.
    const DateTime later = DateTime::UtcNow() + TimeSpan::FromSeconds(61);
    SetDeviceClock([=] { return later; });
    const Guard clock([] { SetDeviceClock({}); });
    ASSERT_TRUE(Await([] { return CommonUIManager::I()->IsOpenDialog(); }));
    Frames(40);
    PressOk();
    EXPECT_TRUE(IsReady());
    EXPECT_EQ(tops, 3);
}

// He is told at once, and whatever he was being asked is gone.
TEST_F(ShelfTest, ItIsReadAnewAlsoWhileHeIsBeingAsked) {
    int tops = 0;
    StandIn::I().Also<Net::TreasureTopApi>([&](auto&, Net::TreasureTopResponse& response) {
        ++tops;
        response.ReloadAt = DateTime::UtcNow() + TimeSpan::FromSeconds(60);
    });
    StandIn::I().On<Net::TreasureLotApi>([](auto&, auto&) { ADD_FAILURE() << "sent"; });
    auto& payment = CommonUIManager::I()->Common<JewelDialog>();
    auto& page = CommonUIManager::I()->Common<UIWebView>();
    // Kept as functions because each needs a shelf that is ready and can be run only when its turn
    // comes. Each returns the question that must be gone after the reload, which in the last case
    // lies beneath the web page it has opened.
    const std::vector<std::function<Ref<UI_Base>()>> questions{
        [&] {
            Tap(AskWhatToOpen(), "Box/Once");
            return Ref<UI_Base>(payment);
        },
        [&] {
            Tap(AskWhatToOpen(), "Box/Ticket");
            return Ref<UI_Base>(Dialog<TreasureOpenTicketConfirmDialog>());
        },
        [&] {
            Tap(Shelf(), "Footer/Reset");
            return Ref<UI_Base>(Dialog<ChoiceResetMeansDialog>());
        },
        [&] {
            auto& question = AskWhatToOpen();
            question.OnClickCharaProbability();
            return Ref<UI_Base>(question);
        }};
    Open();
    // Declared once before the loop, so the clock moved in one round stays in force for the next
    // and is put back at the end.
    const Guard clock([] { SetDeviceClock({}); });
    for (int i = 0; i < int(questions.size()); ++i) {
        SCOPED_TRACE(i);
        const auto question = questions[std::size_t(i)]();
        ASSERT_TRUE(Await([&] { return question->IsOpened(); }));
        Frames(40);
        const DateTime later = DateTime::UtcNow() + TimeSpan::FromSeconds(61);
        SetDeviceClock([=] { return later; });
        ASSERT_TRUE(Await([] { return CommonUIManager::I()->IsOpenDialog(); }));
        Frames(40);
        // Checked while the message is still up, and again once the shelf is back, so the question
        // neither lingers behind the message nor returns after it.
        EXPECT_TRUE(question->IsClosed());
        PressOk();
        // The web page may outlast the reload, and then it is closed by hand before the shelf can
        // be ready.
        if (page.IsOpened()) page.OnClickClose();
        EXPECT_TRUE(IsReady());
        EXPECT_TRUE(question->IsClosed());
        // The opening counts as one and each round adds one: 2 after the first round, 5 after the
        // fourth.
        EXPECT_EQ(tops, i + 2);
    }
}

TEST_F(ShelfTest, WithoutItsTopItClosesAndTheSceneComesBack) {
    Refuse<Net::TreasureTopApi>();
    // Open is of no use here, since it expects a shelf that gets ready. The way there still begins
    // as usual and fails only with the answer.
    ASSERT_TRUE(Hub().ToTreasure(Panel::Treasure));
    ASSERT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
    Frames(40);
    PressOk();
    // The window, the header and the shield are waited for together, because a closed window alone
    // could still leave the player before a covered scene.
    EXPECT_TRUE(Await([] { return Shelf().IsClosed() && Header().IsShow() && !Hub().Shield()->IsFilled(); }));
    EXPECT_EQ(Hub().CurrentPanelType(), Panel::None);
}

}
