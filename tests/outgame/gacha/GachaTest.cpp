#include "Screenshot.h"
#include "assets/bundle/BundleCache.h"
#include "data/cache/CharaData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserCharaData.h"
#include "engine/http/Latency.h"
#include "model/chara/Chara.h"
#include "model/gacha/GachaCabinet.h"
#include "model/gacha/GachaLot.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/UserGachaTicket.h"
#include "model/treasure/TreasureTop.h"
#include "net/ServerSettings.h"
#include "outgame/gacha/ShowWorld.h"
#include "outgame/gacha/UIGacha.h"
#include "outgame/gacha/UIGachaCabinetListItem.h"
#include "outgame/gacha/UIGachaListItem.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/panel/OutGameCurtainControll.h"
#include "outgame/hub/panel/UIUserItemCounter.h"
#include "outgame/shop/tickets/PremiumTicketDialog.h"
#include "standin/gacha/Draws.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Player.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"

using namespace Orbwell;

namespace {

using Status = UIGacha::Status;

// The screen that sells the draws, with the whole way through a draw. The pictures are for people to look at.
struct GachaTest : MapWorld {
    void SetUp() override {
        MakeVeteran();
        // With the coupon already had, its notice doesn't stand between opening and Ready. Tests
        // about the coupon set this to false again.
        Draws::I().HasHadCoupon = true;
        ASSERT_TRUE(LogIn() && ReachesMap());
    }

    static UIGacha& Gacha() { return static_cast<UIGacha&>(*OutGameUI::I()->UIGacha()); }
    static GachaDirectionController& Show() { return *OutGameUI::I()->GachaDirection(); }
    static Net::GachaCabinet& Cabinet(std::size_t index = 0) { return Draws::I().Cabinets[index]; }
    static int Gold() { return All().User().Gold; }

    // The default of -1 names no cabinet. A failed ASSERT in a helper like this leaves just the
    // helper, and the test goes on behind it.
    void Enter(int cabinet = -1) {
        ASSERT_TRUE(OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha, cabinet));
        ASSERT_TRUE(Is(Status::Ready));
    }
    // Waits for the status instead of reading it once, so it fails only if the status never comes
    // within the limit.
    bool Is(Status status) {
        return Within(20, [=] { return Gacha().CurrentStatus() == status; });
    }
    template<class T = UIGachaListItem>
    T& Page() {
        // Looked up anew at each call, because a page may have been built again since the last
        // one. It has to be on screen, as the result is used without a check.
        return *Find<T>();
    }
    void Picture(const std::string& name, int framesBefore = 60) {
        Frames(framesBefore);
        TakeScreenshot("gacha/" + name);
    }
    // Until it asks whether to pay, and then yes.
    void Pay(const std::string& asks) {
        // Lets the question finish opening, so that its text is there and its button takes the
        // press.
        Frames(MOTION);
        EXPECT_TRUE(Says(asks)) << asks;
        Press("确定");
    }
    void Skip() {
        ASSERT_TRUE(Within(20, [this] { return bool(Seen("跳过", true)); }));
        Press("跳过");
    }
};

TEST_F(GachaTest, CabinetsOpenBehindTheCurtain) {
    Draws::I().HasHadCoupon = false;
    OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha);
    ASSERT_TRUE(WaitsFor("得到了抽10次的优惠"));
    Picture("coupon");
    Press("太好了");
    ASSERT_TRUE(Is(Status::Ready));
    Picture("cabinets");
    const auto row = Find<UIGachaCabinetListItem>();
    row->Object().Find("Banner/Picture")->GetComponent<Image>()->SetEnabled(false);  // as where none was found
    // The row's place in the world is turned into a point on the screen with the camera of its own
    // canvas, so the tap goes the way of a finger and has to hit the row itself.
    const auto camera = row->Object().FindComponentAbove<Canvas>()->ActiveCamera();
    Tap(camera->WorldToScreen(row->Object().Transform().WorldPosition()));
    Picture("cabinet", 120);
    EXPECT_FALSE(Find<UIGachaCabinetListItem>());
    // Back leads one level up at a time: from the cabinet to the list, and from the list out of
    // the screen.
    Gacha().EscapeClose();
    EXPECT_TRUE(Find<UIGachaCabinetListItem>());
    Gacha().EscapeClose();
    EXPECT_TRUE(Gacha().IsClosed() && OutGameUI::I()->Header()->IsShow());
}

