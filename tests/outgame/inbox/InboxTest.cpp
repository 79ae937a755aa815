#include "Screenshot.h"
#include "core/Constant.h"
#include "data/cache/UserTreasureData.h"
#include "model/inbox/MessageSummary.h"
#include "model/player/Badge.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/inbox/PresentDontReceiveTreasureDialog.h"
#include "outgame/inbox/UIMessageBoxWindow.h"
#include "outgame/inbox/UIPresentWindow.h"
#include "outgame/menu/MenuDialog.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Player.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

class InboxTest : public HubWorld {
protected:
    static void Put(std::uint64_t id, Net::ItemType type, int amount, TimeSpan expiresIn = {}) {
        Net::UserPresent present;
        present.Id = id;
        present.Type = type;
        present.Name = "Gift";
        present.Amount = amount;
        // The default span means that the present doesn't expire, and leaves ExpireAt unset.
        if (expiresIn != TimeSpan()) present.ExpireAt = DateTime::UtcNow() + expiresIn;
        Presents::I().Waiting.Add(present);
    }

    UIPresentWindow& OpenPresents() {
        Hub().Menu()->OpenPresentFromTicketCheckDialog();
        // Only an EXPECT is possible here, as an ASSERT can't leave a function that returns a
        // value.
        EXPECT_TRUE(Await([] {
            const auto window = Hub().OutgameDialog()->Find<UIPresentWindow>();
            return window && window->IsOpened();
        }));
        Frames(60);
        return *Hub().OutgameDialog()->Find<UIPresentWindow>();
    }

    // What the open message box says.
    static std::string Message() {
        // The text is a private matter of the dialog, so it is read through reflection. Without an
        // open box the result is empty.
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (box->IsOpen()) return FieldsOf(*box).Get("bodyText").As<Ref<Label>>()->text;
        return {};
    }

    std::vector<std::uint64_t> asked;
    void Listen() {
        StandIn::I().On<Net::PresentReceiveApi>([this](auto& request, auto& response) {
            // Holds the latest request only, and stays as it was when no request is sent. The
            // answer confirms all that was asked for.
            asked.assign(request.Ids.begin(), request.Ids.end());
            response.ReceivedIds = request.Ids;
        });
    }
};

TEST_F(InboxTest, OfAllPresentsThoseAreSentThatThePlayerCanHold) {
    Presents::I().Waiting = {};
    Put(1, Net::ItemType::Ticket, 2, TimeSpan::FromDays(3));
    Put(2, Net::ItemType::Ticket, 4, TimeSpan::FromDays(2));
    Put(3, Net::ItemType::Coin, 1000);
    Put(4, Net::ItemType::Ticket, 3, TimeSpan::FromDays(1));
    // Fifteen tickets are the most a player can hold by way of presents. Those that expire first
    // are tried first: 10 + 3 = 13 for id 4, id 2 would make 17 and is passed over, id 1 makes 15.
    // The coins follow.
    All().User().TicketRemaining = 10;
    // The server's player already has the amount that is right after receiving, since the answer
    // set by Listen doesn't add anything up.
    ThePlayer().User->TicketRemaining = 15;
    Listen();
    UIPresentWindow& window = OpenPresents();
    EXPECT_EQ(TextAt(window, "Box/Count/Text"), "4");
    EXPECT_EQ(TextAt(*window.Object().FindComponents<UIPresentNode>()[2], "Title"), "Gift\u00A0×1,000");
    Tap(window, "Box/All");
    EXPECT_EQ(asked, (std::vector<std::uint64_t>{4, 1, 3}));
    EXPECT_EQ(Message(), "领取了3件礼物！");
    PressOk();
    EXPECT_TRUE(Await([&] { return TextAt(window, "Box/Count/Text") == "1"; }));

    Tap(window, "Box/All");  // the tickets that are left
    // Had the one left been requested, asked would now hold a single id. The size of three shows
    // that the old list is untouched.
    EXPECT_EQ(asked.size(), 3u);
    EXPECT_NE(Message(), "");
}

TEST_F(InboxTest, WhatThePlayerCannotHoldStaysAndAFullShelfLeadsToItsNews) {
    Presents::I().Waiting = {};
    Put(1, Net::ItemType::Ticket, 5);
    Put(2, Net::ItemType::Treasure, 1);
    // 11 + 5 = 16 is one more than the fifteen allowed.
    All().User().TicketRemaining = 11;
    // Fills the shelf to its limit with treasures that don't run out. Their ids start at 1000 to
    // keep clear of others.
    for (int i = 0; i < Constant::MAX_TREASURE_BUBBLE_COUNT; ++i)
        All().Data.UserTreasure.Save(
            std::make_shared<Net::UserTreasure>(Net::UserTreasure{.Id = 1000u + i, .ExpireDate = DateTime::MAX}));
    Listen();
    UIPresentWindow& window = OpenPresents();
    const auto rows = window.Object().FindComponents<UIPresentNode>();
    rows[0]->ReceiveButton();
    Frames(40);
    EXPECT_EQ(Message(), "门票已经满了，\n暂时不能领取");
    PressOk();
    rows[1]->ReceiveButton();
    Frames(40);
    auto& full = CommonUIManager::I()->Common<PresentDontReceiveTreasureDialog>();
    EXPECT_TRUE(full.IsOpened());
    TakeScreenshot("inbox/full_shelf");
    // Closing the window would normally bring back the menu it came from. Going to the news has to
    // close both.
    window.SetPrevUI(Hub().Menu());
    full.OnClickToNews();
    Frames(60);
    EXPECT_TRUE(window.IsClosed() && Hub().Menu()->IsClosed());  // the news stay alone
    // Both refusals were made by the client, without asking the server.
    EXPECT_TRUE(asked.empty());
}

