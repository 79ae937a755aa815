#include "Screenshot.h"
#include "data/cache/UserCharaData.h"
#include "model/friendmessage/UserFriendCard.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "model/player/UserChara.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/hub/bar/CountBadge.h"
#include "social/friendmessage/FriendMessageCampaign.h"
#include "social/friendmessage/FriendMessageSigns.h"
#include "social/friendmessage/card/SendCard.h"
#include "social/friendmessage/card/VistaFriendCardListItem.h"
#include "social/friendmessage/card/VistaFriendCardListItemDetail.h"
#include "social/friendmessage/card/VistaFriendCardListPresenter.h"
#include "social/friendmessage/card/VistaFriendCardReadDialog.h"
#include "standin/StandIn.h"
#include "standin/friendmessage/Cards.h"
#include "standin/friendmessage/Messages.h"
#include "standin/world/Roster.h"
#include "ui/paging/SnapScrollView.h"

using namespace Orbwell;

namespace {

class CardTest : public HubWorld {
protected:
    static UIOutGameDialog& Place() { return *Hub().OutgameDialog(); }
    static Shared<Net::FriendMessage> Campaign() { return FriendMessages::I().Campaign(FriendCards::I().CampaignId); }

    // Null where it doesn't come up.
    template<class T>
    static Ref<T> Find() {
        const auto dialog = Place().Object().FindComponent<T>();
        // IsOpened is true only once the opening has finished, so a dialog still in motion gives
        // null here as well.
        return dialog && dialog->IsOpened() ? dialog : nullptr;
    }
    Ref<VistaFriendCardListPresenter> OpenList() {
        // The routine isn't awaited, since it goes on while the list is open. The 90 frames cover
        // the request and the opening.
        Place().StartRoutine(OpenFriendMessageList(Campaign()));
        Frames(90);
        return Find<VistaFriendCardListPresenter>();
    }
    // Cards are numbered from 1, so number 2 is the component at index 1. A number beyond the list
    // throws from at().
    static VistaFriendCardListItem& Card(int number) {
        return *Place().Object().FindComponents<VistaFriendCardListItem>().at(std::size_t(number - 1));
    }
    void TapCard(int number) {
        Card(number).Object().GetComponent<Button>()->Click();
        Frames(60);
    }
    static bool IsTold(const std::string& text) {
        // Only boxes that are open count, as closed ones may still be there with their old text.
        // The start of a label is enough, so what follows it is free to vary.
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>())
            for (const auto& label : box->Object().FindComponents<Label>())
                if (box->IsOpen() && label->text.starts_with(text)) return true;
        return false;
    }
};

TEST_F(CardTest, EachBatchOfCardsIsAnnouncedOnceWhileTheCampaignRuns) {
    const DateTime start = Campaign()->StartAt;
    struct Opening {
        DateTime last, next;
        bool isFirst, isNext;
        bool isOver = false;
    };
    Opening now;
    // The handler works on a response that is already filled and reads now by reference, so each
    // round of the loop only has to set now.
    StandIn::I().Also<Net::FriendMessageListApi>([&](auto&, auto& response) {
        response.LastReleasedAt = now.last;
        response.NextReleasedAt = now.next;
        // The campaign is copied before its end is moved, because the response holds it by shared
        // pointer and the change would otherwise reach everyone who holds the same one.
        response.FriendMessage = std::make_shared<Net::FriendMessage>(*response.FriendMessage);
        if (now.isOver) response.FriendMessage->EndAt = start.AddDays(1);
    });
    // The rows build on each other and must keep their order. The batch of day 0 is announced at
    // the first opening and not at the second, that of day 7 likewise, and the batch of day 9 not
    // at all, because by then the campaign has ended on day 1.
    for (const Opening& opening : std::vector<Opening>{{start, start.AddDays(7), true, false},
                                                       {start, start.AddDays(7), false, false},
                                                       {start.AddDays(7), {}, false, true},
                                                       {start.AddDays(7), {}, false, false},
                                                       {start.AddDays(9), {}, false, false, true}}) {
        now = opening;
        const auto list = OpenList();
        ASSERT_TRUE(list);
        EXPECT_EQ(IsTold("卡片收集开始啦"), now.isFirst);
        EXPECT_EQ(IsTold("新的卡片登场啦"), now.isNext);
        PressOk();
        list->OnClickClose();
        Frames(40);
        EXPECT_FALSE(list);
    }
}

TEST_F(CardTest, ANewCardIsNewUntilThePlayerHasSeenIt) {
    FriendMessages::I().Running = FriendCards::I().CampaignId;
    // The guard keeps the banner up until the test ends, and unread needs it, since it looks the
    // badge up again at each call.
    const Guard banner = FriendMessageMiniBanner::Show(FriendMessages::I().Banner());
    const auto unread = [] {
        const auto badge =
            Header().Object().FindComponent<FriendMessageMiniBanner>()->Object().FindComponent<CountBadge>();
        return badge->Object().FindComponent<Label>()->text;
    };
    ASSERT_TRUE(OpenList());
    EXPECT_EQ(unread(), "2");
    TakeScreenshot("cards/notice");
    PressOk();
    TakeScreenshot("cards/list");
    EXPECT_TRUE(IsShown(Card(2), "New"));
    EXPECT_TRUE(IsShown(Card(9), "Locked"));
    TapCard(3);  // which he lacks
    EXPECT_FALSE(Find<VistaFriendCardListItemDetail>());
    TapCard(4);
    ASSERT_TRUE(Find<VistaFriendCardListItemDetail>());
    TakeScreenshot("cards/detail");
    // Closed before the loop, or Find would still meet this detail there and take it for that of
    // card 2.
    Find<VistaFriendCardListItemDetail>()->OnClickClose();
    Frames(40);

    bool refuses = true;
    StandIn::I().Also<Net::FriendMessageShowApi>([&](auto&, auto&) {
        if (refuses) throw StandIn::Refusal{.message = "no"};
    });
    const auto cards = Place().Object().FindComponent<VistaFriendCardListScrollView>();
    // In the first round the server refuses: no detail opens, the card stays new and the badge
    // stays at 2. In the second the detail opens, the mark goes and the badge falls to 1.
    for (const bool isNewAfterwards : {true, false}) {
        TapCard(2);
        PressOk();
        EXPECT_EQ(bool(Find<VistaFriendCardListItemDetail>()), !isNewAfterwards);
        EXPECT_EQ(TakeError(), isNewAfterwards ? "the card could not be loaded" : "no error");
        // The cards are drawn again from the data, so that the mark shows what is stored and not
        // what was drawn before the tap.
        cards->Refresh();
        EXPECT_EQ(IsShown(Card(2), "New"), isNewAfterwards);
        EXPECT_EQ(unread(), isNewAfterwards ? "2" : "1");
        refuses = false;
    }
}

