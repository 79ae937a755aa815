/*
 * Plays through the friend window and what leads to it: the list with its order, tickets and
 * marks, requests, the camera for codes, the lessons of a first visit and the offer to ask
 * strangers. The window is opened through the footer, as the player would, and rows are then
 * pressed and questions answered with frames in between for requests and motions. Roster holds
 * what the server knows of each player, and the caches and counts are what the game believes, so
 * the tests compare the two after each step. Closing the window must bring back what was there
 * before, be it the footer or the ticket dialog.
 */
#include "Screenshot.h"
#include "data/cache/FriendData.h"
#include "data/save/SaveData.h"
#include "engine/device/QrCode.h"
#include "model/player/Badge.h"
#include "model/social/Friend.h"
#include "model/social/FriendList.h"
#include "model/social/FriendRequest.h"
#include "model/social/TicketRequest.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/hub/header/UITicketCheckDialog.h"
#include "outgame/profile/UIUserProfileDialog.h"
#include "platform/kolo/KoloManager.h"
#include "social/friends/FriendRequests.h"
#include "social/friends/UIFriendRequestAutoSendDialog.h"
#include "social/friends/UIFriendTicketConfirmDialog.h"
#include "social/friends/UIFriendTicketRequestDialog.h"
#include "social/friends/UIFriendWindow.h"
#include "social/friends/qr/UIBestFriendConfirmDialog.h"
#include "social/friends/qr/UIFriendQRView.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/phone/Phone.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/ui/TutorialCommonUIManager.h"

using namespace Orbwell;
using State = FriendWindowState;

namespace {

class FriendsTest : public HubWorld {
protected:
    void SetUp() override {
        HubWorld::SetUp();
        // Both lessons count as seen, or their guides would come up over the window in nearly
        // every test. The tests about lessons clear the flags again.
        for (const auto lesson : {FRIENDS_LESSON, BEST_FRIEND_LESSON}) LocalTutorials::SaveInstructionFlag(lesson);
    }

