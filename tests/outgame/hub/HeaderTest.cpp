#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "model/map/Guide.h"
#include "model/player/Badge.h"
#include "model/player/TicketRecovery.h"
#include "outgame/building/UIBuildingCorrection.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "outgame/hub/header/UITicketCheckDialog.h"
#include "outgame/web/UrlUtil.h"
#include "social/friends/UIFriendTicketRequestDialog.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/shape/SlicedImageFill.h"

using namespace Orbwell;

namespace {

class HeaderTest : public HubWorld {
protected:
    // With the next one on its way for so long.
    void Hold(int tickets, int seconds = 0) {
        // The stored number isn't the number held: tickets regained since the start time are added
        // when it is read. Setting both together gives each case a known state, and the one frame
        // lets the row redraw.
        All().User().TicketRemaining = tickets;
        All().User().TicketRecoveryStartedAt = All().Now() - TimeSpan::FromSeconds(seconds);
        Frames(1);
    }

    // Counts what is drawn instead of asking the data. A slot counts if it is active and its
    // ticket image is enabled, so an empty slot that stays visible adds nothing.
    static int TicketsShown() {
        int count = 0;
        for (const auto& slot : Header().Object().Find("Bar/Row/Tickets/Slots")->Children())
            count += slot->IsActive() && slot->Find("Ticket")->GetComponent<Image>()->IsEnabled();
        return count;
    }

    // Empties both sources a check could point to, waiting presents and requests that friends have
    // accepted, so that the next check has to look for another way.
    static void LeaveNoTicketsWaiting() {
        Presents::I().Waiting = {};
        for (OtherPlayer& player : Roster::I().Players) player.Who->AcceptedTicketRequests = {};
    }

    // Empty until a check has answered, which keeps "not answered yet" apart from a refusal.
    std::optional<bool> mayPlay;
    const Action<bool> hear = [this](bool may) { mayPlay = may; };
};

TEST_F(HeaderTest, TheRowTellsHowManyTicketsThereAreAndWhenTheNextComes) {
    // A ticket takes 1800 seconds to come back and time fills the row up to five. After 60 seconds
    // 29:00 remain; 3 stored and 1800 seconds make 4 with a new 30:00; 9000 seconds would bring
    // five more, but the row stops at five and says FULL. Seven stored tickets stay seven: five
    // slots and "+2".
    const struct {
        int stored, seconds, shown;
        const char *timer, *overflow;
    } cases[] = {{0, 60, 0, "29:00", ""}, {3, 1800, 4, "30:00", ""}, {3, 9000, 5, "", "FULL"}, {7, 0, 5, "", "+2"}};
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.seconds);
        Hold(expected.stored, expected.seconds);
        EXPECT_EQ(TicketsShown(), expected.shown);
        EXPECT_EQ(TextAt(Header(), "Bar/Row/Tickets/Time"), expected.timer);
        EXPECT_EQ(TextAt(Header(), "Bar/Row/Tickets/Overflow"), expected.overflow);
    }

    // A bonus that is still running widens the row. Eight tickets now fill eight slots, where
    // seven had been cut to five before.
    auto& bonus = All().User().RecoverableTicket = std::make_shared<Net::UserRecoverableTicket>();
    bonus->EndAt = All().Now() + TimeSpan::FromSeconds(600);
    bonus->Amount = 4;
    Hold(8);
    EXPECT_EQ(TicketsShown(), 8);
    EXPECT_TRUE(IsShown(Header(), "Bar/Row/Tickets/Bonus"));
}

