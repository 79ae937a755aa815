/*
 * Adds marks and balloons to an adventure event: marks give points in the stage, balloons count
 * towards the event's missions. The friends who wait are in the player's event progress, while
 * marks, balloon counts and senders are in RingProgress. A finished play refills the marks, adds
 * blue balloons and may bring a friend, whose own red ones are counted when he is tapped or sent
 * home. Whatever changes the balloons has to end with CountBalloons, or the missions lag behind.
 */
#include "core/util/Collections.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventInvokeApi.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventBehaviour.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Adventure.h"
#include "standin/events/Calendar.h"
#include "standin/mission/Missions.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

// The adventure on the ring: marks to find, and balloons, for which its exchange has presents. Each play brings blue
// ones; friends come with red ones, and wait on the ring to be tapped.
namespace Orbwell {

constexpr int RING = 10012;
constexpr int MARKS_OF_A_PLAY = 3, POINTS_OF_A_MARK = 20;
constexpr int BLUE_OF_A_PLAY = 3, RED_OF_A_PLAY = 1, RED_OF_A_FRIEND = 2;
constexpr int PLAYS_OF_A_FRIEND = 2;  // until the next one comes
constexpr std::size_t MOST_GUESTS = 3;

struct RingProgress : Net::Model<RingProgress> {
    static RingProgress& I() { return StandIn::I().Kept<RingProgress>("ring"); }

