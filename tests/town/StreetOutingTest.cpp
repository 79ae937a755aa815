/*
 * Sends pomms from the player's street to friends, calls them in, and asks the street to lead the
 * player to one of them. An outing goes from a tap on a pomm through his quest window to the list
 * of friends, and ends as an entry in RequestCharaQuest, while the friend visited gets a rest in
 * IntervalFriends. The tests set these two lists directly to fix which friend can be chosen. Since
 * windows hold up the street, most outcomes are awaited together with the street running again.
 */
#include "Screenshot.h"
#include "data/TimeManager.h"
#include "data/cache/FriendData.h"
#include "data/cache/UserCharaData.h"
#include "data/save/SaveData.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/social/Friend.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "social/friendmessage/FriendMessageSigns.h"
#include "social/friendmessage/card/SendCard.h"
#include "social/friendmessage/card/VistaFriendCardListPresenter.h"
#include "social/friendmessage/message/SendMessage.h"
#include "social/friends/UIFriendWindow.h"
#include "standin/StandIn.h"
#include "standin/friendmessage/Cards.h"
#include "standin/friendmessage/Messages.h"
#include "town/StreetWorld.h"
#include "town/call/UI_StreetPommCall.h"
#include "town/outing/UI_StreetQuestPommList.h"
#include "town/outing/UI_StreetQuestRequestWindow.h"
#include "town/quest/UI_StreetPommCameBack.h"
#include "town/quest/UI_StreetPommQuest.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetView.h"
#include "town/street/StreetVisit.h"
#include "town/view/TownInputManager.h"

using namespace Orbwell;

namespace {

class StreetOutingTest : public StreetWorld {
protected:
    static constexpr int WANTS_MESSAGE = 3;  // his place in the list

    // Gives the window once it has fully opened, otherwise null, so one that is missing and one
    // still on its way look the same.
    template<class T>
    static Ref<T> Shown() {
        const auto window = Hub().OutgameDialog()->Object().FindComponent<T>();
        return window && window->IsOpened() ? window : nullptr;
    }
    // Waits for the window and lets it settle for 60 frames before it is returned. The reference
    // is looked up after those frames.
    template<class T>
    T& Opened() {
        EXPECT_TRUE(Await([] { return bool(Shown<T>()); }));
        Frames(60);
        return *Shown<T>();
    }
    // The condition counts only when the street runs again too. With a condition that is true from
    // the start it just waits for the street.
    bool Comes(auto condition) {
        return Await([&] { return condition() && !Street()->IsProcStopped(); });
    }

