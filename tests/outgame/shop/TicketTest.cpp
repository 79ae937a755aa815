#include "Screenshot.h"
#include "core/text/MessageManager.h"
#include "data/cache/TicketData.h"
#include "data/save/AttractionSaveData.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserGachaTicket.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/shop/tickets/JewelDialog.h"
#include "outgame/shop/tickets/JewelTicketDialog.h"
#include "outgame/shop/tickets/PremiumTicketDialog.h"
#include "outgame/shop/tickets/TicketNotificationDialog.h"
#include "standin/world/Player.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

// Hours may be fractions, and a negative number gives a ticket that has already expired.
template<class T>
T TicketFor(double hours) {
    // Each ticket type has its own counter, because a static in a template exists once per
    // instantiation. Ids start at 501 and are unique only within one type.
    static std::uint64_t lastId = 500;
    T ticket;
    ticket.Id = ++lastId;
    ticket.ExpireAt = DateTime::UtcNow().AddHours(hours);
    return ticket;
}

class TicketTest : public HubWorld {
protected:
    static void SaveDrawTickets(std::initializer_list<double> hours) {
        Net::List<Net::UserGachaTicket> tickets;
        for (const double left : hours) tickets.Add(TicketFor<Net::UserGachaTicket>(left));
        All().Data.UserGachaTicket.Save(tickets);
    }
};

TEST_F(TicketTest, AListShowsEachTicketWithTheLargestUnitOfTheTimeLeft) {
    // 25.5 hours are one full day, 0.99 hours are 59 minutes and 24 seconds, and 0.01 hours are 36
    // seconds; each row shows only its largest unit, rounded down. The last ticket ended an hour
    // ago.
    SaveDrawTickets({25.5, 0.99, 0.01, -1});
    std::string heard;
    Hub().OutgameDialog()->OpenPremiumTicketDialog([&] { heard += "open "; }, [&] { heard += "close"; }, true);
    Ref<PremiumTicketDialog> dialog;
    ASSERT_TRUE(
        Await([&] { return (dialog = Hub().OutgameDialog()->Find<PremiumTicketDialog>()) && dialog->IsOpened(); }));
    TakeScreenshot("shop/tickets");
    std::vector<std::string> rows;
    for (const auto& row : dialog->Object().FindComponents<PremiumTicketItem>())
        if (row->Object().IsActiveInHierarchy()) rows.push_back(TextAt(*row, "Left"));
    const auto large = [](const char* number) {
        return fmt::format("<color=#d9405a><size=36>{}</size></color>", number);
    };
    ASSERT_EQ(rows.size(), 4u);
    EXPECT_EQ(rows[0], "还剩" + large("1") + "天");
    EXPECT_EQ(rows[1], "还剩" + large("59") + "分钟");
    // The seconds go on running while the dialog opens, so only the unit is certain.
    EXPECT_TRUE(rows[2].ends_with("秒")) << rows[2];
    EXPECT_EQ(rows[3], "已结束");
    dialog->OnClickClose();
    EXPECT_EQ(heard, "open close");
    Frames(40);

    All().Data.UserGachaTicket.Clear();
    Hub().OutgameDialog()->OpenPremiumTicketDialog({}, {}, true);
    Frames(40);
    // The reference from the first opening is used again: the same dialog object is expected to
    // have been reopened, now with an empty list.
    EXPECT_TRUE(IsShown(*dialog, "Box/List/None"));
}

TEST_F(TicketTest, ADrawIsAnsweredOnceAndCountsWhatCanStillBeUsed) {
    SaveDrawTickets({5, 6, -1});
    All().User().Gold = 12345;
    auto& dialog = Instantiate<JewelTicketDialog>(Hub().Object());
    std::vector<Dialog::Result> answers;
    const auto open = [&](bool withTicket) {
        return dialog.Open(
            3, [&](auto result) { answers.push_back(result); }, {}, {}, withTicket, Message::PREMIUM_USE_CONFIRMATION);
    };
    EXPECT_TRUE(open(true));
    // A dialog that is already open turns down a second opening, and the callback given with it
    // adds no answer.
    EXPECT_FALSE(open(false));
    Frames(40);
    // Three tickets are saved, but the one that ended an hour ago doesn't count.
    EXPECT_EQ(TextAt(dialog, "Box/Window/Owned/Count"), "2");
    TakeScreenshot("shop/draw_with_ticket");
    const auto yes = dialog.Object().Find("Box/Window/Yes")->GetComponent<Button>();
    yes->Click();
    // The second click falls on a dialog that has been answered already and must not add another
    // Yes.
    yes->Click();
    Frames(40);
    EXPECT_TRUE(open(false));
    Frames(40);
    // Without a ticket the same field shows the gold that the player owns.
    EXPECT_EQ(TextAt(dialog, "Box/Window/Owned/Count"), "12,345");
    dialog.EscapeClose();
    EXPECT_EQ(answers, (std::vector{Dialog::Result::Yes, Dialog::Result::No}));
}