TEST_F(HeaderTest, ACheckSpendsOneTicketAndOnlyAFullRowStartsTheClock) {
    Hold(3, 600);
    Header().CheckTicket(1, hear);
    EXPECT_EQ(mayPlay, true);
    EXPECT_EQ(TicketsShown(), 2);
    // Spending from a row that isn't full leaves the clock alone: ten of the thirty minutes had
    // passed, so twenty remain.
    EXPECT_EQ(All().TicketRecoveryMinutesTime(), 20);

    // The last argument can still call the check off. When it returns false the count has to stay
    // at two.
    Header().CheckTicket(1, hear, [] { return false; });
    EXPECT_EQ(All().TicketCount(), 2);

    // Time has filled the row to five here, so spending one starts a whole new period of thirty
    // minutes. Returning it makes the row full again.
    Hold(3, 9000);
    Header().CheckTicket(1, hear);
    EXPECT_EQ(All().TicketCount(), 4);
    EXPECT_EQ(All().TicketRecoveryMinutesTime(), 30);
    Header().ReturnTicket();
    EXPECT_EQ(TextAt(Header(), "Bar/Row/Tickets/Overflow"), "FULL");

    // Six are left, still more than time would fill, so no clock may run and the start time is the
    // empty DateTime.
    Hold(7);
    Header().CheckTicket(1, hear);
    EXPECT_EQ(All().TicketCount(), 6);
    EXPECT_EQ(All().User().TicketRecoveryStartedAt, DateTime());
}

TEST_F(HeaderTest, APlayerWithoutTicketsIsLedToThoseThatWaitOrOfferedMore) {
    LeaveNoTicketsWaiting();
    // Captured by reference below, so a later assignment changes what the server answers from then
    // on.
    auto source = Net::ReceivableTicketType::None;
    StandIn::I().On<Net::TicketAvailableAmountsApi>(
        [&](auto&, auto& sources) { sources.AvailableTicketType = source; });
    Action<int> gain;
    // Takes the place of the request screen and keeps its callback, so the test decides when the
    // visit ends and with what result.
    Hub().features.Add(Feature::TicketRequest, Header(), [&](const Visit& visit) { gain = visit.onResult; });
    Hold(0);

    Header().CheckTicket(1, hear);
    ASSERT_TRUE(Await([&] { return bool(gain); }));
    // The tickets must be there before the callback runs, since the waiting check goes on at once
    // and spends one of the two. The exchange empties gain, so that the loop below can tell
    // whether the request screen is visited again.
    Hold(2);
    std::exchange(gain, {})(true);
    EXPECT_EQ(mayPlay, true);
    EXPECT_EQ(All().TicketCount(), 1);

    int visits = 0;
    source = Net::ReceivableTicketType::Present;
    Hub().features.Add(Feature::PresentBox, Header(), [&](auto&) { ++visits; });
    // Going to the presents raises visits to one and leaves gain empty; closing the box leaves
    // visits at one and opens the request screen, which fills gain. Neither path has answered the
    // check yet, and neither may leave the shield up.
    for (const bool goes : {true, false}) {
        mayPlay.reset();
        Hold(0);
        Header().CheckTicket(1, hear);
        Frames(60);
        Tap(*Hub().OutgameDialog()->Find<UITicketCheckDialog>(), goes ? "Box/Go" : "Box/Close");
        EXPECT_EQ(visits, 1);
        EXPECT_EQ(bool(gain), !goes);
        EXPECT_FALSE(mayPlay);
        EXPECT_FALSE(Hub().Shield()->IsFilled());
    }

    // At this step of the tutorial the check ends in a message box and a plain refusal. mayPlay
    // was still empty, so the false comes from this check.
    TutorialManager::I()->SetTutorialStep(10);
    Header().CheckTicket(1, hear);
    Frames(40);
    EXPECT_TRUE(PressOk());
    EXPECT_EQ(mayPlay, false);
}