TEST_F(GachaTest, ACouponsNoticeCanBeClosedWhileItStillOpens) {
    Draws::I().HasHadCoupon = false;
    OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha);
    // Goes on as soon as the text is there, with no wait for the motion to end, so the press falls
    // into the opening.
    ASSERT_TRUE(Within(20, [&] { return Says("得到了抽10次的优惠"); }));
    Press("太好了");
    EXPECT_TRUE(Is(Status::Ready));
}

TEST_F(GachaTest, NothingElseOpensBeforeTheListOfTickets) {
    Enter();
    Gacha().Object().FindComponent<UIUserItemCounter>()->OnClickDetail();
    // The shield keeps other taps away from the press until the dialog is up. It has to be gone by
    // then, or the dialog couldn't be used.
    EXPECT_TRUE(OutGameUI::I()->Shield()->IsFilled());
    ASSERT_TRUE(Within(5, [&] { return IsUp<PremiumTicketDialog>(); }));
    EXPECT_FALSE(OutGameUI::I()->Shield()->IsFilled());
}

TEST_F(GachaTest, WhateverBreaksWhileTheyOpenLeadsBackAndAnOfferWithoutItsDrawIsNone) {
    // The usual answer is made first and then changed, so the cabinets stay complete except for
    // the draws of their offers.
    StandIn::I().Also<Net::TreasureTopApi>([](auto&, auto& response) {
        for (const Net::GachaCabinet& cabinet : response.GachaCabinets)
            for (Net::GachaDiscountInfo& offer : cabinet.GachaDiscountInfos) offer.Gacha = nullptr;
    });
    Ref<GameObject>& list = FieldsOf(Gacha()).Get("gachaCabinetContent").As<Ref<GameObject>>();
    // Emptying this field makes the opening fail midway. The old value is kept, because the second
    // half of the test needs the screen whole again.
    const Ref<GameObject> whole = std::exchange(list, nullptr);
    OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha);
    EXPECT_TRUE(Within(20, [] { return Gacha().IsClosed() && OutGameUI::I()->Header()->IsShow(); }));
    // Taking the error also proves that it was reported and not just swallowed on the way back to
    // the map.
    EXPECT_TRUE(TakeError().starts_with("what opens a page"));

    // The offers still have no draws, and with the field restored the screen has to open all the
    // same.
    list = whole;
    Enter();
}

TEST_F(GachaTest, TheListTeachesAboutThePassOnce) {
    constexpr std::string_view LESSON = "outgame_gacha_passport", BITS = "tutorial_3";
    // Clears bit 6 and leaves the others: 127 would become 63. The lesson then counts as not yet
    // seen.
    LocalTutorials::SetBitsOf(BITS, LocalTutorials::BitsOf(BITS) & ~(1 << 6));
    Enter(12);
    Frames(60);
    EXPECT_FALSE(LocalTutorials::CheckSaveData(LESSON));
    EXPECT_FALSE(All().Data.PickupFooters.empty());  // the footer keeps what it wears
    // Leads from cabinet 12 to the list, where the lesson starts; in the cabinet it had not.
    Gacha().OnClickBack();
    ASSERT_TRUE(WaitsFor("每天第一次来抽取"));
    Picture("pass-lesson");
    // Already saved while the lesson is still on screen, so leaving the game here wouldn't show it
    // a second time.
    EXPECT_TRUE(LocalTutorials::CheckSaveData(LESSON));
    Press("知道了");
    Frames(60);
    EXPECT_FALSE(TutorialManager::I()->IsTutorialPlaying);
}

