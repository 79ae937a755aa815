#pragma once
#include "core/Game.h"
#include "model/player/Item.h"
#include "net/Model.h"

namespace Orbwell::Net {
enum class GameEventType : int;
struct EventCommunicate;
struct EventFinishRequest;
struct EventPrepareResponse;
struct EventTopResponse;
struct GameEvent;
struct Mission;
struct ResultRewardChara;
}

// The events at the stand-in for the server. Each is a file, content/server/events/ID.json, and all run at once.
// docs/events.md tells how to add one.
namespace Orbwell {

// Until when an event stays as it is: whichever comes first. The last phase stays.
struct EventPhase : Net::Model<EventPhase> {
    std::string Name;
    int Days = 0;  // by the calendar, from midnight to midnight
    int Plays = 0;
    int Points = 0;  // of all phases
    int Visits = 0;
    std::string Message;  // a day: whoever comes to play from the top of one that is over is refused with this
};

struct EventPrize : Net::Model<EventPrize> {
    int Point = 0;
    Net::List<Net::Item> Items;
};

struct EventRival : Net::Model<EventRival> {
    int UserId = 0;  // in the roster
    int Score = 0;
    int Pace = 0;  // what he gains while the player plays once
};

// What the file says, with the present phase laid over the rest.
struct EventPlan : Net::Model<EventPlan> {
    Shared<Net::GameEvent> Event;
    Shared<Net::EventTopResponse> Top;
    Shared<Net::EventPrepareResponse> Prepare;
    int Puzzle = 0;  // content/server/records/puzzle_N.json
    int PointsOfAPlay = 0;
    int ScoreOfAPoint = 0;
    Net::List<EventPrize> Prizes;  // the first one first
    Net::List<Net::Item> ItemsOfAPlay;
    int MissionGoal = 0, MissionOfAPlay = 0;  // of missions that want no items
    Net::List<EventRival> Rivals;
    bool IsTeamEvent = false;
    int TeamMembers = 3;
    int RestMinutes = 0;  // of a member who has played
    Net::List<EventPhase> Phases;
};

// A day that the player has entered, in events that want that: while one phase is there.
struct EventDay : Net::Model<EventDay> {
    int Phase = 0;
    int Plays = 0;
    int Score = 0;        // the best
    int Points = 0;       // of missions
    int Clears = 0;       // of enemies or crafts
    bool IsTold = false;  // what has come of it
};

// What is kept of the player in an event.
struct EventProgress : Net::Model<EventProgress> {
    DateTime Since;      // his first look, from which the dates in the event's file count
    int DaysOfTerm = 0;  // after which it comes again
    bool HasBegun = false;
    int Phase = 0;
    int PhaseOfTop = 0;  // that he has seen
    int PlaysOfPhase = 0;
    int VisitsOfPhase = 0;
    int Plays = 0;
    int Points = 0;
    int PointsLeft = 0;  // beyond the place where they wait: the next play for points brings them
    int BestScore = 0;
    int EventStageId = 0;  // which neither a start nor a retry names
    Net::List<EventDay> Days;
    int Damage = 0;  // at the present enemy
    Net::List<Net::EventCommunicate> Communicates;

    void BeginNextPhase();
};

// An event as it stands now.
struct RunningEvent {
    EventPlan plan;
    EventProgress& player;

    int Id() const;
    bool IsOver() const;
    bool IsPhaseDue() const;  // the present one has lasted long enough
    EventPlan PlanIn(int phase) const;

    // The play just finished: who has led it, and what it has brought.
    int leaderId = 0;
    int pointsBefore = 0;
    Net::List<EventPrize> gained = {};
    Net::List<Net::ResultRewardChara> gainedPomms = {};
    Net::List<Net::Mission> achieved = {};

    // The player among his rivals, the best first.
    struct Standing {
        int userId = 0;
        int score = 0;
    };
    std::vector<Standing> Standings() const;

    // What a play brings by the event's file, also for a pomm that the event expects, and what an earlier one has left.
    // Nothing counts any more once the event is over.
    struct Gain {
        const char* caption;
        int points;
    };
    std::vector<Gain> GainsOfAPlay(int score, bool isForPoints = true) const;
};

// Refuses the request, where there is no such event. One whose time is over stands in its first phase that has ended;
// once it can't even be looked at any more, it comes again.
RunningEvent FindEvent(int eventId);
std::vector<RunningEvent> AllEvents();  // that are open for the player, by priority

// "30001" or "30001:ended". False where there is none. The player has begun anew there.
bool GoToEvent(std::string_view place);

// Where else events are looked for, from content/server on.
std::vector<std::string>& EventFolders();

// What a kind of event, or a single edition, adds to the answers that all share. It stands in the kind's own file:
//
//     static const EventKind JIGSAW_KIND(Net::GameEventType::Jigsaw, [](EventKind& kind) {
//         kind.Also<Net::EventTopApi>([](RunningEvent& event, const auto& request, auto& response) { ... });
//     });
class EventKind {
public:
    // Of type TotalPoint, but with stages in place of a way of rewards.
    static constexpr int ADVENTURE = -1;

    EventKind(Net::GameEventType type, void (*add)(EventKind&)) : EventKind(int(type), add) {}
    EventKind(int eventId, void (*add)(EventKind&));

    template<class Endpoint, class Call>
    void Also(Call call) {
        additions[Endpoint().Path] = [call](RunningEvent& event, const void* request, void* response) {
            call(event, *static_cast<const typename Endpoint::Request*>(request),
                 *static_cast<typename Endpoint::Response*>(response));
        };
    }

    // For what the kind itself keeps of the player: the event begins, maybe anew. Before that it has ended, and what
    // was earned and not fetched is to be paid out.
    void (*begin)(const RunningEvent& event) = nullptr;
    void (*end)(const RunningEvent& event) = nullptr;

    // Who plays then: a retry doesn't name them.
    Net::List<int> (*deckOfRetry)(const RunningEvent& event) = nullptr;

    // Whether a finished play is won; without it, any is.
    bool (*isWon)(RunningEvent& event, const Net::EventFinishRequest& request) = nullptr;

    // Of that event: what its type says, then what its edition says.
    static std::vector<const EventKind*> Of(const RunningEvent& event);

    template<class Endpoint>
    static void Complete(RunningEvent& event, const typename Endpoint::Request& request,
                         typename Endpoint::Response& response) {
        for (const EventKind* kind : Of(event))
            if (const auto found = kind->additions.find(Endpoint().Path); found != kind->additions.end())
                found->second(event, &request, &response);
    }

private:
    std::map<std::string, std::function<void(RunningEvent&, const void*, void*)>> additions;  // by path
};

}