    // Null where it doesn't come up.
    Ref<UIFriendWindow> Open(State page = State::FriendListWindow) {
        Footer().OpenFriendMenu(page);
        Frames(90);
        const auto window = Hub().OutgameDialog()->Find<UIFriendWindow>();
        return window && window->IsOpened() ? window : nullptr;
    }
    // The row is looked up at each call, as the list can be built anew after an answer. Places
    // count from 0, and one beyond the list throws.
    static UIFriendListItem& Row(int place) {
        return *Hub().OutgameDialog()->Find<UIFriendWindow>()->Object().FindComponents<UIFriendListItem>().at(
            std::size_t(place));
    }
    static UIFriendListItem& RowOf(int id) {
        int place = 0;
        while (Row(place).Friend()->UserId != id) ++place;
        return Row(place);
    }
    // A question needs frames to open before it can be answered, and more to close and let the
    // request run. Where no box is open the call only passes time.
    void Press(Dialog::Result answer) {
        Frames(30);
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (box->IsOpen()) box->OnButton(answer);
        Frames(60);
    }
    static OtherPlayer& Other(int id) { return *Roster::I().Find(id); }
};

TEST_F(FriendsTest, AFriendOfTheMessagingServiceHasAMarkWhileThatIsLinked) {
    Other(30005).Who->KoloId = "k1";
    for (const bool isLinked : {false, true}) {
        // The window is opened again for each state, so the rows are built after the link has
        // changed.
        KoloManager::I()->IsAssociate = isLinked;
        const auto window = Open();
        ASSERT_TRUE(window);
        TakeScreenshot("friends_kolo");
        EXPECT_EQ(IsShown(RowOf(30005), "Kolo"), isLinked);
        EXPECT_FALSE(IsShown(RowOf(30007), "Kolo"));
        window->OnClickClose();
        Frames(60);
    }
}

TEST_F(FriendsTest, AWindowThatCanNotOpenGivesTheFooterBackAndOpensNextTime) {
    bool refuses = true;
    // This handler gives the whole answer, so it has to fill in the friends itself once it no
    // longer refuses.
    StandIn::I().On<Net::FriendListApi>([&](const auto&, auto& response) {
        if (refuses) throw StandIn::Refusal{.message = "no"};
        response.Friends = Roster::I().Friends();
    });
    EXPECT_FALSE(Open());
    Press(Dialog::Result::OK);
    // The footer hides when the window opens. If the failure left it hidden, the player would have
    // no menu to try again with.
    EXPECT_TRUE(Footer().IsShow());
    refuses = false;
    // A state without a page must not leave the window empty; it falls back to the friend list.
    const auto window = Open(State::KoloLogin);  // which has no page
    ASSERT_TRUE(window);
    EXPECT_EQ(window->CurrentPage(), State::FriendListWindow);
    EXPECT_FALSE(Footer().IsShow());
    window->OnClickClose();
    Frames(60);
    EXPECT_TRUE(Footer().IsShow());
}

TEST_F(FriendsTest, TheFirstVisitBringsALessonAndSoDoesABestFriend) {
    for (OtherPlayer& player : Roster::I().Players) {
        player.Who->IsBestFriend = player.Who->UserId == 30005;
        if (player.Relation == Relation::AsksUs) player.Relation = Relation::Stranger;  // it would go on about them
    }
    // Takes back what SetUp has saved, so that this counts as a first visit.
    LocalTutorials::SetBitsOf(LocalTutorials::DOMAINS[0], 0);
    const auto window = Open();
    ASSERT_TRUE(window);
    EXPECT_TRUE(Await([] { return LocalTutorials::CheckSaveData(FRIENDS_LESSON); }));
    // There is a best friend already, but his lesson has to wait: two guides at once would cover
    // each other. It starts only after the first one is closed below.
    EXPECT_FALSE(LocalTutorials::CheckSaveData(BEST_FRIEND_LESSON));
    const auto& guides = TutorialCommonUIManager::I();
    ASSERT_TRUE(Await([&] { return guides.IsOpenGuideDialog(); }));
    Frames(60);
    TakeScreenshot("friends/first_visit");
    guides.NowGuideDialog()->EscapeClose();
    EXPECT_TRUE(Await([] { return LocalTutorials::CheckSaveData(BEST_FRIEND_LESSON); }));
}

TEST_F(FriendsTest, ALessonThatWaitsMeanwhileNeitherReplacesThatOfTheFirstVisitNorKeepsFriendsAway) {
    LocalTutorials::SetBitsOf(LocalTutorials::DOMAINS[0], 0);
    // While another lesson plays, the window still opens, but its own lesson isn't marked as seen
    // and so isn't lost for a later visit.
    TutorialManager::I()->IsTutorialPlaying = true;
    ASSERT_TRUE(Open());
    Frames(60);
    EXPECT_FALSE(LocalTutorials::CheckSaveData(FRIENDS_LESSON));
    // The friend is registered by code although the lesson is still playing, so this must not wait
    // for it to end.
    Hub().OutgameDialog()->RegisterBestFriend("meet30017");
    EXPECT_TRUE(Await([] { return Other(30017).Who->IsBestFriend; }));
    TutorialManager::I()->IsTutorialPlaying = false;
}

TEST_F(FriendsTest, FriendsStandInTheChosenOrderWhichOutlastsTheWindow) {
    // Friends with tickets to give or answer stand in front whatever the order is, so their
    // tickets are cleared to leave the chosen order alone.
    for (OtherPlayer& player : Roster::I().Players)
        player.Who->ReceivedTicketRequest = {}, player.Who->AcceptedTicketRequests = {};
    const auto first = [] { return Row(0).Friend()->UserId; };
    auto window = Open();
    ASSERT_TRUE(window);
    EXPECT_EQ(first(), 30012);                                 // the latest
    // Four presses go once round. Stars and points both put 30005 first, so only the last two
    // presses show a change at the top.
    for (const int expected : {30005, 30005, 30001, 30012}) {  // stars, points, log-in, and round again
        window->OnClickSortButton();
        Frames(30);
        EXPECT_EQ(first(), expected);
    }
    // One press beyond the full round chooses stars, which is the order that must be found in the
    // save once the window has closed.
    window->OnClickSortButton();
    window->OnClickClose();
    Frames(60);
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::FriendSortType), int(FriendSortType::ClearStar));
}

