#include "engine/ui/Label.h"
#include "model/account/UserSetting.h"
#include "model/player/Badge.h"
#include "model/social/Friend.h"
#include "model/social/FriendRequest.h"
#include "model/town/ResponseCharaQuest.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/toast/UINotificationMessage.h"
#include "standin/AskStandIn.h"
#include "standin/chara/Outings.h"
#include "standin/inbox/Presents.h"
#include "standin/phone/Phone.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "town/StreetWorld.h"

using namespace Orbwell;

namespace {

class ToastTest : public HubWorld {
protected:
    UINotificationMessage& Strip() { return *Hub().Object().FindComponent<UINotificationMessage>(); }
    RectTransform& Icon() { return RectOf(*Strip().Object().Find("Place/Icon")); }
    bool HasIcon() { return Strip().Object().Find("Place/Icon")->GetComponent<Image>()->IsEnabled(); }

    // Joins the labels in child order and skips the disabled ones, so an empty result means that
    // no letter is on show, even if letter objects are still there.
    std::string Text() {
        std::string text;
        for (const auto& letter : Strip().Object().Find("Place/Letters")->Children())
            if (const auto label = letter->GetComponent<Label>(); label->IsEnabled()) text += label->text;
        return text;
    }
    // What it has said by the time it rolls up.
    std::string ReadNext() {
        // Keeps the longest text seen from frame to frame, since a single look could catch the
        // message half spelled out or half gone. If nothing comes in time the result is empty, and
        // the comparison in the test fails.
        std::string read;
        Await([&] { return !Text().empty(); });
        for (std::string text; !(text = Text()).empty(); Frames(1))
            if (text.size() > read.size()) read = text;
        return read;
    }
};

// The open dialog holds the messages back until PressOk. Then they come in the order they were
// pushed.
TEST_F(ToastTest, MessagesAreReadOneAfterTheOtherAndWaitBehindADialog) {
    CommonUIManager::I()->OpenOKDialog("busy");
    Phone::I().Push(1, "一二三四五六七八九十一二三四五六七");
    Phone::I().Push(1004);
    Phone::I().Push(77);
    // Noted after the push and still expected to rise by one: the friend must not be counted
    // before this point.
    const int friends = All().FriendCount;
    Frames(120);
    EXPECT_FALSE(HasIcon());
    PressOk();
    EXPECT_EQ(ReadNext(), "一二三四五六七八九十一二三四五六七");
    EXPECT_EQ(ReadNext(), "有新的好友啦！");
    EXPECT_EQ(All().FriendCount, friends + 1);
    // Time in which the third message, 77, would show if it had a text. The strip stays invisible
    // instead.
    Frames(120);
    EXPECT_EQ(Strip().CachedCanvasGroup()->alpha, 0);

    // One character more than above: 17 are shown whole, while of these 18 the first 16 remain and
    // "..." follows.
    Phone::I().Push(1, "一二三四五六七八九十一二三四五六七八");
    EXPECT_EQ(ReadNext(), "一二三四五六七八九十一二三四五六...");
}

TEST_F(ToastTest, TheIconFliesToWhatTheMessageIsAboutAndThatIsCountedThere) {
    Hub().features.Add(Feature::Street, Hub());
    Hub().features.Add(Feature::Friends, Hub());
    const int before = All().Data.Badge->FriendCharaQuestBadgeCount;
    Phone::I().Push(1003);
    Vec3 last(0);
    Await([&] { return HasIcon(); });
    // The place is read before the frame is advanced, so what remains in the end is the last place
    // at which the icon was still enabled.
    for (; HasIcon(); Frames(1)) last = Icon().WorldPosition();
    const Vec3 button = Footer().MainStreetButton().rootObject->Object().Transform().WorldPosition();
    EXPECT_LT(glm::distance(last, button), 1);  // a frame before it arrives
    EXPECT_EQ(All().Data.Badge->FriendCharaQuestBadgeCount, before + 1);

    Footer().Hide();  // and there is nothing to fly to
    Phone::I().Push(1001);
    Await([&] { return HasIcon(); });
    for (; HasIcon(); Frames(1)) last = Icon().WorldPosition();
    // Compared with the button's place noted while the footer was shown: the icon now ends more
    // than 3 units above it.
    EXPECT_GT(last.y, button.y + 3);
}

class TownToastTest : public StreetWorld {};

TEST_F(TownToastTest, AGuestIsAskedForAndNotCountedWhereThePlayerSeesHim) {
    Enter();
    // Noted before the push. The message has to lead to this request, while the badge that rises
    // on the hub stays as it is here.
    int asked = 0;
    StandIn::I().On<Net::StreetFriendCharaQuestApi>([&](auto&, auto&) { ++asked; });
    const int before = All().Data.Badge->FriendCharaQuestBadgeCount;
    Phone::I().Push(1003);
    EXPECT_TRUE(Await([&] { return asked == 1; }));
    EXPECT_EQ(All().Data.Badge->FriendCharaQuestBadgeCount, before);
}

TEST_F(ToastTest, ARequestIsToldOnlyWhileItWaitsForAnAnswer) {
    // Captured by reference, so the same handler answers with nobody at first and with one friend
    // after the list is changed below.
    Net::List<Net::Friend> waiting;
    StandIn::I().On<Net::FriendRequestReceivedApi>([&](auto&, auto& response) { response.Friends = waiting; });
    Phone::I().Push(1005);
    Frames(120);
    EXPECT_FALSE(HasIcon());
    waiting = {{.UserId = 7}};
    Phone::I().Push(1005);
    EXPECT_EQ(ReadNext(), "收到了好友申请！");

    Phone::I().Push(1002);
    EXPECT_EQ(ReadNext(), "好友想要一张门票！");
    // The same number that was just told is passed over in silence once the roster is empty.
    Roster::I().Players = {};
    Phone::I().Push(1002);
    Frames(120);
    EXPECT_FALSE(HasIcon());
}

TEST_F(ToastTest, WhatItTellsOfIsCountedOnTheKeys) {
    const auto stranger = std::ranges::find(Roster::I().Players, Relation::Stranger, &OtherPlayer::Relation);
    stranger->Relation = Relation::AsksUs;
    // Counted after the stranger has been turned into one who asks, so he is included.
    const int requests = int(Roster::I().Those(Relation::AsksUs).size());
    Badges().MissionClearCount = 777;  // whatever a list of friends says of them
    Phone::I().Push(1005);
    EXPECT_EQ(ReadNext(), "收到了好友申请！");
    EXPECT_EQ(Badges().FriendRequestCount, requests);

    Net::FriendRequestSendApi ask;  // him in turn
    ask.Param.ToUserId = stranger->Who->UserId;
    AskStandIn(ask);
    EXPECT_EQ(ReadNext(), "有新的好友啦！");
    EXPECT_EQ(Badges().FriendRequestCount, requests - 1);

    // Both gifts go to the same pomm. Each adds a present, hence the count plus 2, but they share
    // one message: after it has been read, 180 frames bring no icon.
    const int presents = Presents::I().Count(), pomm = ThePlayer().UserCharas[0].CharaId;
    StandIn::I().Prepare([&] {
        for (int times = 0; times < 2; ++times) ThePlayer().GivePomm(pomm, 200);
    });
    EXPECT_EQ(ReadNext(), "加成已满，换成金币送到礼物箱啦！");
    EXPECT_EQ(Badges().PresentCount, presents + 2);
    EXPECT_EQ(Badges().MissionClearCount, 777);
    Frames(180);
    EXPECT_FALSE(HasIcon());
}

TEST_F(ToastTest, WhatOthersDoIsToldUnlessThePlayerHasSwitchedThatOff) {
    // A friendship must come about in both rounds; the setting silences the message and nothing
    // else.
    for (const bool isAllowed : {true, false}) {
        ThePlayer().UserSetting->NotificationSetting->IsAllowFriendRequestAccepted = isAllowed;
        // Looked for anew in each round, because the one from the first round is a friend by then.
        // The roster has to hold two strangers with an even UserId.
        OtherPlayer& other = *std::ranges::find_if(Roster::I().Players, [](const OtherPlayer& player) {
            return player.Relation == Relation::Stranger && player.Who->UserId % 2 == 0;
        });
        other.Relation = Relation::WeAsk;
        other.AskedAt = DateTime::Now().AddSeconds(-90);
        StandIn::I().Answer({.url = "/api/time/top"});
        EXPECT_TRUE(other.IsFriend());
        if (isAllowed) EXPECT_EQ(ReadNext(), "有新的好友啦！");
        Frames(180);
        EXPECT_FALSE(HasIcon());
    }
}

TEST_F(ToastTest, APommThatIsBackFromAFriendIsAnnouncedOnce) {
    // The pomm's time ran out a second ago, so the first answer already brings it back. The second
    // answer finds nothing new to tell.
    Outings::I().Away.Add(
        Net::RequestCharaQuest{.CharaId = 1001, .ExpireDate = DateTime::Now().AddSeconds(-1), .FriendUserId = 30003});
    Outings::I().Awaited.Add(1001);
    StandIn::I().Answer({.url = "/api/time/top"});
    EXPECT_EQ(ReadNext(), "噗噗带着好友的卡片回来啦！");
    StandIn::I().Answer({.url = "/api/time/top"});
    Frames(180);
    EXPECT_FALSE(HasIcon());
}

TEST_F(ToastTest, FullTicketsAreToldUnlessThePlayerHasJustUsedOne) {
    Net::User& user = *ThePlayer().User;
    DateTime now = DateTime::UtcNow();
    SetDeviceClock([&] { return now; });
    // Declared after the time that the clock refers to, so it is destroyed first and the clock is
    // put back while that variable still lives.
    const Guard clock([] { SetDeviceClock({}); });
    for (const bool hasPlayed : {true, false}) {
        user.TicketRemaining = user.GetMaxRecoverableTicketCount() - 1;
        user.TicketRecoveryStartedAt = now;
        StandIn::I().Answer({.url = "/api/time/top"});
        // Takes off 1 or 0. With a maximum of 5, the player has 4 at first; one interval later he
        // has 5 and is told, or, having played, went down to 3 and is back at 4, which is not
        // full.
        user.TicketRemaining -= hasPlayed;
        now = now.AddSeconds(user.TicketRecoverInterval);
        StandIn::I().Answer({.url = "/api/time/top"});
        Frames(120);
        EXPECT_EQ(HasIcon(), !hasPlayed);
    }
}

// What is under way is forgotten, what waits is not.
TEST_F(ToastTest, AClosedStripLeavesMessagesForLater) {
    // This one is on show when the strip closes and is lost; the one pushed while it is closed is
    // the first to be read after it opens again.
    Phone::I().Push(1, "now");
    Await([&] { return HasIcon(); });
    Hub().SetNotificationsOpen(false);
    EXPECT_FALSE(HasIcon());
    Phone::I().Push(1, "later");
    Frames(120);
    EXPECT_FALSE(HasIcon());
    Hub().SetNotificationsOpen(true);
    EXPECT_EQ(ReadNext(), "later");
}

}