TEST_F(TicketTest, ALessonLeavesNoWayButThroughWhatIsFree) {
    std::vector<Dialog::Result> answers;
    const auto open = [&](int price) {
        CommonUIManager::I()->OpenJewelDialog("抽取", "要打开宝物泡泡吗？", price,
                                              [&](auto result) { answers.push_back(result); });
        Frames(40);
    };
    // One shared dialog serves all the openings below, so this reference holds for each of them.
    auto& dialog = CommonUIManager::I()->Common<JewelDialog>();
    open(5);
    TakeScreenshot("shop/jewel");
    EXPECT_EQ(TextAt(dialog, "Box/Window/Price"), "使用5个钻石");
    Tap(dialog, "Box/Window/No");
    TutorialManager::I()->IsTutorialPlaying = true;
    Frames(40);
    open(5);
    Tap(dialog, "Box/Window/No");
    Frames(40);
    // Even in a lesson a price of 5 could be declined. At 0 the No button is disabled and escape
    // answers OK, so the lesson can't be left that way.
    open(0);
    EXPECT_FALSE(dialog.Object().Find("Box/Window/No")->GetComponent<Button>()->IsEnabled());
    dialog.EscapeClose();
    EXPECT_EQ(answers, (std::vector{Dialog::Result::No, Dialog::Result::No, Dialog::Result::OK}));
}

// ---- On the way into the park

class TicketNoticeTest : public GameWorld {
protected:
    // ASSERT_TRUE returns only from the function it stands in, so a failed login ends this helper
    // and is recorded, but the calling test runs on.
    void Enter() {
        AttractionSaveData save;
        save.LastLoadGuideId = 1;
        save.Save();
        ASSERT_TRUE(LogIn());
    }

    static Ref<TicketNotificationDialog> Notice() {
        return OutGameUI::I()->OutgameDialog()->Find<TicketNotificationDialog>();
    }
    // Empty where none comes.
    std::string NextNote() {
        // Waits up to 300 frames, but not at all if a notice is open already. After closing one,
        // let it disappear first, or its text is returned again.
        for (int i = 0; i < 300 && !(Notice() && Notice()->IsOpened()); ++i) Frames(1);
        return Notice() && Notice()->IsOpened() ? Notice()->Object().Find("Box/Note")->GetComponent<Label>()->text : "";
    }
};

TEST_F(TicketNoticeTest, EachKindHasItsNoticeUntilThePlayerLeavesThroughOne) {
    ThePlayer().UserTreasureTickets.Add(TicketFor<Net::UserTreasureTicket>(20));
    ThePlayer().UserBubbleBoxTickets.Add(TicketFor<Net::UserBubbleBoxTicket>(30));
    ThePlayer().UserCharaPlusTickets.Add(TicketFor<Net::UserCharaPlusTicket>(40));
    ThePlayer().UserSpecialParadeTickets.Add(TicketFor<Net::UserSpecialParadeTicket>(50));
    Enter();
    EXPECT_EQ(NextNote(), "这些券快要到期了，\n记得早点使用哦！");
    TakeScreenshot("shop/notice");
    Notice()->OnClickClose();
    Frames(40);
    EXPECT_EQ(NextNote(), TextOf(Message::POMM_PLUS_TICKET_LIMIT_FLAVOR));
    Notice()->OnClickGo();
    Frames(60);
    EXPECT_TRUE(OutGameUI::I()->DeckOrganize()->IsOpen());
    // Going where a notice leads ends the round: the parade ticket's notice doesn't follow, and
    // its ticket stays in the list of those about to expire.
    EXPECT_EQ(NextNote(), "");
    EXPECT_TRUE(OutGameUI::I()->OutgameDialog()->IsTransitionedFromTicketNotifications());
    EXPECT_TRUE(GlobalDataManager::I()->Data.UserPremiumTicketWillExpire.GetAllByList().empty());
    EXPECT_EQ(GlobalDataManager::I()->Data.UserSpecialParadeTicketsWillExpire.GetAllByList().size(), 1u);
}

TEST_F(TicketNoticeTest, ATapBesideClosesAllButThatOfTheDraws) {
    ThePlayer().UserTreasureTickets.Add(TicketFor<Net::UserTreasureTicket>(20));
    ThePlayer().UserSpecialParadeTickets.Add(TicketFor<Net::UserSpecialParadeTicket>(50));
    Enter();
    const auto tapBeside = [this] {
        Notice()->Object().Find("Dim")->GetComponent<Button>()->Click();
        Frames(40);
    };
    const std::string first = NextNote();
    tapBeside();
    // The notice is still open, so NextNote() returns at once with the same text; the tap has been
    // ignored.
    EXPECT_EQ(NextNote(), first);
    Notice()->OnClickClose();
    Frames(40);
    EXPECT_EQ(NextNote(), TextOf(Message::SPECIAL_PARADE_TICKET_LIMIT_FLAVOR));
    // For the parade ticket the same tap does close the notice, and no other kind is left to
    // follow.
    tapBeside();
    EXPECT_EQ(NextNote(), "");
}

}