    // The first ordinary pomm on the street, so there must be at least one. It may be a different
    // one after somebody has left.
    static Ref<TownPomm> Visitor() { return Pomms().GetPommsByType(TownPomm::PommType::TownPomm)[0]; }
    // Rows are counted in the order in which the list finds them, starting at 0.
    static UI_StreetQuestRequestFriendListItem& Row(const UI_StreetQuestRequestWindow& window, int place) {
        return *window.Object().FindComponents<UI_StreetQuestRequestFriendListItem>()[std::size_t(place)];
    }
    // Goes the player's way: tap on the pomm, his quest window, the key for friends. The quest
    // window stays below the list and has to be closed on its own when the list is left without a
    // choice.
    UI_StreetQuestRequestWindow& ChooseFriendFor(TownPomm& pomm) {
        pomm.OnStrollTap();
        UI_StreetPommQuest& quest = Opened<UI_StreetPommQuest>();
        TakeScreenshot("street/quest");
        Tap(quest, "Board/Keys/Row/Friend");
        return Opened<UI_StreetQuestRequestWindow>();
    }
    // He would like a message.
    void SendWithoutMessage(const UI_StreetQuestRequestWindow& window) {
        Tap(Row(window, WANTS_MESSAGE), "Way/Go");
        UIFriendMessageFormView& form = Opened<UIFriendMessageFormView>();
        TakeScreenshot("street/friend-form");
        form.OnClickSendWithoutMessage();
    }
    // Says yes to each common box that is open. With none it does nothing.
    static void PressYes() {
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (box->IsOpen()) box->OnClickYes();
    }
    UI_StreetPommCall& OpenCall() {
        Header().OnClickPommCall();
        return Opened<UI_StreetPommCall>();
    }
    static CharaPageListMyPomm& ListOf(const UI_StreetPommCall& call) {
        return *call.Object().FindComponent<CharaPageListMyPomm>();
    }
};

// ---- To a friend

TEST_F(StreetOutingTest, APommFloatsOffToTheChosenFriendWhoseStreetRestsThen) {
    Enter();
    const Ref<TownPomm> pomm = Visitor();
    const int charaId = pomm->CharaId();
    UI_StreetQuestRequestWindow& window = ChooseFriendFor(*pomm);
    TakeScreenshot("street/friends");
    SendWithoutMessage(window);
    // He is destroyed at the end of his flight, so the reference is tested before his state is
    // read.
    EXPECT_TRUE(Comes([&] { return pomm && pomm->Controller().IsState(TownPommState::VISIT_FRIEND); }));
    Frames(60);
    TakeScreenshot("street/off");
    const auto quest = Street()->RequestCharaQuest.Get(charaId);
    ASSERT_TRUE(quest);
    // The friend's street rests for 600 seconds from the visit. The margin of 5 covers the time
    // that has passed since.
    EXPECT_NEAR(Street()->IntervalFriends.Get(quest->FriendUserId)->RemainInterval(), 600, 5);
    EXPECT_TRUE(Await([&] { return !pomm; }));

    // The first one has gone, so this is another pomm, who finds the same friend resting.
    UI_StreetQuestRequestWindow& again = ChooseFriendFor(*Visitor());
    EXPECT_FALSE(Row(again, WANTS_MESSAGE).Object().Find("Way/Go")->GetComponent<Button>()->isInteractable);
    EXPECT_TRUE(TextAt(Row(again, WANTS_MESSAGE), "Way/Go/Text").starts_with("还剩"));
    TakeScreenshot("street/friends-resting");
    // Ends the rest at once. Within two frames the open row offers the visit again and the entry
    // is removed from the list.
    Street()->IntervalFriends.Get(quest->FriendUserId)->IntervalSec = 0;
    Frames(2);
    EXPECT_EQ(TextAt(Row(again, WANTS_MESSAGE), "Way/Go/Text"), "<size=20>去拜访</size>");
    EXPECT_FALSE(Street()->IntervalFriends.ContainsKey(quest->FriendUserId));
}

TEST_F(StreetOutingTest, ARefusedVisitLeavesTheChoice) {
    Enter();
    StandIn::I().On<Net::CharaQuestOrderToFriendApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "later"}; });
    UI_StreetQuestRequestWindow& window = ChooseFriendFor(*Visitor());
    // The friend in the first row gets his visit without a form in between, so the refusal follows
    // this tap directly.
    Tap(Row(window, 0), "Way/Go");
    Frames(40);
    EXPECT_TRUE(PressOk());
    // After the refusal the list stays open for another choice.
    EXPECT_TRUE(window.IsOpened());
    // Four taps lead to 最近添加 and a fifth moves one further. That last choice is the one found
    // saved, as 1, after the window has closed.
    for (int i = 0; i < 4; ++i) Tap(window, "Box/Sort");
    EXPECT_EQ(TextAt(window, "Box/Sort/Text"), "最近添加");
    Tap(window, "Box/Sort");
    window.EscapeClose();
    EXPECT_TRUE(Await([&] { return window.IsClosed(); }));
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::FriendSortType), 1);
    // The quest window was still open below. The street runs again when this one is closed too.
    Shown<UI_StreetPommQuest>()->EscapeClose();
    EXPECT_TRUE(Comes([] { return true; }));
}

TEST_F(StreetOutingTest, ChanceFindsOnlyFriendsWhoseStreetsDontRest) {
    Enter();
    UI_StreetQuestRequestWindow& window = ChooseFriendFor(*Visitor());
    for (const Net::Friend& each : All().Data.Friend) {
        const auto rest = std::make_shared<Net::CharaQuestIntervalFriend>();
        rest->FriendUserId = each.UserId;
        // Everyone else rests for 100, so chance has a single friend left and the result is
        // certain.
        rest->IntervalSec = each.UserId == 30003 ? 0 : 100;
        Street()->IntervalFriends.Save(rest);
    }
    Tap(window, "Box/Random");
    EXPECT_TRUE(Comes([] { return bool(Street()->RequestCharaQuest.GetQuestByFriend(30003)); }));
}