TEST_F(GachaTest, ADrawIsPaidShownAndLeadsBackToItsCabinet) {
    Enter(12);
    const int gold = Gold();
    ThePlayer().UserBubbleBoxTickets = {};
    All().Data.UserGachaTicket.Clear();
    // The tickets were taken from both the server's player and the client, after the page was
    // built. The buttons have to be set up again to ask for gold instead of a ticket.
    Page().SetupLotteryButton();
    Page().OnClickLotteryOnce();
    Picture("question", MOTION);
    Pay("使用40个钻石");
    ASSERT_TRUE(Within(20, [] { return Show().CurrentUIGachaDirection()->IsOpenedCharaDialog(); }));
    Picture("single", 200);
    EXPECT_EQ(Gold(), gold - 40);
    EXPECT_TRUE(Says("再抽一次"));
    // Another draw from the show goes through the whole payment again, which is why the gold falls
    // by 80 in the end.
    Press("再抽一次");
    Pay("使用40个钻石");
    Skip();
    ASSERT_TRUE(Within(20, [] { return Show().CurrentUIGachaDirection()->IsOpenedCharaDialog(); }));
    Picture("again", 200);
    Press("返回");
    ASSERT_TRUE(Is(Status::Ready));
    Picture("back", 60);
    EXPECT_EQ(Gold(), gold - 80);
    // Two draws were made, so 48 of 50 are left.
    EXPECT_TRUE(Says("48/50"));
}

TEST_F(GachaTest, ThePassBringsItsCouponOnceADay) {
    for (int day = 0; day < 2; ++day) {
        Draws::I().HasHadCoupon = false;
        // The first request of a day brings a coupon of 100, which makes 500 into 400. It is
        // removed as if used, and the second request must not bring another, so the price is 500.
        // Resetting HasHadCoupon starts the next day.
        for (const int price : {400, 500}) {  // until it is used
            StandIn::I().Answer({.url = "/api/treasure/top"});
            EXPECT_EQ(Cabinet().Gachas[1].CouponApplyValue(), price);
            Cabinet().Gachas[1].UserGachaCoupons = nullptr;
        }
    }
}

TEST_F(GachaTest, TenAreSkippedToTheirListAndBringMoreNowAndThen) {
    Cabinet().Gachas[1].UserGachaCoupons = {{.DiscountValue = 100, .Amount = 1}};
    Enter(11);
    Page().OnClickLotteryMulti();
    Pay("使用400个钻石");  // with the coupon
    Skip();
    ASSERT_TRUE(Within(10, [] { return OutGameUI::I()->ElectList()->IsOpened(); }));
    Picture("ten", 150);
    Press("确定");
    ASSERT_TRUE(Is(Status::Ready));
    // The coupon is gone and an extra draw has come instead, so the next ten cost the full 500 and
    // bring eleven.
    EXPECT_TRUE(Says("有1张加抽券，抽10次送1次"));
    Page().OnClickLotteryMulti();
    Pay("使用500个钻石");
    Skip();
    ASSERT_TRUE(Within(10, [] { return OutGameUI::I()->ElectList()->IsOpened(); }));
    Picture("eleven", 150);
    Press("再抽一次");
    Pay("使用500个钻石");
    Skip();
    ASSERT_TRUE(Within(10, [] { return OutGameUI::I()->ElectList()->IsOpened(); }));
    Frames(60);
    // The rewards wait until the results are left. They come one after the other, each to be
    // accepted, and then together in a list of two.
    Press("返回");
    ASSERT_TRUE(WaitsFor("金币 ×3,000"));
    Picture("reward", 30);
    Press("收下");
    // The text has a no-break space after the x; an ordinary space wouldn't match.
    ASSERT_TRUE(WaitsFor("钻石x\u00A0"));
    Press("收下");
    ASSERT_TRUE(WaitsFor("一共获得了2份奖励"));
    Picture("reward-list", 30);
    Press("不分享");
    EXPECT_TRUE(Is(Status::Ready));
}

