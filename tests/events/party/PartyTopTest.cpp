/*
 * Tests of the party event: its reward arithmetic, the seating, and the way from the top through a
 * lobby into a stage. PartyLobby plays the server's side and holds the lobby, which tests change
 * behind the player's back; the top notices it with a later answer. EventPartyTopLobbyController
 * sends the player's requests, and the state of the current direction tells how far the party has
 * come. Time runs by the clock of the test world, so waiting for frames also brings the other
 * players and the start.
 */
#include "data/save/SaveData.h"
#include "events/EventWorld.h"
#include "events/party/directions/EventPartyDirectionStateController.h"
#include "events/party/directions/EventPartyTopModelDirectionCommon_Normal.h"
#include "events/party/top/EventPartyTopLobbyController.h"
#include "events/party/top/EventPartyTopManager.h"
#include "events/party/top/EventPartyUtility.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/party/PartyEventFriend.h"
#include "model/event/party/PartyEventTop.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/events/Calendar.h"
#include "standin/events/PartyLobby.h"
#include "tutorial/EventTutorial.h"

using namespace Orbwell;

namespace {

constexpr int PARTY = 70001;

TEST(PartyEventTopTest, TheWayToTheNextRewardBeginsAtTheOneBefore) {
    struct Case {
        int next, before, width, gained;
    };
    // With 350 points and the next reward at 600, the way begins at 300, is 300 long, and 50 of it
    // are done. Before the reward at 100 there is none, so it begins at 0. 450 isn't in the list,
    // and its way begins at 0 too, not at 300. Without a next reward it begins at the last one,
    // with nothing left to go.
    for (const Case& each : {Case{600, 300, 300, 50}, {100, 0, 100, 350}, {450, 0, 450, 350}, {0, 600, 0, 0}}) {
        Net::PartyEventTop top;
        top.PartyEventRewards = {{.Point = 100}, {.Point = 300}, {.Point = 600}};
        top.UserPartyEventStatus = std::make_shared<Net::UserPartyEventStatus>(Net::UserPartyEventStatus{.Point = 350});
        // For 0 the pointer stays null, and this is what makes the event completed.
        if (each.next > 0)
            top.NextPartyEventReward =
                std::make_shared<Net::PartyEventReward>(Net::PartyEventReward{.Point = each.next});
        EXPECT_EQ(top.HasCompleted(), each.next == 0);
        EXPECT_EQ(top.prevRewardRequiredPoint(), each.before);
        EXPECT_EQ(top.NextRewardRequiredPoint(), each.width);
        EXPECT_EQ(top.CurrentPoint(), each.gained);
    }
}

TEST(PartySeatsTest, TheOthersTakeTheSeatsAroundThePlayer) {
    // Role 0 is the player in his own seat, and the others fill the free seats in ascending order:
    // with seat 2 taken by him, roles 1 to 3 get 0, 1 and 3. Without a seat he stays at -1 and the
    // others begin at 0.
    for (const auto& [own, seats] :
         {std::pair(0, std::vector{0, 1, 2, 3}), {2, {2, 0, 1, 3}}, {3, {3, 0, 1, 2}}, {-1, {-1, 0, 1, 2}}})
        for (int role = 0; role < 4; ++role)
            EXPECT_EQ(EventPartyTopModelDirectionCommon_Normal::SeatOf(role, own), seats[std::size_t(role)]);
}

// Runs the party top against a lobby that fills by the clock, and offers the steps up to a full
// one.
class PartyTopTest : public EventWorld {
protected:
    using State = EventPartyDirectionStateController::DirectionState;

    // The others come by the clock of the server.
    void SetUp() override {
        // Ties the device clock to the world's time, counted from the moment of setup. It is set
        // before the world is built, so that nothing in there starts with another time.
        SetDeviceClock(
            [this, start = DateTime::UtcNow()] { return start + TimeSpan::FromSeconds(world.clock.RealTime()); });
        EventWorld::SetUp();
    }
    void TearDown() override {
        // The clock function holds this fixture, so it has to go before the world it reads does.
        SetDeviceClock({});
        EventWorld::TearDown();
    }