TEST_F(StreetOutingTest, WhereOneWaitsToBeFetchedThePlayerIsLedToHim) {
    Enter();
    // His time is over but nobody greets him, so he stays on the street waiting while the next one
    // is to be sent.
    Street()->RequestCharaQuest[0].ExpireStartTime -= 100;
    const auto waits = [] { return !Pomms().GetPommsByType(TownPomm::PommType::CameBack).empty(); };
    ASSERT_TRUE(Await(waits));
    // The friend he has been with. With all others resting, chance must pick this one, whose
    // earlier visitor hasn't been fetched yet.
    const int host = Street()->RequestCharaQuest[0].FriendUserId;
    UI_StreetQuestRequestWindow& window = ChooseFriendFor(*Visitor());
    for (const Net::Friend& each : All().Data.Friend) {
        const auto rest = std::make_shared<Net::CharaQuestIntervalFriend>();
        rest->FriendUserId = each.UserId;
        rest->IntervalSec = each.UserId == host ? 0 : 100;
        Street()->IntervalFriends.Save(rest);
    }
    Tap(window, "Box/Random");
    TakeScreenshot("street/friends-back");
    // Instead of sending the new one, the game asks whether to go to the one who waits. Yes closes
    // the list and opens his greeting.
    PressYes();
    const auto greets = [] {
        const auto window = Hub().OutgameDialog()->Find<UI_StreetPommCameBack>();
        return window && window->IsOpen();
    };
    EXPECT_TRUE(Await(greets));
    EXPECT_TRUE(window.IsClosed());
}

TEST_F(StreetOutingTest, WhileCardsAreCollectedHeTakesOneAlong) {
    // Set before entering, so that the street opens with the collection already running.
    FriendMessages::I().Running = FriendCards::I().CampaignId;
    Enter();
    Header().Object().FindComponent<FriendMessageMiniBanner>()->OnClick();
    VistaFriendCardListPresenter& cards = Opened<VistaFriendCardListPresenter>();
    // The result isn't checked: it closes a box if one is there.
    PressOk();
    TakeScreenshot("street/cards");
    cards.OnClickClose();
    Frames(60);

    const Ref<TownPomm> pomm = Visitor();
    const int charaId = pomm->CharaId();
    // The same friend who gets a message form at other times now brings up the form for a card.
    Tap(Row(ChooseFriendFor(*pomm), WANTS_MESSAGE), "Way/Go");
    Opened<VistaFriendCardForm>().OnClickSend();
    TakeScreenshot("street/card-form");
    VistaFriendCardSendConfirmPresenter& confirm = Opened<VistaFriendCardSendConfirmPresenter>();
    TakeScreenshot("street/card-confirm");
    // A card is sent in two steps, and the outing begins after this second one.
    confirm.OnClickSend();
    EXPECT_TRUE(Comes([&] { return Street()->RequestCharaQuest.ContainsKey(charaId); }));
}

// ---- Calling

TEST_F(StreetOutingTest, ACalledPommComesInAndOneWhoIsThereIsFound) {
    Enter();
    UI_StreetPommCall& call = OpenCall();
    TakeScreenshot("street/call");
    // The partner is hidden as long as the call window is open.
    EXPECT_FALSE(Pomms().MyPomm()->IsShow());
    const auto isThere = [](int id) { return bool(Pomms().GetPommByIdAndType(id, TownPomm::PommType::TownPomm)); };
    const int here = Visitor()->CharaId();
    ListOf(call).SelectCell(here);
    Tap(call, "Box/Call");
    EXPECT_TRUE(Comes([&] { return !Street()->Input()->IsInputBlock(); }));
    // One who is on the street already isn't brought in again. The player is taken to him instead,
    // to within 1.5 of his place.
    EXPECT_NEAR(Street()->Player()->Position, Visitor()->Object().Transform().WorldPosition().x, 1.5f);

    int absent = 0;
    // Looks for an own pomm who could be called in: not the partner, not on the street and not out
    // at a friend's. Of several the last one is taken.
    for (const Net::UserChara& own : All().Data.UserChara)
        if (own.CharaId != All().User().CharaId && !isThere(own.CharaId) &&
            !Street()->RequestCharaQuest.ContainsKey(own.CharaId))
            absent = own.CharaId;
    // If there is no such pomm, the visitor is sent away to be called back.
    if (!absent) {
        absent = here;
        Visitor()->Controller().CreateSetState(TownPommState::LEAVE);
    }
    OpenCall();
    ListOf(call).SelectCell(absent);
    Tap(call, "Box/Call");
    EXPECT_TRUE(Comes([&] { return isThere(absent); }));
}