TEST_F(FriendsTest, WhoLacksTicketsIsLedToTheFriendsWhoHaveGrantedSome) {
    Presents::I().Waiting = {};
    All().User().TicketRemaining = 0;
    // Recovery starts from now, so no ticket comes back by itself while the test runs and the
    // player really has none.
    All().User().TicketRecoveryStartedAt = All().Now();
    Header().CheckTicket(1, {});
    Frames(60);
    Tap(*Hub().OutgameDialog()->Find<UITicketCheckDialog>(), "Box/Go");
    Frames(90);
    const auto window = Hub().OutgameDialog()->Find<UIFriendWindow>();
    EXPECT_TRUE(window && window->IsOpened());
    TakeScreenshot("friends/from-ticket-check");
}

TEST_F(FriendsTest, OnlySoManyTicketsAreCollectedAsThePlayerCanHold) {
    Net::Friend& giver = *Other(30005).Who;
    giver.ReceivedTicketRequest = {};
    // The count is set on the server's side and in the game, since the answer to collecting would
    // otherwise bring back a different number.
    ThePlayer().User->TicketRemaining = 14;
    All().User().TicketRemaining = 14;
    All().User().TicketRecoveryStartedAt = All().Now();
    const auto window = Open();
    ASSERT_TRUE(window);
    // 30005 isn't at the top of the list, so RowOf looks for him by his id from here on.
    EXPECT_EQ(Row(0).Friend()->UserId, 30007);  // whose ticket runs out first
    // Taken before collecting, to be compared once the confirmation has closed.
    const int waiting = Badges().TotalTicketRequestCount;
    RowOf(30005).OnClickFriendTicketReceiveButton();
    Press(Dialog::Result::Yes);
    EXPECT_EQ(giver.AcceptedTicketRequests.size(), 1);
    // 14 and one make 15, which is as many as he can hold. The second attempt below therefore
    // meets a full purse.
    EXPECT_EQ(All().TicketCount(), 15);
    Hub().OutgameDialog()->Find<UIFriendTicketConfirmDialog>()->OnClickClose();
    Frames(40);
    EXPECT_EQ(Badges().TotalTicketRequestCount, waiting - 1);
    RowOf(30005).OnClickFriendTicketReceiveButton();
    Press(Dialog::Result::Yes);
    EXPECT_TRUE(PressOk());  // no room
    // The ticket that couldn't be taken is still with the giver, so it isn't lost for want of
    // room.
    EXPECT_EQ(giver.AcceptedTicketRequests.size(), 1);
}

TEST_F(FriendsTest, ABestFriendIsLostOnlyAfterTwoQuestions) {
    const auto window = Open();
    ASSERT_TRUE(window);
    const int count = All().FriendCount;
    int place = 0;
    while (!Row(place).Friend()->IsBestFriend) ++place;
    const int id = Row(place).Friend()->UserId;
    // Each round starts with the first question. Answering No to the second keeps the friend, and
    // only Yes to both ends the friendship.
    for (const auto second : {Dialog::Result::No, Dialog::Result::Yes}) {
        Row(place).OnClickNegativeButton();
        Press(Dialog::Result::Yes);
        // Checked between the two questions: the first Yes alone must not send anything.
        EXPECT_TRUE(Other(id).IsFriend());
        Press(second);
    }
    EXPECT_FALSE(Other(id).IsFriend());
    EXPECT_FALSE(Data<FriendData>().ContainsKey(id));  // or he would still stand on the map
    PressOk();
    EXPECT_EQ(All().FriendCount, count - 1);

    // And not to be won back on the same day, as the question has told.
    AskToBeFriend(id, "");
    Press(Dialog::Result::OK);
    // The request was refused, so he doesn't count as asked. Otherwise his relation would be
    // WeAsk.
    EXPECT_EQ(Other(id).Relation, Relation::Stranger);
}