    // Looked up at each call, and valid only while the party top is there.
    static EventPartyTopLobbyController& Lobby() { return *EventPartyTopLobbyController::I(); }
    // Empty while there is no top, while another direction runs or while its controller isn't
    // there yet. An empty value equals no state, so waiting simply goes on.
    static std::optional<State> Now() {
        const auto top = EventPartyTopManager::I();
        const auto scene =
            top ? Ref<EventPartyTopModelDirectionCommon_Normal>::From(top->EventTopModelManager()->CurrentDirection())
                : nullptr;
        if (!scene || !scene->DirectionStateController()) return {};
        return scene->DirectionStateController()->GetCurrentDirectionState();
    }
    bool ComesTo(State state, float seconds = 60) {
        return Within(seconds, [=] { return Now() == state; });
    }
    bool Opens() {
        EventGate::OpenEventList(PARTY);
        return Within(30, [] { return EventPartyTopManager::I() && EventPartyTopManager::I()->CanEscape(); });
    }
    // Ends with a full lobby that waits for its start; false if a step on the way fails.
    bool Gathers() {
        if (!GoToEvent("70001") || !Opens()) return false;
        Lobby().RequestRandomMatchingApi();
        return ComesTo(State::PartyWaitGameStart);
    }
};

// The others are gone, and the player is told. Then all begins anew, also the count.
TEST_F(PartyTopTest, AFullLobbyThatIsDissolvedMakesRoomForTheNext) {
    ASSERT_TRUE(Gathers());
    // The lobby vanishes on the server only. The player's side still believes in it until the next
    // answer.
    PartyLobby::I().Info = nullptr;
    ASSERT_TRUE(Answer("派对已经解散啦"));
    ASSERT_TRUE(Within(
        20, [] { return Now() == State::Normal && EventPartyTopManager::I()->EventTopUiManager()->IsOpened(); }));
    // The back key has to work again, as after a first opening.
    EXPECT_TRUE(EventPartyTopManager::I()->EventTopUiManager()->HasEscapeClose());
    // The second lobby goes all the way into the stage, which it reaches only if nothing of the
    // first one's count has stayed.
    Lobby().RequestRandomMatchingApi();
    EXPECT_TRUE(Within(60, [] { return SceneManager::I()->IsSceneLoaded(SceneType::InGame); }));
}

// The others come meanwhile, and he sees it when he is out of the tunnel. Of a server that is gone he is told.
TEST_F(PartyTopTest, ALobbyOutlivesALostNetworkWithoutAQuestion) {
    ASSERT_TRUE(GoToEvent("70001") && Opens());
    Lobby().RequestRandomMatchingApi();
    ASSERT_TRUE(ComesTo(State::PartyReady));
    // Shared, because the server function keeps its own copy and must still see the change made
    // further down.
    const auto isLost = std::make_shared<bool>(true);
    const std::string address = Net::ServerSettings().ApiBaseUri;
    Http::I().SetServer(address, [address, isLost](HttpRequest request) {
        request.url.erase(0, address.size());
        return *isLost ? HttpAnswer{.error = "no network"} : StandIn::I().Answer(request);
    });
    const auto isAsked = [] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); };
    // First the device itself has no network: for ten seconds neither a question may come nor the
    // lobby be lost, and either would end the wait. Then the network is back but the server still
    // fails, and now the player is asked.
    Device::I().hasNetwork = [] { return false; };
    EXPECT_FALSE(Within(10, [&] { return isAsked() || !Lobby().InLobby(); }));
    Device::I().hasNetwork = [] { return true; };
    EXPECT_TRUE(Within(10, isAsked));
    *isLost = false;
    // The server answers again before Yes is pressed, so the repeated request can succeed.
    Frames(MOTION);
    Confirm(Dialog::Result::Yes);
    EXPECT_TRUE(ComesTo(State::PartyWaitGameStart));
}

// A mission has been told by then, so the new count is seen at once, and the new mission.
TEST_F(PartyTopTest, ALobbyThatFillsAgainCountsAgain) {
    ASSERT_TRUE(Gathers());
    // Another party number, so that the refilled lobby gets a mission other than its first.
    ++PartyLobby::I().Parties;
    PartyLobby::I().Info->PartyEventUsers[3] = {};
    // Six seconds leave time to see the waiting texts before the empty seat is taken again.
    PartyLobby::I().NextAt = DateTime::UtcNow() + TimeSpan::FromSeconds(6);
    ASSERT_TRUE(WaitsFor("等待伙伴到齐"));
    EXPECT_TRUE(WaitsFor("人到齐后公布任务"));
    EXPECT_TRUE(WaitsFor("还剩"));
    EXPECT_TRUE(WaitsFor("从捣蛋噗噗那里救回伙伴"));
    EXPECT_TRUE(Within(60, [] { return SceneManager::I()->IsSceneLoaded(SceneType::InGame); }));
}