TEST_F(HeaderTest, WithoutAnyOtherWayTicketsAreBoughtAndThePlayGoesOn) {
    // Client and server both have to be at zero, because the purchase is answered from the
    // server's player.
    Net::User& atServer = *StandIn::I().Kept<Player>("player").User;
    atServer.TicketRemaining = 0;
    LeaveNoTicketsWaiting();
    Hold(0);
    Header().CheckTicket(1, hear);
    Frames(60);
    const auto shop = Hub().Object().FindComponent<UIFriendTicketRequestDialog>();
    ASSERT_TRUE(shop);
    shop->OnClickTicketPlusButton();
    shop->OnClickRecoverFromCoin();
    EXPECT_TRUE(Await([&] { return CommonUIManager::I()->IsOpenDialog(); }));
    Frames(30);
    PressOk();
    EXPECT_EQ(mayPlay, true);
    EXPECT_EQ(TicketsShown(), 1);
    // Only a change from the opening balance is asked for, so the price may vary.
    EXPECT_NE(TextAt(Header(), "Bar/Row/Coins/Count"), "12,500");
    EXPECT_TRUE(shop->IsClosed());
}

TEST_F(HeaderTest, TheTicketFliesToThePlayButtonAndIsGoneThen) {
    const Vec3 target = Hub().UiCamera()->Object().Transform().WorldPosition() + Vec3(1, -4, 100);
    const GameObject& row = *Header().Object().Find("Bar/Row/Tickets");
    const std::size_t parts = row.Children().size();
    bool hasLanded = false;
    Header().SetOerridePlayEffectPos(target);
    Header().StartRoutine(Header().PlayUseTicketAnimation([&] { hasLanded = true; }));

    // Relies on the routine having added its ticket as the last child by the time StartRoutine
    // returns.
    const Ref<GameObject> ticket = row.Children().back();
    Vec3 last{};
    // The position is read before each frame, so last keeps the final one seen before the ticket
    // is destroyed and the Ref turns empty. The distance leaves out depth and allows for the step
    // after that last reading.
    for (int i = 0; i < 200 && ticket; ++i, Frames(1)) last = ticket->Transform().WorldPosition();
    EXPECT_LT(glm::distance(Vec2(last), Vec2(target)), 0.3f);
    EXPECT_TRUE(Await([&] { return hasLanded; }));
    EXPECT_EQ(row.Children().size(), parts);
}

TEST_F(HeaderTest, CoinsCountToTheirNewAmountAndFollowThePlayer) {
    // From 12,500 the first call aims at 12,000. The second makes the label jump there and count
    // on to 11,000, while HasCoin already goes by the final amount.
    Header().UseCoin(500);
    Header().UseCoin(1000);
    EXPECT_EQ(TextAt(Header(), "Bar/Row/Coins/Count"), "12,000");
    EXPECT_FALSE(Header().HasCoin(11001));
    Frames(40);
    EXPECT_EQ(TextAt(Header(), "Bar/Row/Coins/Count"), "11,000");

    Header().AddCoin(1);
    // A copy keeps the other fields as they are. The saved 7 has to win over the count that
    // AddCoin has just begun.
    const auto user = std::make_shared<Net::User>(All().User());
    user->Coin = 7;
    user->Gold = 1234;
    All().Data.SaveUser(user);
    Frames(40);
    EXPECT_EQ(TextAt(Header(), "Bar/Row/Coins/Count"), "7");
    EXPECT_EQ(TextAt(Header(), "Bar/Row/Diamonds/Count"), "1,234");
}

TEST_F(HeaderTest, AnEntranceAppearsWithItsFeatureAndTakesNoTapWhileItSlides) {
    GameObject& owner = Utility::CreateEmptyObject("Owner");
    Hub().features.Add(Feature::Missions, owner);
    // A feature whose owner has been destroyed counts as absent, even though it was once added.
    owner.DestroyNow();
    Hub().features.onChange();
    Header().ShowKeys(HeaderPlace::Park);
    EXPECT_FALSE(IsShown(Header(), "Bar/Right/Missions"));

    int visits = 0;
    Hub().features.Add(Feature::Missions, Header(), [&](auto&) { ++visits; });
    All().Data.Badge->SetMissionClearCount(100);
    EXPECT_EQ(TextAt(Header(), "Bar/Right/Missions/Badge/Text"), "99+");
    Tap(Header(), "Bar/Right/Missions");
    // The next tap comes before another frame has run, so the key is still there but must ignore
    // it.
    Header().Hide();
    Tap(Header(), "Bar/Right/Missions");
    EXPECT_EQ(visits, 1);

    Header().ShowKeys(HeaderPlace::Street);
    EXPECT_FALSE(IsShown(Header(), "Bar/Right/Missions"));
}