    int Marks = MARKS_OF_A_PLAY;
    int Blue = 0, Red = 0;
    Net::List<Net::EventCommunicate> Senders;  // with how many balloons each has sent
};
SERIALIZER(RingProgress, Marks, Blue, Red, Senders)

static void CountBalloons() {
    const RingProgress& ring = RingProgress::I();
    SetEventMissionCount(RING, ring.Blue + ring.Red);
}

static Net::List<int> BalloonsAndPresents() {
    const RingProgress& ring = RingProgress::I();
    return {ring.Blue, ring.Red, AchievedEventMissions(RING)};
}

// ---- Marks. None is as much as what is left of the stage

static int MarksOf(const RunningEvent& event) {
    // A stage that is a mission has none either, so FindMark refuses there although RingProgress
    // may still hold some.
    return IsAdventureOver(event) || IsMission(event, AdventureStage(event)) ? 0 : RingProgress::I().Marks;
}

static void FindMark(RunningEvent& event, const Net::EventInvokeRequest&, Net::EventInvokeResponse& response) {
    if (MarksOf(event) < 1) throw StandIn::Refusal{.message = "这里已经没有脚印了"};
    --RingProgress::I().Marks;
    // The points stop one short of the stage's maximum: at 90 of 100 a mark leads to 99, not to
    // 110, and is spent all the same.
    const int most = ProgressInStage(event).MaxValue - 1;
    event.player.Points = std::min(event.player.Points + POINTS_OF_A_MARK, most);
    response.IntParams = {event.player.Points};
}

// ---- Friends

static bool InviteFriend(const RunningEvent& event) {
    // The friend follows from the number of plays: 0 plays give turn 0, 2 give turn 1, 4 give turn
    // 2, and after an odd number nobody comes. If three are waiting already, that turn is passed
    // over and not made up for.
    const auto guest = Roster::I().InTurn(event.player.Plays / PLAYS_OF_A_FRIEND);
    auto& guests = event.player.Communicates;
    if (event.player.Plays % PLAYS_OF_A_FRIEND > 0 || !guest || guests.size() >= MOST_GUESTS) return false;
    guests.Add(Net::EventCommunicate{.Id = int(ThePlayer().NewId()),
                                     .UserId = guest->UserId,
                                     .UserName = guest->Name,
                                     .CharaId = guest->CharaId,
                                     .CharaLevel = guest->CharaLevel,
                                     .IsFriend = true,
                                     .IsBestFriend = guest->IsBestFriend,
                                     .IntParams = {RED_OF_A_FRIEND}});
    return true;
}

// The first one is there already.
static void BeginRing(const RunningEvent& event) {
    // Balloons and senders of an earlier run are dropped, and the count for the missions goes back
    // to 0 with them.
    RingProgress::I() = {};
    CountBalloons();
    InviteFriend(event);
}

static void FinishRing(RunningEvent& event, const Net::EventFinishRequest&, Net::EventFinishResponse& response) {
    if (event.IsOver()) return;
    RingProgress& ring = RingProgress::I();
    Net::AdventureEventResult& result = *response.AttractionResult->EventResult->AdventureEventResult;
    // Set, not added: marks that weren't found since the last play are lost.
    ring.Marks = MARKS_OF_A_PLAY;
    // The red balloon of a play comes only along with a new friend. InviteFriend puts him at the
    // end of the list, from where his name is taken below.
    const bool hasGuest = InviteFriend(event);
    const int red = hasGuest ? RED_OF_A_PLAY : 0;
    result.IntParams = {BLUE_OF_A_PLAY, red};
    if (hasGuest) result.StringParams = {event.player.Communicates[event.player.Communicates.size() - 1].UserName};
    ring.Blue += BLUE_OF_A_PLAY;
    ring.Red += red;
    CountBalloons();
}

// He has left by now, so his balloons are counted as the request found him.
static void TakeBalloons(RunningEvent& event, const Net::EventCommunicateProcessRequest& request,
                         Net::EventCommunicateProcessResponse& response) {
    RingProgress& ring = RingProgress::I();
    const auto before = StandIn::I().KeptBefore<EventProgress>(fmt::format("event_{}", event.Id()));
    const auto guest = Find(before.Communicates, [&](const auto& each) { return each.Id == request.Id; });
    // For an id that wasn't waiting nothing is credited, and the answer still carries the present
    // counts.
    if (guest) {
        const int balloons = guest->IntParams.empty() ? 0 : guest->IntParams[0];
        ring.Red += balloons;
        // One entry for each friend: the first time the guest himself is entered with his own
        // count, and later visits add to it, so two visits with 2 balloons each stand as 4.
        const auto known = Find(ring.Senders, [&](const auto& each) { return each.UserId == guest->UserId; });
        if (known) known->IntParams = {known->IntParams[0] + balloons};
        else ring.Senders.Add(guest);
        CountBalloons();
    }
    response.EventCommunicateInfo->IntParams = BalloonsAndPresents();
}

// Who goes without having been tapped leaves his balloons.
static void SendHome(const RunningEvent& event, auto isLeaving) {
    // The predicate credits the balloons in the same pass that removes the guest, so they can't be
    // counted again later. He isn't entered among the senders.
    event.player.Communicates.RemoveIf([&](const Net::EventCommunicate& guest) {
        if (!isLeaving(guest)) return false;
        if (!guest.IntParams.empty()) RingProgress::I().Red += guest.IntParams[0];
        return true;
    });
    CountBalloons();
}

// Those who still wait have come for somebody who has played.
static void EndRing(const RunningEvent& event) {
    if (event.player.Plays > 0) SendHome(event, [](const auto&) { return true; });
}

static void ListSenders(RunningEvent&, const Net::EventCommunicateStatsRequest&,
                        Net::EventCommunicateStatsResponse& response) {
    response.EventCommunicateInfo->EventCommunicates = RingProgress::I().Senders;
    response.EventCommunicateInfo->IntParams = BalloonsAndPresents();
}

// ---- The top

static void ShowRing(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    Net::AdventureEventTop& top = *response.AdventureEvent;
    // Whoever is no longer a friend leaves first, so that the guests and balloon counts put into
    // the top below already agree with it.
    SendHome(event, [](const Net::EventCommunicate& guest) { return !Roster::I().IsFriend(guest.UserId); });
    top.Behaviours.Add(Net::AdventureEventBehaviour{.BehaviourType = Net::AdventureEventBehaviourType::HiddenChara,
                                                    .IntParams = {MarksOf(event)}});
    top.EventCommunicateInfo = std::make_shared<Net::EventCommunicateInfo>(
        Net::EventCommunicateInfo{.EventCommunicates = event.player.Communicates, .IntParams = BalloonsAndPresents()});
}

static const EventKind RING_ADVENTURE(RING, [](EventKind& kind) {
    kind.begin = &BeginRing;
    kind.end = &EndRing;
    kind.Also<Net::EventTopApi>(&ShowRing);
    kind.Also<Net::EventFinishApi>(&FinishRing);
    kind.Also<Net::EventInvokeApi>(&FindMark);
    kind.Also<Net::EventCommunicateProcessApi>(&TakeBalloons);
    kind.Also<Net::EventCommunicateStatsApi>(&ListSenders);
});

}