TEST_F(GachaTest, TicketsAndTheDailyDiscountPayOnce) {
    // Spends all tickets but one: of five, four would go. The first draw takes the last one, and
    // the next tap has to be told that there are none.
    ThePlayer().Pay(Net::ItemType::BubbleBoxTicket, ThePlayer().AmountOf(Net::ItemType::BubbleBoxTicket) - 1);
    Enter(11);
    const int gold = Gold();
    Page().OnClickLotteryTicket();
    Pay("使用1张抽取券");
    const auto closeCard = [this] {
        Skip();
        ASSERT_TRUE(Within(20, [] { return Show().CurrentUIGachaDirection()->IsOpenedCharaDialog(); }));
        Frames(MOTION);
        PressBack();
        ASSERT_TRUE(Is(Status::Ready));
    };
    closeCard();
    // The ticket has paid, so no gold may be missing.
    EXPECT_EQ(Gold(), gold);
    Page().OnClickLotteryTicket();
    EXPECT_TRUE(Answer("抽取券都过期了"));

    Page().OnClickLotteryDiscountOnce();
    Pay("使用25个钻石");
    closeCard();
    EXPECT_EQ(Gold(), gold - 25);
    Picture("used-up", 30);
    // The offer counts once a day, so the second tap gets a message and no question about paying.
    Page().OnClickLotteryDiscountOnce();
    EXPECT_TRUE(Answer("今天的优惠抽取已经用完了"));
}

TEST_F(GachaTest, BeyondTheDaysLastDrawThereAreStillTicketsAndTheOffer) {
    Cabinet().GachaOnceLeftTimes = 0;
    // Pairs each button with the question it should raise. The first pair is spelled out, so that
    // the list has a type to which the second can be converted.
    for (const auto& [tap, asks] : {std::pair(&UIGachaListItem::OnClickLotteryTicket, "使用1张抽取券"),
                                    {&UIGachaListItem::OnClickLotteryDiscountOnce, "使用25个钻石"}}) {
        Enter(11);
        (Page().*tap)();
        Pay(asks);
        Skip();
        ASSERT_TRUE(Within(20, [] { return Show().CurrentUIGachaDirection()->IsOpenedCharaDialog(); }));
        Frames(MOTION);
        PressBack();
        ASSERT_TRUE(Is(Status::Ready));
        // Leaves the screen altogether, so the next round enters with a fresh answer from the
        // server.
        OutGameUI::I()->CloseTreasure();
    }
}

// His pomms have no place for another copy.
TEST_F(GachaTest, WhoeverHasAllCopiesIsToldBeforeHePays) {
    Enter(12);
    for (const bool isFull : {false, true}) {
        for (const Net::Chara& kind : All().Data.Chara) {
            const auto pomm = ThePlayer().GivePomm(kind.Id)->UserChara;
            // In the first round every kind is owned but not all are filled up, so the warning
            // stays away. In the second each has as many copies as it can hold, and the question
            // has to say that what is spent comes back.
            if (isFull) pomm->StackCnt = pomm->MaxStackCount;
            All().Data.UserChara.Save(pomm);
        }
        Page().OnClickLotteryMulti();
        Picture("full", MOTION);
        EXPECT_EQ(Says("花掉的会还给你"), isFull);
        Press("取消");
        Frames(MOTION);
    }
}

TEST_F(GachaTest, WhatCantBeDrawnIsTold) {
    // Set before entering, since the page learns the limits from the server's answer.
    Cabinet().GachaOnceLeftTimes = Cabinet().GachaTenLeftTimes = 0;
    Enter(11);
    Page().OnClickLotteryOnce();
    EXPECT_TRUE(Answer("单次抽卡达到限制不可以再买了"));
    Page().OnClickLotteryMulti();
    EXPECT_TRUE(Answer("十连抽卡达到限制不可以再买了"));
    OutGameUI::I()->CloseTreasure();

    Enter(12);
    refusals["/api/gacha/lot"] = {.message = "抽取正在维护"};
    Page().OnClickLotteryMulti();
    Pay("使用400个钻石");
    EXPECT_TRUE(Answer("抽取正在维护"));
    ASSERT_TRUE(Is(Status::Ready));
    Frames(30);
    // The curtain closes for a draw. After a refusal it has to be open again, or the page would
    // stay hidden although its status is Ready.
    EXPECT_EQ(OutGameUI::I()->CurtainControll()->GetCurtainCurrentState(OutGameUI::Panel::Gacha),
              OutGameCurtainControll::CurtainState::Open);

    // Changed in the client alone: with 10 the screen itself has to see that 400 can't be paid,
    // before anything is sent.
    All().User().Gold = 10;
    Page().OnClickLotteryMulti();
    EXPECT_TRUE(Answer("钻石不足", Dialog::Result::No));
}