TEST_F(HeaderTest, AKeyThatOnlyContentKnowsFollowsItsLink) {
    std::string heard;
    UrlUtil::I().places["nook"] = {{[&](const std::string& part) { heard += part; }}};
    Header().OnClickLink("goto:nook:a");
    Header().Hide();
    Header().OnClickLink("goto:nook:b");
    EXPECT_EQ(heard, "a");
}

TEST_F(HeaderTest, TheGaugeOfStarsFillsFromOneRewardToTheNext) {
    const auto fill = Header().Object().Find("Bar/Stars/Gauge/Fill")->GetComponent<SlicedImageFillHorizon>();
    Header().ShowClearStar();
    Net::Guide guide;
    // The gauge spans one reward to the next: (15 - 10) / (30 - 10) = 0.25, with 30 - 15 = 15
    // stars missing.
    guide.PrevRewardAmount = 10;
    guide.CurrentClearStarAmount = 15;
    guide.NextRewardAmount = 30;
    Header().SetGuideClearStar(guide);
    EXPECT_FLOAT_EQ(fill->FillAmount(), 0.25f);
    EXPECT_TRUE(TextAt(Header(), "Bar/Stars/Gauge/Missing").starts_with("15<"));
    for (const auto& [id, volume] : {std::pair(2, "第<size=40>2</size>册"), {9, "第<size=40>1</size>册"}}) {
        guide.Id = id;
        Header().SetGuideClearStar(guide);
        EXPECT_TRUE(TextAt(Header(), "Bar/Stars/Guide").ends_with(volume)) << id;  // the ninth is a challenge
    }

    // With next at 10 the span is zero and the gauge must stay empty instead of dividing by it;
    // with 0 there is no further reward, and the row shows as complete.
    for (const int next : {10, 0}) {
        guide.NextRewardAmount = next;
        Header().SetGuideClearStar(guide);
        EXPECT_EQ(fill->FillAmount(), 0);
        EXPECT_EQ(IsShown(Header(), "Bar/Stars/Complete"), next == 0);
    }
}

TEST_F(HeaderTest, TheTownsBonusesAreExplainedAsSoonAsTheirWindowIsOpen) {
    // Clears the saved lessons of this domain, so that the explanation is due again.
    LocalTutorials::SetBitsOf(LocalTutorials::DOMAINS[0], 0);
    Header().OnClickShopCorrection();
    EXPECT_FALSE(TutorialManager::I()->IsTutorialPlaying);
    ASSERT_TRUE(Await([] { return TutorialManager::I()->IsTutorialPlaying; }));
    EXPECT_TRUE(Hub().BuildingCorrection()->IsOpened());
}

TEST_F(HeaderTest, ParadePointsThatComeInQuickSuccessionAllHearOfTheEnd) {
    ParadePointWidget& widget = *Header().ParadePoint();
    widget.ShowParadePoint();
    std::string heard;
    widget.UpdateParadePoint(30, [&] { heard += 'a'; });
    Frames(5);
    // Arrives while the first count is under way. The first callback must not be lost, and the two
    // are heard in the order of their calls.
    widget.UpdateParadePoint(50, [&] { heard += 'b'; });
    EXPECT_TRUE(Await([&] { return widget.IsParadeButtonReady(); }));
    EXPECT_EQ(heard, "ab");
}

}