TEST_F(PartyTopTest, WhoFindsNoStageIsFreeAgainAndHasHisTicket) {
    ASSERT_TRUE(Gathers());
    // Counted in the full lobby, before the start that will be refused.
    const int tickets = Tickets();
    // Throwing here turns the prepared answer into a refusal, each time a stage is asked for. The
    // lobby is already at its start by then, so the top has to go all the way back to Normal,
    // leave the lobby and keep the tickets.
    StandIn::I().Also<Net::EventPrepareApi>(
        [](auto&, auto&) { throw StandIn::Refusal{.type = Net::ExceptionType::Custom, .message = "no"}; });
    ASSERT_TRUE(ComesTo(State::PartyGameStart));
    ASSERT_TRUE(WaitsFor("no"));
    Press("确定");
    ASSERT_TRUE(ComesTo(State::Normal));
    ASSERT_TRUE(Within(20, [] { return EventPartyTopManager::I()->CanEscape(); }));
    EXPECT_FALSE(Lobby().InLobby());
    EXPECT_EQ(Tickets(), tickets);
    PressBack();
    EXPECT_TRUE(ComesToMap());
}

// Without tables, and without whoever would tell it.
TEST_F(PartyTopTest, AMissionWhoseEffectIsMissingIsToldAllTheSame) {
    // Fixes the mission, so that its text is known below.
    PartyLobby::I().Parties = 1;
    StandIn::I().Also<Net::EventLobbyActionApi>([](auto&, Net::EventLobbyActionResponse& response) {
        // Lobby answers come without a lobby or without a mission as well.
        if (response.PartyLobbyInfo && response.PartyLobbyInfo->PartyEventMission)
            response.PartyLobbyInfo->PartyEventMission->MissionEffectAssetPath = "ef_nowhere";
    });
    ASSERT_TRUE(Gathers());
    EXPECT_TRUE(WaitsFor("从捣蛋噗噗那里救回伙伴"));
    // The missing effect is reported by its name, though the text has appeared without it.
    EXPECT_NE(TakeError().find("ef_nowhere"), std::string::npos);
}

TEST_F(PartyTopTest, OnlyARunningEventBringsThePlayerBackIntoHisLobby) {
    constexpr std::int64_t ID = 70'000'100'001;
    for (const auto& [place, isBack] : {std::pair("70001", true), {"70001:ended", false}}) {
        ASSERT_TRUE(GoToEvent(place));
        // Puts the player's side and the server's into the state after a stage: the server
        // remembers the lobby as played, and the player keeps the same id for a retry.
        PartyLobby::I().GoToStage();
        PartyLobby::I().Played->LobbyId = ID;
        EventPartyUtility::KeepRetryLobby(PARTY, ID);
        ASSERT_TRUE(Opens());
        EXPECT_EQ(Lobby().InLobby(), isBack);
        if (isBack) EXPECT_EQ(Lobby().CurrentLobbyInfo()->LobbyId, ID);
        // Opening the top has used up the kept id, also when the event is over, so a later visit
        // doesn't try again.
        EXPECT_EQ(EventPartyUtility::TakeRetryLobby(PARTY), 0);
        if (isBack) {
            Lobby().RequestExitLobbyApi();
            // Asks for the pointer itself and not for Lobby(), as the controller may be missing
            // for a moment while the lobby is left.
            ASSERT_TRUE(Within(30, [] {
                const auto lobby = EventPartyTopLobbyController::I();
                return lobby && !lobby->InLobby() && EventPartyTopManager::I()->CanEscape();
            }));
        }
        // Back on the map, so that the second round starts from the same place.
        PressBack();
        ASSERT_TRUE(ComesToMap());
    }
}