TEST_F(StreetOutingTest, OneWhoIsContentRestsUnlessHeIsThePartner) {
    Enter();
    const int charaId = Visitor()->CharaId();
    // Both get the same rest, starting now, so that the difference below comes from being the
    // partner and nothing else.
    for (const int id : {charaId, All().User().CharaId}) {
        const auto quest = All().Data.UserChara.Get(id)->CharaQuest;
        quest->IntervalSec = 119;
        quest->IntervalStartTime = All().Time.CurrentUnixTime();
    }
    UI_StreetPommCall& call = OpenCall();
    TakeScreenshot("street/call-resting");
    ListOf(call).SelectCell(charaId);
    Tap(call, "Box/Call");
    TakeScreenshot("street/call-rest");
    // The visitor's call ends in a box, and the call window stays open for another choice.
    EXPECT_TRUE(PressOk());
    EXPECT_TRUE(call.IsOpened());
    ListOf(call).SelectCell(All().User().CharaId);
    Tap(call, "Box/Call");
    // The partner is called in spite of his rest, and the window closes.
    EXPECT_TRUE(Comes([&] { return call.IsClosed(); }));
}

TEST_F(StreetOutingTest, AWindowThatIsOpenBeforeAVisitCanStillBeClosed) {
    Enter();
    // Stands for a window that has the street before the request comes. The request must wait
    // without a fade, which would cover that window.
    Guard window = StreetView().TakeOver();
    const int charaId = Visitor()->CharaId();
    StreetVisit::Ask(charaId);
    Frames(60);
    EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());
    // With the street given back, the waiting request goes on by itself and opens his quest.
    window.GiveBack();
    Opened<UI_StreetPommQuest>();
}

TEST_F(StreetOutingTest, HeWaitsUntilAWindowOverTheStreetHasClosed) {
    Enter();
    StreetVisit::Ask(Visitor()->CharaId());
    // The friends' window opens a few frames after the request, while that is still on its way.
    // The quest must not open over it in the 200 frames below, and has to once it is closed.
    Frames(5);
    Footer().OpenFriendMenu(FriendWindowState::FriendListWindow);
    UIFriendWindow& friends = Opened<UIFriendWindow>();
    Frames(200);
    EXPECT_FALSE(Shown<UI_StreetPommQuest>());
    friends.EscapeClose();
    Opened<UI_StreetPommQuest>();
}

TEST_F(StreetOutingTest, WhoeverIsAskedForBeginsWhatHeWants) {
    Enter();
    const int charaId = Visitor()->CharaId();
    StreetVisit::Ask(charaId);
    Opened<UI_StreetPommQuest>().EscapeClose();
    // Waits until the street runs again, so that the next request doesn't meet a closing window.
    EXPECT_TRUE(Comes([] { return true; }));
    // Greeting is for those who have come back. For anyone else it does nothing, unlike Ask, which
    // opens his quest.
    StreetVisit::Greet(charaId);  // who hasn't been away
    Frames(60);
    EXPECT_FALSE(Shown<UI_StreetPommQuest>());

    StreetVisit::Ask(All().User().CharaId);
    UI_StreetPommQuest& partner = Opened<UI_StreetPommQuest>();
    TakeScreenshot("street/quest-partner");
    // The partner's window shows the time left until his reward, and lacks the key to visit a
    // friend.
    EXPECT_TRUE(TextAt(partner, "Board/Keys/Reward").starts_with("还剩"));
    EXPECT_FALSE(IsShown(partner, "Board/Keys/Row/Friend"));
}

}