TEST_F(CardTest, ACardThatAPommHasBroughtIsShownAndKept) {
    const auto routine = Place().StartRoutine(ShowFriendMessage(Campaign(), 601));
    Frames(60);
    const auto dialog = Find<VistaFriendCardReadDialog>();
    ASSERT_TRUE(dialog);
    TakeScreenshot("cards/brought");
    EXPECT_TRUE(IsShown(*dialog, "Box/New"));
    // The routine has to wait for the player, as whatever comes after it would otherwise start
    // behind the dialog.
    EXPECT_TRUE(routine.IsRunning());
    dialog->OnClickOk();
    ASSERT_TRUE(Await([&] { return !routine.IsRunning(); }));
    EXPECT_FALSE(dialog);  // or what follows would open over it
    // Message 601 carries card 203, which the player owns once the dialog has been confirmed.
    EXPECT_EQ(FriendCards::I().Find(203)->Amount, 1);

    const auto hasty = Place().StartRoutine(ShowFriendMessage(Campaign(), 602));
    // Find can't be used here: it gives null until the dialog has fully opened, and this part
    // needs it while it is still opening.
    const auto opening = [] { return Place().Object().FindComponent<VistaFriendCardReadDialog>(); };
    ASSERT_TRUE(Await([&] { return opening() && opening()->IsOpen(); }));
    ASSERT_FALSE(opening()->IsOpened());
    // Closing in the middle of the opening must end the routine too, or whoever waits for it would
    // wait forever.
    opening()->EscapeClose();
    Frames(60);
    EXPECT_FALSE(hasty.IsRunning());
    EXPECT_FALSE(opening());

    const auto unknown = Place().StartRoutine(ShowFriendMessage(Campaign(), 999));
    Frames(60);
    PressOk();
    EXPECT_FALSE(unknown.IsRunning());  // the street goes on
}

TEST_F(CardTest, ThePlayerSendsTheCardThatHeSeesOrNone) {
    Shared<Net::UserFriendMessageSubmit> sent;
    // A request without a card leaves sent null, just as no request would. This flag tells the two
    // apart.
    bool hasCome = false;
    StandIn::I().Also<Net::CharaQuestOrderToFriendApi>([&](auto& request, auto&) {
        sent = request.UserFriendMessageSubmit;
        hasCome = true;
    });
    const auto open = [&](int place) {
        // Place 0 pairs user 30001 with the player's first Pomm, and place 1 pairs user 30002 with
        // the second.
        const PommForFriend sending{Roster::I().Find(30001 + place)->Who, All().Data.UserChara.GetByIndex(place)};
        Place().StartRoutine(OpenFriendMessageForm(Campaign(), sending));
        Frames(60);
        return Find<VistaFriendCardForm>();
    };
    auto form = open(0);
    ASSERT_TRUE(form);
    TakeScreenshot("cards/form");
    form->Object().FindComponent<SnapScrollView>()->To(2);
    form->OnClickPossessed();
    // No frame passes between the scroll and this click, so the form has to go by where the scroll
    // view is now. The expected layout 201 is the card scrolled to.
    form->OnClickSend();  // before the selector has changed
    Frames(60);
    const auto confirm = Find<VistaFriendCardSendConfirmPresenter>();
    ASSERT_TRUE(confirm);
    TakeScreenshot("cards/confirm");
    confirm->OnClickSend();
    Frames(90);
    EXPECT_FALSE(form);
    EXPECT_FALSE(confirm);
    ASSERT_TRUE(sent);
    EXPECT_EQ(sent->FriendMessageLayoutId, 201);
    EXPECT_EQ(sent->Status, Net::UserFriendCardStatus::Possessed);
    EXPECT_EQ(sent->CharaId, All().Data.UserChara.GetByIndex(0)->CharaId);

    hasCome = false;
    form = open(1);
    ASSERT_TRUE(form);
    form->OnClickSendWithoutCard();
    Frames(60);
    EXPECT_TRUE(hasCome);
    // The card of the first round is still held in sent at this point, so null proves that the
    // second request replaced it with none.
    EXPECT_FALSE(sent);
    EXPECT_FALSE(form);

    form = open(1);  // he has gone already
    ASSERT_TRUE(form);
    form->OnClickSendWithoutCard();
    bool isTold = false;
    // The box comes up some frames after the click, so a press is tried again until one succeeds.
    ASSERT_TRUE(Await([&] { return isTold = isTold || PressOk(); }));
    Frames(60);
    // A failed sending closes this form as well, and the error is left behind.
    EXPECT_FALSE(form);
    EXPECT_EQ(TakeError(), "sending has failed");
}

}