TEST_F(FriendsTest, ARequestIsAcceptedWhileThereIsRoom) {
    ASSERT_TRUE(Open(State::Pending));
    const int id = Row(0).Friend()->UserId;
    // With the limit at the present number of friends there is no room for one more.
    All().User().MaxFollowableCount = All().FriendCount;
    Row(0).OnClickPositiveButton();
    EXPECT_TRUE(PressOk());
    EXPECT_FALSE(Other(id).IsFriend());
    All().User().MaxFollowableCount = 50;
    // Read after the refused attempt, so that it is the number from which the accepted request is
    // counted.
    const int waiting = Badges().FriendRequestCount;
    Row(0).OnClickPositiveButton();
    Frames(30);
    EXPECT_TRUE(Other(id).IsFriend());
    // The badge waits until the player has confirmed the message. He is a friend by now, but the
    // count falls only afterwards.
    EXPECT_EQ(Badges().FriendRequestCount, waiting);
    PressOk();
    Frames(60);
    EXPECT_EQ(Badges().FriendRequestCount, waiting - 1);
}

TEST_F(FriendsTest, TheCardOfWhoAsksTakesTheAnswer) {
    ASSERT_TRUE(Open(State::Pending));
    const auto answer = [&](std::string_view key) {
        // The id is kept before the answer, because the row goes away with it and the next call
        // finds someone else in first place.
        const int id = Row(0).Friend()->UserId;
        Row(0).OnClickFriendInfo();
        Frames(90);
        Tap(*Hub().OutgameDialog()->Find<UIUserProfileDialog>(), key);
        Press(Dialog::Result::Yes);
        PressOk();
        Frames(60);
        return id;
    };
    EXPECT_EQ(Other(answer("Box/Buttons/Refuse")).Relation, Relation::Stranger);
    EXPECT_TRUE(Other(answer("Box/Buttons/Accept")).IsFriend());
}

TEST_F(FriendsTest, TheCameraTakesOnlyOurCodesAndThenShowsTheNewBestFriend) {
    const auto window = Open(State::QrWindow);
    ASSERT_TRUE(window);
    const auto show = [&](const std::string& text) {
        Phone::I().ShowToCamera(false, DrawQrCode(text, 0, 256));
        Frames(60);
        // A plain white picture takes the code out of the camera's sight, so that the next one is
        // seen as new and the last isn't read again.
        Phone::I().ShowToCamera(false, {8, 8, std::vector<std::uint8_t>(8 * 8 * 4, 255)});
        Frames(30);
    };
    // Refused for its host, although the path and the code are right.
    show("https://elsewhere.example/r/ow/bf?code=meet30017");
    EXPECT_TRUE(PressOk());
    // The right host with one more parameter in front of the code is refused as well, so the
    // address has to match as a whole.
    show("https://friends.orbwell.example/r/ow/bf?x=1&code=meet30017");
    EXPECT_TRUE(PressOk());
    EXPECT_FALSE(Other(30017).IsFriend());
    const auto view = window->Object().FindComponent<UIFriendQRView>();
    // This address has the right form, so it goes to the server, which doesn't know the code. The
    // answer is a network error and not the notice for foreign codes.
    show("https://friends.orbwell.example/r/ow/bf?code=gone");
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
    // A running camera would read the same code again behind the error and ask a second time.
    EXPECT_FALSE(view->IsQrCameraMode());  // until the player has read it
    Press(Dialog::Result::OK);
    All().FriendCount = 0;
    show("https://friends.orbwell.example/r/ow/bf?code=meet30017");
    const auto told = [] { return Hub().OutgameDialog()->Find<UIBestFriendConfirmDialog>(); };
    ASSERT_TRUE(Await([&] { return told() && told()->IsOpened(); }));
    EXPECT_TRUE(Other(30017).Who->IsBestFriend);
    EXPECT_EQ(All().FriendCount, 1);  // somebody can be asked for tickets
    told()->OnClickOk();
    Frames(60);
    // The camera comes back only when the player has closed the confirmation.
    EXPECT_TRUE(view->IsQrCameraMode());
}

