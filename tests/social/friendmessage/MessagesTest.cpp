#include "Screenshot.h"
#include "assets/AssetBundleLoader.h"
#include "data/cache/FriendData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/UserCharaData.h"
#include "engine/template/Templates.h"
#include "model/account/TimeTopApi.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "outgame/hub/HubWorld.h"
#include "social/friendmessage/FriendMessageCampaign.h"
#include "social/friendmessage/FriendMessageSigns.h"
#include "social/friendmessage/message/MessagePicture.h"
#include "social/friendmessage/message/ReceivedMessages.h"
#include "social/friendmessage/message/SendMessage.h"
#include "standin/AskStandIn.h"
#include "standin/StandIn.h"
#include "standin/chara/Outings.h"
#include "standin/friendmessage/Messages.h"
#include "standin/world/Roster.h"
#include "ui/loading/UIShield.h"
#include "ui/paging/SnapScrollView.h"
#include "ui/paging/UIPageSlider.h"

using namespace Orbwell;

namespace {

class MessagesTest : public HubWorld {
protected:
    static Shared<Net::FriendMessage> Campaign() { return FriendMessages::I().Campaign(1); }
    static RoutineHandle Play(Routine opening) { return Hub().OutgameDialog()->StartRoutine(std::move(opening)); }

    template<class T>
    static Ref<T> Shown() {
        const auto dialog = Hub().OutgameDialog()->Object().FindComponent<T>();
        return dialog && dialog->IsOpened() ? dialog : nullptr;
    }
    template<class T>
    Ref<T> Opened() {
        // When the wait runs out the lookup below gives null, so callers assert the result before
        // they use it.
        Await([] { return bool(Shown<T>()); });
        return Shown<T>();
    }
    // Pictures are drawn one after another over several frames, so a screenshot taken earlier
    // could show gaps. A screen without pictures counts as drawn.
    static bool IsDrawn(const Component& screen) {
        for (const auto& picture : screen.Object().FindComponents<MessagePicture>())
            if (picture->IsRendering()) return false;
        return true;
    }
    // The friend is read from the cache, so KnowFriends has to run first.
    static PommForFriend PommFor(int userId) {
        return {All().Data.Friend.Get(userId), All().Data.UserChara.GetByIndex(1)};
    }
    void KnowFriends() {
        for (const Net::Friend& each : Roster::I().Friends())
            All().Data.Friend.Save(std::make_shared<Net::Friend>(each));
    }
};

TEST_F(MessagesTest, AMessageIsPutTogetherAndThePlayerSeesOnlyTheLastOne) {
    MessagePicture& shown = Instantiate<MessagePicture>(Hub().OutgameDialog()->Object());
    MessagePicture& other = Instantiate<MessagePicture>(Hub().OutgameDialog()->Object());
    const Graphics graphics;
    // This first round is there to load the parts. The round that matters starts below, when
    // drawing can begin without waiting for them.
    shown.Show({1002, 1, "message_back_night", "message_phrase_play"});
    other.Show({1003, 1, "message_back_party", ""});
    ASSERT_TRUE(Await([&] { return !other.IsRendering(); }));
    // All is loaded by now, so the first of these is broken off while it has the turn to draw.
    const MessageParts last{1001, 1, "message_back_meadow", "message_phrase_thanks"};
    shown.Show({1002, 1, "message_back_night", "message_phrase_play"});
    shown.Show(last);
    // The unfinished picture must not be handed out, nor the one from the round before, since
    // neither shows the last message.
    EXPECT_FALSE(shown.Picture());
    ASSERT_TRUE(Await([&] { return !shown.IsRendering(); }));
    const Picture picture = shown.Picture()->Read();
    EXPECT_EQ(picture.width, 400);
    other.Show(last);
    ASSERT_TRUE(Await([&] { return !other.IsRendering(); }));
    // The second picture draws the same parts without being interrupted. Equal pixels therefore
    // prove that nothing of the night message was left in the first.
    EXPECT_TRUE(other.Picture()->Read().pixels == picture.pixels);
    const auto png = picture.ToPng();
    // The stream doesn't create folders, and without this the picture would silently not be
    // written on a fresh run.
    std::filesystem::create_directories(ScreenshotFolder() / "friends");
    std::ofstream(ScreenshotFolder() / "friends/message.png", std::ios::binary)
        .write(reinterpret_cast<const char*>(png.data()), std::ptrdiff_t(png.size()));
}

TEST_F(MessagesTest, TheListShowsFourToAPageAndWhatIsReadIsNoLongerNew) {
    const Graphics graphics;
    const auto visit = Play(OpenFriendMessageList(Campaign()));
    const auto list = Opened<UIFriendMessageListDialogView>();
    ASSERT_TRUE(list);
    Await([&] { return IsDrawn(*list); });
    Frames(5);
    TakeScreenshot("friends/messages");
    EXPECT_EQ(TextAt(*list, "Box/Bar/Count"), "5");
    EXPECT_TRUE(IsShown(*list, "Box/First/New"));

    Tap(*list, "Box/First");
    const auto detail = Opened<UIFriendMessageDetailDialogView>();
    ASSERT_TRUE(detail);
    Await([&] { return IsDrawn(*detail); });
    TakeScreenshot("friends/message-detail");
    // Reading one message takes the count down to 2, from the 3 that the header's badge shows in
    // TheStreetsHeaderLeadsToTheList.
    EXPECT_EQ(FriendMessages::I().Banner()->BadgeCount, 2);
    detail->EscapeClose();
    Frames(40);
    EXPECT_FALSE(detail);
    EXPECT_FALSE(IsShown(*list, "Box/First/New"));

    // Pages count from 0. With five messages and four to a page, page 1 holds a single one, so the
    // first place is filled and the second is hidden.
    list->Object().FindComponent<UIPageSlider>()->SetPosition(1, true);
    EXPECT_TRUE(IsShown(*list, "Box/First"));
    EXPECT_FALSE(IsShown(*list, "Box/Second"));
    list->OnClickClose();
    Frames(40);
    EXPECT_FALSE(list);
    // The routine lasts as long as the list and ends with it.
    EXPECT_FALSE(visit.IsRunning());
}

TEST_F(MessagesTest, TheStreetGoesOnWhenAMessageIsClosedOrCannotBeRead) {
    const Graphics graphics;
    const auto visit = Play(ShowFriendMessage(Campaign(), 502));
    const auto message = Opened<UIFriendMessageReceiveDialogView>();
    ASSERT_TRUE(message);
    Await([&] { return IsDrawn(*message); });
    Frames(20);
    TakeScreenshot("friends/message-received");
    EXPECT_TRUE(visit.IsRunning());
    message->OnClickClose();
    // Two frames are far fewer than the closing motion is given below, so the routine has to end
    // on the click and not when the dialog has gone.
    Frames(2);
    EXPECT_FALSE(visit.IsRunning());
    Frames(40);

    const auto refused = Play(ShowFriendMessage(Campaign(), 999));
    // Message 999 is refused. Either a box comes up and is pressed, or the routine ends by itself;
    // both let the street go on.
    ASSERT_TRUE(Await([&] { return PressOk() || !refused.IsRunning(); }));
    Frames(60);
    EXPECT_FALSE(refused.IsRunning());

    const auto damaged = std::make_shared<Net::FriendMessage>(*Campaign());
    damaged->ReceiveDialogAsset = "friend_message_banner";
    const auto empty = Play(ShowFriendMessage(damaged, 502));
    EXPECT_TRUE(Await([&] { return !empty.IsRunning(); }));
    EXPECT_EQ(TakeError(), "friend_message_banner can't make the dialog of a friend message");
    // A shield left over from the failed opening would keep taking the player's touches, so this
    // path has to clear it as well.
    EXPECT_FALSE(Hub().Shield()->IsFilled());
}

TEST_F(MessagesTest, AMessageThatComesInALessonIsReadUnseen) {
    const auto isNew = [] { return FriendMessages::I().Received[0].IsNewItem; };
    ASSERT_TRUE(isNew());
    ReadFriendMessageInLesson(int(FriendMessages::I().Received[0].Id));
    EXPECT_TRUE(Await([&] { return !isNew(); }));
    // The flag alone isn't enough: a dialog could still come up a little later, so it gets a
    // second's worth of frames before its absence counts.
    Frames(60);
    EXPECT_FALSE(Shown<UIFriendMessageReceiveDialogView>());
}

TEST_F(MessagesTest, WhenOneCampaignIsOverTheNextBegins) {
    // The clock stands at the very end of the first campaign's access, and that moment already
    // belongs to the next. The guard puts the clock back when the test ends.
    const Guard later = ClockAt(Campaign()->AccessEndAt.ToUtc());
    // The banner is read only after this answer, which is asked for under the moved clock.
    AskStandIn(Net::TimeTopApi());
    const auto next = FriendMessages::I().Banner()->FriendMessage;
    EXPECT_EQ(next->Id, 2);
    EXPECT_GT(next->EndAt, DateTime::UtcNow());
}

TEST_F(MessagesTest, APommTakesTheChosenMessageToAFriend) {
    KnowFriends();
    const Graphics graphics;
    bool hasHeard = false;
    PommForFriend sending = PommFor(30001);
    sending.onSent = [&] { hasHeard = true; };
    const auto visit = Play(OpenFriendMessageForm(Campaign(), sending));
    const auto form = Opened<UIFriendMessageFormView>();
    ASSERT_TRUE(form);
    Await([&] { return IsDrawn(*form); });
    Frames(5);
    TakeScreenshot("friends/message-form");
    form->OnClickPhrases();
    Frames(20);
    // One step on from the phrase shown at first. The request is expected to carry the phrase
    // reached this way, number 22.
    form->Object().Find("Box/Choose/Phrases")->GetComponent<SnapScrollView>()->ToNext();
    Frames(20);
    TakeScreenshot("friends/message-phrases");

    Shared<Net::UserFriendMessageSubmit> sent;
    StandIn::I().Also<Net::CharaQuestOrderToFriendApi>(
        [&](const auto& request, auto&) { sent = request.UserFriendMessageSubmit; });
    form->OnClickSend();
    const auto confirm = Opened<UIFriendMessageSendConfirmDialogView>();
    ASSERT_TRUE(confirm);
    TakeScreenshot("friends/message-confirm");
    confirm->OnClickSend();
    // The visit ends only when the Pomm has been sent, so sent and hasHeard are set before they
    // are read below.
    ASSERT_TRUE(Await([&] { return !visit.IsRunning(); }));
    Frames(60);
    EXPECT_FALSE(form);
    EXPECT_TRUE(hasHeard);
    EXPECT_EQ(sent->FriendMessageLayoutId, 11);
    EXPECT_EQ(sent->FriendMessagePhraseId, 22);
    // The outing is kept under the Pomm's CharaId, which is how the game knows that he is away.
    EXPECT_TRUE(All().Data.UserRequestCharaQuest.Get(sending.pomm->CharaId));

    // He has gone already: the form stays, and the player can leave it.
    const auto again = Play(OpenFriendMessageForm(Campaign(), PommFor(30003)));
    const auto second = Opened<UIFriendMessageFormView>();
    ASSERT_TRUE(second);
    second->OnClickSendWithoutMessage();
    bool isTold = false;
    ASSERT_TRUE(Await([&] { return isTold = isTold || PressOk(); }));
    // Unlike the card form, this one survives the failed sending, so the player decides when to
    // leave it.
    ASSERT_TRUE(second && second->IsOpened());
    second->OnClickClose();
    Frames(40);
    EXPECT_FALSE(again.IsRunning());
}

TEST_F(MessagesTest, ABalloonTellsWhetherAFriendWantsSomething) {
    // The holder is filled by the callback some frames later and keeps the bundle for the rest of
    // the test, as the balloon is made only after it has loaded.
    BundleHolder layouts;
    AssetBundleLoader::I()->Load("friend_messages", [&](BundleHolder opened) { layouts = std::move(opened); });
    ASSERT_TRUE(Await([&] { return bool(layouts); }));
    auto& balloon = Instantiate<FriendMessageStatusBalloon>(Hub().OutgameDialog()->Object());

    using enum Net::FriendMessageStatus;
    struct Case {
        int type;
        Net::FriendMessageStatus state;
        bool canSend, isWanted, isEnough;
    };
    // Only type 2 goes by the state: Wanted and Satisfied each bring their own mark, None brings
    // neither. Type 1 counts as enough even when the state is Wanted, type 3 shows nothing, and a
    // player who can't send sees no mark in any case.
    for (const Case& each : {Case{2, Wanted, true, true, false}, Case{2, Satisfied, true, false, true},
                             Case{1, Wanted, true, false, true}, Case{2, None, true, false, false},
                             Case{2, Wanted, false, false, false}, Case{3, Wanted, true, false, false}}) {
        const auto campaign = std::make_shared<Net::FriendMessage>();
        campaign->Type = each.type;
        balloon.ChangeState(campaign, each.state, each.canSend);
        EXPECT_EQ(IsShown(balloon, "Balloon/Wanted"), each.isWanted) << each.type << int(each.state);
        EXPECT_EQ(IsShown(balloon, "Balloon/Enough"), each.isEnough) << each.type << int(each.state);
    }
    // Without a campaign the whole balloon goes, not just its two marks, even though the state
    // says Wanted.
    balloon.ChangeState(nullptr, Wanted, true);
    EXPECT_FALSE(IsShown(balloon, "Balloon"));
}

TEST_F(MessagesTest, TheStreetsHeaderLeadsToTheList) {
    SceneOutGame::Current()->StartRoutine(SceneOutGame::Current()->LoadStreetSceneAsync());
    // Looked up at each call, since the banner appears only in the course of loading the street.
    const auto banner = [] { return Header().Object().FindComponent<FriendMessageMiniBanner>(); };
    ASSERT_TRUE(Await([&] { return bool(banner()); }));
    Frames(300);
    TakeScreenshot("friends/message-banner");
    EXPECT_EQ(TextAt(*banner(), "Badge/Text"), "3");
    banner()->OnClick();
    EXPECT_TRUE(Opened<UIFriendMessageListDialogView>());
}

}