// His friend has opened another one meanwhile.
TEST_F(PartyTopTest, ALobbyThatIsGoneIsNotEnteredAgain) {
    constexpr std::int64_t LOBBIES = 70'000'000'000, GONE = LOBBIES + 30003, NEW = LOBBIES + 30001;
    StandIn::I().Also<Net::EventPartyEventFriendWantedApi>(
        [asked = std::make_shared<int>()](auto&, Net::EventPartyEventFriendWantedResponse& response) {
            // Leaves one friend with a lobby, so that there is a single one to join, and an empty
            // entry beside him.
            response.PartyEventFriends = {response.PartyEventFriends[response.PartyEventFriends.size() - 1], {}};
            // The first list names a lobby that doesn't exist, each later one an existing lobby.
            // The counter is shared, since the function may be copied.
            response.PartyEventFriends[0].PartyLobbyInfo->LobbyId = ++*asked == 1 ? GONE : NEW;
        });
    ASSERT_TRUE(GoToEvent("70001") && Opens());
    Press("好友派对");
    ASSERT_TRUE(WaitsFor("加入"));
    Press("加入");
    ASSERT_TRUE(Answer("这个派对已经解散啦"));
    // After the refusal the list is fetched anew, and the same button then leads to the other
    // lobby.
    Frames(200);
    Press("加入");
    ASSERT_TRUE(Within(10, [] { return Lobby().InLobby(); }));
    EXPECT_EQ(Lobby().CurrentLobbyInfo()->LobbyId, NEW);
    const auto& members = Lobby().CurrentLobbyInfo()->PartyEventUsers;
    // The player must not have been put into the seat of his host.
    EXPECT_NE(members[0].UserId, members[1].UserId);
}

TEST_F(PartyTopTest, TheFirstVisitTeachesTheWaysIntoALobby) {
    constexpr int ALL = EventPartyTopManager::EventPartyCommonID;
    // The first two lessons are kept for each event, the others once for all party events under
    // the common id.
    const std::pair<int, const char*> lessons[] = {{PARTY, "outgame_top_tips"},
                                                   {PARTY, "outgame_partner"},
                                                   {ALL, "outgame_news"},
                                                   {ALL, "outgame_randommatching"},
                                                   {ALL, "outgame_friendmatching"}};
    ASSERT_TRUE(GoToEvent("70001"));
    for (const auto& [event, name] : lessons) EventTutorial::SetFlag(event, name, false);
    // Opens() would wait in vain behind the first lesson. The loop taps each one away and ends
    // when no further one comes.
    EventGate::OpenEventList(PARTY);
    while (WaitsFor("知道了")) Press("知道了");
    for (const auto& [event, name] : lessons) EXPECT_TRUE(EventTutorial::GetFlag(event, name)) << name;
    Press("找伙伴");
    EXPECT_TRUE(ComesTo(State::PartyReady));
}

TEST_F(PartyTopTest, WhoWaitsForFriendsLearnsThatAllMayCome) {
    ASSERT_TRUE(GoToEvent("70001") && Opens());
    // Reset only now, so that the lesson is due when the lobby is created and not earlier.
    EventTutorial::SetFlag(EventPartyTopManager::EventPartyCommonID, "outgame_invited", false);
    Lobby().RequestCreateLobbyApi(Net::LobbyType::FriendMatching);
    ASSERT_TRUE(WaitsFor("也可以让大家都来参加"));
    Press("知道了");
    ASSERT_TRUE(Within(20, [] { return Lobby().CurrentLobbyInfo()->UserCount() == 3; }));
    // Three are there, and the invited friend doesn't come. The lobby stays one short until it is
    // opened to everyone.
    Lobby().RequestInviteLobbyApi({30008});
    EXPECT_FALSE(Within(10, [] { return Lobby().IsEnoughUser(); }));
    Press("谁都可以来");
    EXPECT_TRUE(ComesTo(State::PartyWaitGameStart));
}

TEST_F(PartyTopTest, TheStageWaitsUntilTheChoiceOfThePartnerHasClosed) {
    ASSERT_TRUE(Gathers());
    // The choice is left open and no tap closes it here, so the way into the stage has to wait for
    // it and still arrive.
    Press("搭档");
    ASSERT_TRUE(Says("换搭档"));
    EXPECT_TRUE(Within(60, [] { return SceneManager::I()->IsSceneLoaded(SceneType::InGame); }));
}

}