TEST_F(FriendsTest, OnlyFriendsAreCountedAsFriends) {
    const auto window = Open();
    ASSERT_TRUE(window);
    const auto count = [&] {
        return window->Object().Find("Box/Content/Info/Friends/Text")->GetComponent<Label>()->text;
    };
    const std::string friends = count();
    // If friends and strangers were equal in number, a label that wrongly counted the search
    // results would show the same text and the check below would prove nothing.
    ASSERT_NE(Roster::I().Friends().size(), Roster::I().Those(Relation::Stranger).size());
    window->OnClickFriendSearchButton();
    Frames(60);
    EXPECT_EQ(window->CurrentPage(), State::SearchWindow);
    EXPECT_EQ(count(), friends);
}

TEST_F(FriendsTest, BackFromTheWindowIsTheTicketDialogThatLedThere) {
    Hub().OutgameDialog()->OpenTicketRequestDialog(nullptr, {});
    const auto tickets = [] { return Hub().OutgameDialog()->Find<UIFriendTicketRequestDialog>(); };
    ASSERT_TRUE(Await([&] { return tickets() && tickets()->IsOpened(); }));
    tickets()->OnClickShowKoloFriend();
    const auto window = [] { return Hub().OutgameDialog()->Find<UIFriendWindow>(); };
    ASSERT_TRUE(Await([&] { return window() && window()->IsOpened(); }));
    // The dialog is closed but not gone, so the window can open it again on the way back.
    EXPECT_TRUE(tickets()->IsClosed());
    Frames(60);
    window()->OnClickClose();
    Frames(60);
    TakeScreenshot("friends/tickets-again");
    EXPECT_TRUE(tickets()->IsOpened() && Footer().IsShow());
    tickets()->OnClickClose();
    Frames(60);
    // Closing the tickets ends the chain. Neither may open the other again, or the player would go
    // back and forth between them.
    EXPECT_TRUE(tickets()->IsClosed() && window()->IsClosed());
}

TEST_F(FriendsTest, ALinkTurnsAnOpenWindowToItsPage) {
    const auto window = Open(State::QrWindow);
    ASSERT_TRUE(window);
    // Opening while the window is up turns the same window, which the old reference shows by its
    // new page. One close is then enough to bring the footer back.
    EXPECT_TRUE(Open(State::FriendCreateWindow));
    EXPECT_EQ(window->CurrentPage(), State::FriendCreateWindow);
    EXPECT_FALSE(Footer().IsShow());
    window->OnClickClose();
    Frames(60);
    EXPECT_TRUE(Footer().IsShow());
}

TEST_F(FriendsTest, InTheTownThePlayerIsOfferedOnceToAskSeveralStrangers) {
    // The offer is shared with the player's data, so the test sees through this pointer what the
    // game changes in it.
    const auto offer = All().Data.FriendRequestAutoSend = std::make_shared<Net::FriendRequestAutoSend>();
    offer->IsShow = true;
    offer->SendCount = 2;
    offer->DescriptionText = "向{0}位玩家发送好友申请吧";
    offer->ImageAssetPath = "friend_offer";
    Footer().StartRoutine(OfferFriendRequests());
    const auto dialog = [] { return Hub().OutgameDialog()->Find<UIFriendRequestAutoSendDialog>(); };
    ASSERT_TRUE(Await([&] { return dialog() && dialog()->IsOpened(); }));
    TakeScreenshot("friends/offer");
    // Cleared as soon as the dialog is up and before any answer, so the offer doesn't come a
    // second time even if the player closes it.
    EXPECT_FALSE(offer->IsShow);
    const auto asked = [] { return Roster::I().Those(Relation::WeAsk).size(); };
    const auto before = asked();
    dialog()->OnExecute();
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenDialog(); }));
    // Two strangers have moved to WeAsk, as many as SendCount allows.
    EXPECT_EQ(asked(), before + 2);
    Frames(30);
    PressOk();
    EXPECT_TRUE(Await([&] { return dialog()->IsClosed(); }));
}

}