TEST_F(InboxTest, TheBoxIsExplainedFirstAndThenATicketInIt) {
    using namespace LocalTutorials;
    // With every lesson unlearned two are due, but an opening may start just one: the box on the
    // first round, the ticket on the second.
    for (const std::string_view domain : DOMAINS) SetBitsOf(domain, 0);
    Presents::I().Waiting = {};
    Put(1, Net::ItemType::CharaPlusTicket, 1);
    for (const bool isSecond : {false, true}) {
        OpenPresents().OnClickClose();
        EXPECT_TRUE(CheckSaveData("outgame_open_presentbox"));
        EXPECT_EQ(CheckSaveData("outgame_chara_plus_ticket"), isSecond);
        // The lesson has to end before the next round, or it would stand in the way of the second.
        TutorialManager::I()->ForceFinishInstruction();
        Frames(60);
    }
}

TEST_F(InboxTest, APresentExpiresBeforeThePlayersEyes) {
    Presents::I().Waiting = {};
    Put(1, Net::ItemType::Coin, 1, TimeSpan::FromSeconds(60));
    const auto row = OpenPresents().Object().FindComponent<UIPresentNode>();
    const auto key = row->Object().Find("Receive")->GetComponent<Button>();
    EXPECT_TRUE(TextAt(*row, "Time/Text").starts_with("还剩"));
    EXPECT_TRUE(key->isInteractable);
    // The time is worked out once, so the clock stands still one second past the expiry. The row
    // must notice by itself, as the window isn't opened again.
    SetDeviceClock([later = DateTime::UtcNow().AddSeconds(61)] { return later; });
    // Gives the real clock back when the test ends, also after a failure, so that later tests
    // aren't affected.
    const Guard running([] { SetDeviceClock({}); });
    Frames(70);
    EXPECT_EQ(TextAt(*row, "Time/Text"), "已过期");
    EXPECT_FALSE(key->isInteractable);
}

TEST_F(InboxTest, OneOfMoreThanAPageLeavesByItself) {
    int lists = 0;
    Net::List<Net::UserPresent> all;
    for (int i = 1; i <= 12; ++i) {
        all.Add(Net::UserPresent());
        all[i - 1].Id = i;
        all[i - 1].Type = Net::ItemType::Coin;
    }
    // Twelve presents are listed out of thirty in all, so the count on screen must come from
    // PresentCount.
    StandIn::I().On<Net::PresentListApi>([&](auto&, auto& response) {
        ++lists;
        response.Presents = all;
        response.PresentCount = 30;
    });
    Listen();
    UIPresentWindow& window = OpenPresents();
    const auto row = window.Object().FindComponents<UIPresentNode>()[1];
    row->ReceiveButton();
    Frames(40);
    PressOk();
    Frames(60);
    EXPECT_EQ(asked, std::vector<std::uint64_t>{2});
    EXPECT_EQ(TextAt(window, "Box/Count/Text"), "29");
    // The row object stays and now shows the next present: id 2 has gone and id 3 has moved up.
    // The single list request shows that this happened without loading again.
    EXPECT_EQ(row->PresentID(), 3u);
    EXPECT_EQ(lists, 1);
}

TEST_F(InboxTest, AnAnswerThatTellsNothingOfThePlayerStillTakesThePresentOffTheList) {
    Presents::I().Waiting = {};
    Put(1, Net::ItemType::Coin, 1);
    Put(2, Net::ItemType::Coin, 1);
    Listen();
    UIPresentWindow& window = OpenPresents();
    // Taken away only after the window has opened, so that just the answer to receiving comes
    // without a player.
    ThePlayer().User = {};
    const auto row = window.Object().FindComponents<UIPresentNode>()[0];
    row->ReceiveButton();
    Frames(40);
    EXPECT_EQ(Message(), "领取了1件礼物！");
    PressOk();
    Frames(60);
    EXPECT_EQ(row->PresentID(), 2u);
}

TEST_F(InboxTest, AMessageIsReadOnceAndTheBackKeyGoesToTheList) {
    Hub().Menu()->OpenDialog();
    Frames(30);
    Tap(*Hub().Menu(), "Box/Mail");
    Frames(60);
    const auto window = Hub().OutgameDialog()->Find<UIMessageBoxWindow>();
    ASSERT_TRUE(window && window->IsOpened());
    EXPECT_FALSE(Hub().Menu()->IsOpen());
    EXPECT_EQ(All().Data.Badge->UnreadMessageCount, 2);
    // Reading the same letter twice lowers the unread count once, from two to one. Each time the
    // back key leaves the letter but not the window.
    for (int i = 0; i < 2; ++i) {
        window->Object().FindComponents<UIMessageListItem>()[1]->OnClick();
        Frames(60);
        EXPECT_EQ(TextAt(*window, "Box/Letter/View/Content/Title"), "维护时间和补偿说明");
        EXPECT_EQ(All().Data.Badge->UnreadMessageCount, 1);
        window->EscapeClose();
        EXPECT_TRUE(window->IsOpened());
    }
    UIMessageListItem& row = *window->Object().FindComponents<UIMessageListItem>()[1];
    // The title has fifteen characters; the first twelve are kept and followed by dots.
    row.SetMailInfo(
        std::make_shared<Net::MessageSummary>(Net::MessageSummary{.Title = "关于下一次维护的时间和补偿内容"}), {});
    EXPECT_EQ(TextAt(row, "Title"), "关于下一次维护的时间和补...");
    // With no letter open, the same key now closes the window and returns to the menu.
    window->EscapeClose();
    Frames(40);
    EXPECT_TRUE(Hub().Menu()->IsOpened());
}

}