TEST_F(GachaTest, ADrawGoesOnWhenItsGoldHasBeenBought) {
    int bought = 0;
    OutGameUI::I()->features.Add(Feature::GoldShop, Gacha(), [&](const Visit& visit) {
        EXPECT_EQ(Gacha().CurrentStatus(), Status::Busy);
        All().Data.SetUserGold(bought);
        visit.onClosed();
    });
    Enter(12);
    // One gold below the price of 400, and then exactly the price. The handler holds this variable
    // by reference, so the shop hands out the amount of the current round. With 399 no question
    // may follow; with 400 the draw goes on by itself to the question.
    for (bought = 399; bought < 401; ++bought) {
        All().Data.SetUserGold(10);
        Page().OnClickLotteryMulti();
        EXPECT_TRUE(Answer("钻石不足", Dialog::Result::Yes));
        ASSERT_TRUE(Is(Status::Ready));
        Frames(MOTION);
        EXPECT_EQ(Says("使用400个钻石"), bought == 400);
    }
    // The question of the last round is still open, and a yes now starts the draw.
    Press("确定");
    EXPECT_TRUE(Is(Status::Process));
}

TEST_F(GachaTest, ATicketFromTheShopCanBeUsedAtOnce) {
    OutGameUI::I()->features.Add(Feature::GoldShop, Gacha(), [](const Visit& visit) {
        // Given to the server's player, not to the client, so the page can offer the ticket only
        // if it catches up once the shop has closed.
        ThePlayer().Give({.Type = Net::ItemType::BubbleBoxTicket, .Amount = 1});
        visit.onClosed();
    });
    ThePlayer().UserBubbleBoxTickets = {};
    Enter(12);
    Gacha().Object().FindComponent<UIUserItemCounter>()->OnClickGoldPlus();
    ASSERT_TRUE(Is(Status::Ready));
    Page().OnClickLotteryTicket();
    Pay("使用1张抽取券");
}

// Also where the server has refused it, and the lesson that gives it away is over.
TEST_F(GachaTest, TheFirstDrawIsFreeUntilItHasBeenDrawn) {
    ThePlayer().TutorialStep = LessonStep::FIRST_WIN;
    Enter();
    // Ends the lesson without a draw, so the price of 0 has to come from the draw not having been
    // made yet.
    TutorialManager::I()->ForceFinishInstruction();
    const int gold = Gold();
    // Holds for one request: the second attempt below succeeds although nobody removes the
    // refusal.
    refusals["/api/gacha/lot"] = {.message = "抽取正在维护"};
    Page().OnClickLotteryOnce();
    Pay("使用0个钻石");
    EXPECT_TRUE(Answer("抽取正在维护"));
    ASSERT_TRUE(Is(Status::Ready));
    Page().OnClickLotteryOnce();
    Pay("使用0个钻石");
    Skip();
    ASSERT_TRUE(Within(20, [] { return Show().CurrentUIGachaDirection()->IsOpenedCharaDialog(); }));
    EXPECT_EQ(Gold(), gold);
    Frames(MOTION);
    // The free draw has been made by now, so another costs the usual 50.
    Press("再抽一次");
    EXPECT_TRUE(Says("使用50个钻石"));
}

TEST_F(GachaTest, WhoeverGetsNoCabinetsIsBackOnTheMap) {
    refusals["/api/treasure/top"] = {.message = "抽取正在维护"};
    OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha);
    EXPECT_TRUE(Answer("抽取正在维护"));
    Frames(60);
    EXPECT_TRUE(Gacha().IsClosed() && OutGameUI::I()->Footer()->IsShow());

    OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha);  // and leaves before they are there
    // Three frames are too few for the cabinets to be there. Their late answer must not open a
    // screen that has been left.
    Frames(3);
    OutGameUI::I()->CloseTreasure();
    Frames(120);
    EXPECT_EQ(Gacha().CurrentStatus(), Status::End);
    // No cabinet has this id. The list is still opened, with a message that the cabinet is over.
    Enter(99);
    EXPECT_TRUE(Answer("这个抽取活动已经结束了"));
    EXPECT_TRUE(Find<UIGachaCabinetListItem>());
}

TEST_F(GachaTest, WhoeverWaitsForThePicturesInVainSeesItAndIsToldOnce) {
    // Removes the copies that came with the game, so these pictures have to be downloaded.
    std::erase_if(Zelkor::AssetBundles::BundleCache::I().localStreamingAssetDic,
                  [](const auto& copy) { return copy.first.starts_with("gacha_key"); });
    Http::I().SetServer(Net::ServerSettings().AssetBaseUri, [](const HttpRequest&) {
        // Set by the first request for a picture, so the cabinets themselves still arrive and the
        // waiting starts after them.
        Latency::I().frames = std::numeric_limits<int>::max();  // from now on, no answer comes
        return HttpAnswer();
    });
    OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha);
    EXPECT_TRUE(Within(3, [this] { return Says("正在下载"); }));
    EXPECT_TRUE(Within(170, [this] { return Says("下载失败"); }));
    // The failed download was expected, so its errors are dropped before the test ends.
    errors.clear();
}

TEST_F(GachaTest, StaleCabinetsAreReplaced) {
    Enter(11);
    // A day in seconds, 24 * 60 * 60, after which the cabinets on screen are out of date.
    LetPass(86400);
    Picture("reload", 30);
    LetPass(-86400);  // the server's own clock hasn't moved, so what it answers would be stale again
    EXPECT_TRUE(Answer("抽取内容有更新"));
    ASSERT_TRUE(Is(Status::Ready));
    // The old page of cabinet 11 isn't restored; the player is back at the list.
    EXPECT_TRUE(Find<UIGachaCabinetListItem>());
}

TEST_F(GachaTest, CouponsOfANewerAnswerCount) {
    const auto cabinets = Draws::I().Cabinets;
    cabinets[0].Gachas[1].UserGachaCoupons = {{.DiscountValue = 100, .Amount = 1}};
    Net::GachaCabinet& held = cabinets[0];
    Net::Gacha& ten = held.Gachas[1];
    EXPECT_EQ(ten.CouponApplyValue(), 400);
    All().User().Gold = 399;
    // One gold short of 400, so the price is written in colour.
    EXPECT_EQ(ten.UseGoldTextDiffUserGold(), "<color=#FF3E55>400</color>");

    Net::GachaCabinet newer;
    newer.Gachas = {
        {.Id = 112, .UserGachaCoupons = {{.DiscountValue = 30, .Amount = 2}, {.DiscountValue = 150, .Amount = 1}}},
        {.Id = 999}};
    // Draws are matched by id: 112 gets the newer coupons, and 999, which this cabinet doesn't
    // have, isn't added. The price is then 500 - 150 = 350, since the two coupons of 30 aren't
    // added to it, and 2 + 1 = 3 coupons remain.
    held.Merge(newer);
    EXPECT_EQ(ten.CouponApplyValue(), 350);  // the best one alone
    EXPECT_EQ(held.CouponRestCount(), 3);
    EXPECT_EQ(held.Gachas.size(), 2u);
    newer.Gachas = {{.Id = 112}};
    // A newer answer without coupons takes the old ones away; keeping them would promise a price
    // that the server no longer grants.
    held.Merge(newer);
    EXPECT_FALSE(ten.HasCoupon());
    // Draw 111 was in neither of the newer answers and keeps its price.
    EXPECT_EQ(held.GetBeforeDiscountGoldCount(111), 50);
}

}
