/*
 * Turns the event sheets on disk into running events for the player. A sheet is read as JSON, the
 * player's phase is merged over it, and the resulting plan is paired with the progress kept for
 * him. FindEvent is the way in: it fixes the first look, begins the event once and works out the
 * plan for this moment. A daily pass moves phases on by the calendar and closes events whose term
 * has passed. For players who are no veterans, AllEvents first opens what is due. Kinds of events
 * register themselves by type or id, and their hooks run when an event begins and ends.
 */
#include "standin/events/Calendar.h"
#include <filesystem>
#include <nlohmann/json.hpp>
#include <set>
#include "engine/base/Text.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/map/StandbyBonus.h"
#include "model/player/User.h"
#include "standin/StandIn.h"
#include "standin/mission/Missions.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Kept.h"
#include "standin/world/Newcomer.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

namespace Orbwell {

constexpr int POINTS_BONUS = 11;  // among the bonuses of expected pomms

SERIALIZER(EventPhase, Name, Days, Plays, Points, Visits, Message)
SERIALIZER(EventPrize, Point, Items)
SERIALIZER(EventRival, UserId, Score, Pace)
SERIALIZER(EventPlan, Event, Top, Prepare, Puzzle, PointsOfAPlay, ScoreOfAPoint, Prizes, ItemsOfAPlay, MissionGoal,
           MissionOfAPlay, Rivals, IsTeamEvent, TeamMembers, RestMinutes, Phases)
SERIALIZER(EventProgress, Since, DaysOfTerm, HasBegun, Phase, PhaseOfTop, PlaysOfPhase, VisitsOfPhase, Plays, Points,
           PointsLeft, BestScore, EventStageId, Days, Damage, Communicates)
SERIALIZER(EventDay, Phase, Plays, Score, Points, Clears, IsTold)

// ---- The files

std::vector<std::string>& EventFolders() {
    // Handed out by reference, so that others can add folders. Being local to the function, the
    // list exists even if a static object of another file asks for it first.
    static std::vector<std::string> folders{"/events/"};
    return folders;
}

static std::vector<int> EventIds() {
    std::vector<int> ids;
    for (const std::string& folder : EventFolders()) {
        std::error_code missing;
        // With the error code, a folder that doesn't exist gives an empty loop instead of an
        // exception. The stem of "30001.json" is the id. An id that lies in two folders is listed
        // twice, so callers have to bear duplicates.
        for (const auto& file : std::filesystem::directory_iterator(StandIn::I().folder + folder, missing))
            if (const auto id = ReadNumber<int>(file.path().stem().string())) ids.push_back(*id);
    }
    return ids;
}

// A file as it is read, before it becomes a record.
struct EventSheet {
    nlohmann::json json;
    // Keeps the sheet as JSON, since a phase can be laid over it only before the fields become an
    // EventPlan.
    void Unpack(const std::vector<std::uint8_t>& bytes) { json = nlohmann::json::from_msgpack(bytes); }
};

static EventSheet SheetOf(int eventId, DateTime since) {
    EventSheet sheet;
    // The first folder that yields something wins: once the JSON is filled, the later folders
    // aren't read.
    for (const std::string& folder : EventFolders())
        if (sheet.json.is_null()) StandIn::I().ReadFile(folder + std::to_string(eventId), sheet, since);
    if (sheet.json.is_null()) throw StandIn::Refusal{.message = "没有这个活动"};
    return sheet;
}

// A null in a phase takes away what stands there.
static EventPlan PlanOf(EventSheet sheet, int phase) {
    // A phase outside the list leaves the sheet as it is. The merge goes into nested objects but
    // replaces lists whole, so a phase that changes one entry of a list has to repeat the others.
    // The phase is copied first, because it lies inside the very JSON that the merge changes.
    if (const auto phases = sheet.json.find("phases");
        phases != sheet.json.end() && std::size_t(phase) < phases->size())
        sheet.json.merge_patch(nlohmann::json(phases->at(std::size_t(phase))));
    EventPlan plan;
    plan.Unpack(nlohmann::json::to_msgpack(sheet.json));
    if (plan.Event->BgmId == 0) plan.Event->BgmId = -1;  // the music goes on, where the file names none
    return plan;
}

// ---- Its terms: so many days until it comes again, some of which may be phases of their own

constexpr int WITHOUT_END = 10'000;  // days

static EventProgress& ProgressOf(int eventId) {
    return StandIn::I().Kept<EventProgress>(fmt::format("event_{}", eventId));
}

// Relies on DaysOfTerm, so LookFirst has to have run for this progress before.
static Term TermOf(int eventId, const EventProgress& player) {
    return {.name = fmt::format("event_{}", eventId), .days = player.DaysOfTerm};
}

// Fixes the moment from which the sheet's dates count, then derives the term from AccessEndAt in
// rounded days: 6.6 days give 7, three hours give 1. It must not become 0, because FindEvent takes
// 0 for an event not yet looked at.
static void LookFirst(int eventId, EventProgress& player) {
    const DateTime now = DateTime::UtcNow();
    player.Since = now;
    const auto end = PlanOf(SheetOf(eventId, now), 0).Event->AccessEndAt;
    player.DaysOfTerm = end ? std::max(int(std::round((*end - now).TotalDays())), 1) : WITHOUT_END;
}

// The one that the calendar wants, where it has a say.
static int PhaseOn(int day, const Net::List<EventPhase>& phases, int phase) {
    // If the first phase has no days, the calendar has no say and the phase given comes back
    // unchanged.
    if (phases.empty() || phases[0].Days == 0) return phase;
    // Takes the days of one phase after the other from the day, until it falls below zero. With
    // phases of 3, 2 and 0 days, day 4 leaves 1, then -1, which is phase 1; day 5 leaves 2, then
    // 0, and ends in phase 2. A phase without days, or the last one, holds whatever remains.
    for (phase = 0; std::size_t(phase) + 1 < phases.size() && phases[std::size_t(phase)].Days > 0; ++phase)
        if ((day -= phases[std::size_t(phase)].Days) < 0) break;
    return phase;
}

// The first day of a phase, counted from 0, the reverse of PhaseOn: with 3, 2 and 0 days, phase 2
// begins on day 5.
static int DayOf(int phase, const Net::List<EventPhase>& phases) {
    int day = 0;
    for (int i = 0; i < phase; ++i) day += phases[std::size_t(i)].Days;
    return day;
}

// The counters start again only when the phase really changes. The daily pass calls this with the
// same phase too, and must not wipe what the player has done in it.
static void ComeToPhase(EventProgress& player, int phase) {
    if (phase == player.Phase) return;
    player.Phase = phase;
    player.PlaysOfPhase = player.VisitsOfPhase = 0;
}

void EventProgress::BeginNextPhase() { ComeToPhase(*this, Phase + 1); }

static bool IsPast(const std::optional<DateTime>& date) { return date && date->ToUtc() <= DateTime::UtcNow(); }

// Whole days count from the midnight before the player's first look. Past its end, it is in the first phase that has
// ended.
static EventPlan PlanNow(int eventId, const EventProgress& player) {
    const EventSheet sheet = SheetOf(eventId, player.Since);
    const DateTime begin = TermOf(eventId, player).BeganAt();
    EventPlan plan = PlanOf(sheet, player.Phase);
    // The sheet's dates count from the first look; here they are moved to count from the beginning
    // of the term. For a first look at 15:00, an end seven days later at 15:00 moves to the
    // midnight seven days after the term began.
    for (auto* date : {&plan.Event->EndAt, &plan.Event->AccessEndAt})
        if (*date) *date = begin + ((*date)->ToUtc() - player.Since);
    const auto end = plan.Event->EndAt, accessEnd = plan.Event->AccessEndAt;
    // Looks ahead for a phase that has ended, without touching the player's own phase: just the
    // plan returned is that of the later one. PlanOf builds the dates afresh from the first look,
    // so the moved ones are put back in each round.
    for (int phase = player.Phase + 1; IsPast(end) && !plan.Event->IsEnded && std::size_t(phase) < plan.Phases.size();
         ++phase) {
        plan = PlanOf(sheet, phase);
        plan.Event->EndAt = end;
        plan.Event->AccessEndAt = accessEnd;
    }
    return plan;
}

// ---- Events as they stand

// With what the file gives to whoever begins in that phase. Who comes so late that the event is over has nothing of
// what the later ones give.
static void BeginEvent(int eventId, EventProgress& player) {
    const RunningEvent event{PlanOf(SheetOf(eventId, player.Since), player.Phase), player};
    BeginEventMissions(eventId);
    for (const EventKind* kind : EventKind::Of(event))
        if (kind->begin) kind->begin(event);
    // The calendar's phase comes after the hooks, which so still see the phase in which the player
    // begins, and not the one that today's day would give.
    ComeToPhase(player, PhaseOn(TermOf(eventId, player).Day(), event.plan.Phases, player.Phase));
    player.PhaseOfTop = player.Phase;
}

RunningEvent FindEvent(int eventId) {
    EventProgress& player = ProgressOf(eventId);
    if (player.DaysOfTerm == 0) LookFirst(eventId, player);
    // The mark is set before BeginEvent runs, so a hook that calls FindEvent for the same event
    // doesn't begin it again. LookFirst has to come earlier, as beginning needs the date and the
    // term.
    if (!std::exchange(player.HasBegun, true)) BeginEvent(eventId, player);
    return {PlanNow(eventId, player), player};
}

// Its last look, in which it has ended.
static void EndEvent(int eventId, EventProgress& player) {
    const EventSheet sheet = SheetOf(eventId, player.Since);
    RunningEvent event{PlanOf(sheet, player.Phase), player};
    // Unlike PlanNow, this moves the player himself, up to a phase that has ended or to the last
    // one. The end hooks read his phase, for instance to tell which days are finished.
    while (!event.IsOver() && std::size_t(player.Phase) + 1 < event.plan.Phases.size()) {
        player.BeginNextPhase();
        event.plan = PlanOf(sheet, player.Phase);
    }
    for (const EventKind* kind : EventKind::Of(event))
        if (kind->end) kind->end(event);
    CloseEventMissions(eventId);
}

struct EventsClock : Net::Model<EventsClock> {
    DateTime NextDay;
};
SERIALIZER(EventsClock, NextDay)

static void PassEventDay() {
    // Stores the coming midnight and compares what stood there before: if it is the same, today's
    // pass has been done. On the first run nothing equal stands there, so the pass runs.
    if (std::exchange(StandIn::I().Kept<EventsClock>("events").NextDay, NextMidnight()) == NextMidnight()) return;
    for (const int id : EventIds()) {
        EventProgress& player = ProgressOf(id);
        if (!player.HasBegun) continue;
        if (player.DaysOfTerm == 0) LookFirst(id, player);  // with an earlier version
        const Term term = TermOf(id, player);
        if (term.Passed()) {
            // The event has to be ended before the progress is cleared, as the hooks pay out from
            // it. Clearing also empties Since, so IsOpen is false again and NextEvent may choose
            // this event anew.
            EndEvent(id, player);
            player = {};
        } else {
            ComeToPhase(player, PhaseOn(term.Day(), PlanOf(SheetOf(id, player.Since), 0).Phases, player.Phase));
        }
    }
}

static const StandIn::Scripts CALENDAR_SCRIPTS([](StandIn& standIn) { standIn.OnTime(&PassEventDay); });

// ---- Which are there: for a veteran all, for others a few, one after the other

struct NewestEvent : Net::Model<NewestEvent> {
    int Id = 0;
    DateTime NextDay;  // another one may come
};
SERIALIZER(NewestEvent, Id, NextDay)

// Also one to which something else has led him.
static bool IsOpen(int eventId) { return ProgressOf(eventId).Since != DateTime(); }

// Goes round the list once, from the place after the last one, past those that are open. With 1,
// 2, 3 and last 2, it tries 3, 1, 2. An unknown last starts at the front; if none is free, or the
// list is empty, last itself comes back.
static int NextEvent(const Net::List<int>& order, int last) {
    const auto place = std::ranges::find(order, last);
    const std::size_t next = place == order.end() ? 0 : std::size_t(place - order.begin()) + 1;
    for (std::size_t i = next; i < next + order.size(); ++i)
        if (const int id = order[i % order.size()]; !IsOpen(id)) return id;
    return last;
}

// What is over shows only its rewards, and makes room for the next.
static bool IsRunning(int eventId) { return IsOpen(eventId) && !FindEvent(eventId).IsOver(); }

// What needs a newer version than there is would only keep him waiting.
static bool IsPlayable(int eventId) {
    const auto version = PlanOf(SheetOf(eventId, DateTime::UtcNow()), 0).Event->PlayableVersion;
    return !version || version->IsPlayable();
}

// Those that the plan doesn't name come after all others.
static Newcomer PlanOfAll(const std::vector<int>& ids) {
    Newcomer plan = Newcomer::Plan();
    // The set drops the duplicates of EventIds and puts the ids in rising order, which is the
    // order in which the unnamed ones are added.
    for (const int id : std::set(ids.begin(), ids.end()))
        if (std::ranges::count(plan.Events, id) == 0 && IsPlayable(id)) plan.Events.Add(id);
    return plan;
}

// Whoever comes back after a while finds as many as if he had been here.
static void BeginDueEvents(const Newcomer& plan) {
    if (ThePlayer().TutorialStep < LessonStep::TOWN) return;  // the gate is closed
    auto& [id, nextDay] = StandIn::I().Kept<NewestEvent>("newest_event");
    const DateTime today = DateTime::Now().Date(), latest = today.AddDays(plan.DaysToNextEvent);
    nextDay = nextDay == DateTime() ? today : ServerClock::MidnightOf(ServerClock::DayOf(nextDay)).ToLocal();
    if (nextDay > today) return;
    const auto room = plan.EventsAtATime - std::ranges::count_if(plan.Events, &IsRunning);
    // Catches up on missed dates as far as there is room. With 3 days between events, a date 7
    // days ago and room for 5, it opens one each for 7, 4 and 1 days ago.
    for (int i = 0; i < room && nextDay <= today; ++i) {
        GoToEvent(std::to_string(id = NextEvent(plan.Events, id)));
        nextDay = nextDay.AddDays(plan.DaysToNextEvent);
    }
    // After an opening, the next one is at least a full interval from today. Without room the date
    // stays due, so a new event comes as soon as a running one is over.
    if (room > 0) nextDay = std::max(nextDay, latest);
}

static std::vector<int> OpenEventIds() {
    std::vector<int> ids = EventIds();
    if (ThePlayer().IsVeteran) return ids;
    BeginDueEvents(PlanOfAll(ids));
    std::erase_if(ids, [](int id) { return !IsOpen(id); });
    return ids;
}

std::vector<RunningEvent> AllEvents() {
    // The negative priority puts the highest first, and equal ones go by id. A map also drops
    // duplicate ids, and needs no assignment, which RunningEvent can't offer because it holds a
    // reference.
    std::map<std::pair<int, int>, RunningEvent> inOrder;
    for (const int id : OpenEventIds()) {
        const RunningEvent event = FindEvent(id);
        inOrder.emplace(std::pair(-event.plan.Event->Priority, id), event);
    }
    std::vector<RunningEvent> events;
    for (const auto& [order, event] : inOrder) events.push_back(event);
    return events;
}

int RunningEvent::Id() const { return plan.Event->Id; }
bool RunningEvent::IsOver() const { return plan.Event->IsEnded; }

bool RunningEvent::IsPhaseDue() const {
    if (IsOver() || std::size_t(player.Phase) + 1 >= plan.Phases.size()) return false;
    const EventPhase& phase = plan.Phases[std::size_t(player.Phase)];
    // A limit of 0 is no limit, and one that is reached is enough. Days are left out here, as the
    // calendar moves those phases.
    return (phase.Plays > 0 && player.PlaysOfPhase >= phase.Plays) ||
           (phase.Points > 0 && player.Points >= phase.Points) ||
           (phase.Visits > 0 && player.VisitsOfPhase >= phase.Visits);
}

EventPlan RunningEvent::PlanIn(int phase) const { return PlanOf(SheetOf(Id(), player.Since), phase); }

bool GoToEvent(std::string_view place) {
    const int id = LeadingNumber(CutItem(place, ':'));
    if (std::ranges::count(EventIds(), id) == 0) return false;
    // Everything is prepared on a fresh progress, so an unknown phase name returns false and
    // leaves what is kept untouched.
    EventProgress player;
    LookFirst(id, player);
    const auto phases = PlanOf(SheetOf(id, player.Since), 0).Phases;
    const auto named = std::ranges::find(phases, place, &EventPhase::Name);
    if (!place.empty() && named == phases.end()) return false;
    player.Phase = player.PhaseOfTop = place.empty() ? 0 : int(std::distance(phases.begin(), named));
    // The term begins as if the days of the earlier phases had passed, or the calendar would put
    // the player back into the first one.
    TermOf(id, player).BeginAnew(DayOf(player.Phase, phases));
    // Replaces the whole progress. HasBegun is false in it, so the next FindEvent runs BeginEvent.
    ProgressOf(id) = player;
    return true;
}

std::vector<RunningEvent::Standing> RunningEvent::Standings() const {
    std::vector<Standing> all{{ThePlayer().User->Id, player.BestScore}};
    // A rival's score is worked out from the player's plays: 1000 with a pace of 50 is 1200 after
    // four plays.
    for (const EventRival& rival : plan.Rivals) all.push_back({rival.UserId, rival.Score + rival.Pace * player.Plays});
    std::ranges::sort(all, std::greater(), &Standing::score);
    return all;
}

// What the event promises the player for his leader.
static int BonusFor(int leaderId, const Net::List<Net::StandbyChara>& expected) {
    for (const Net::StandbyChara& chara : expected)
        for (const Net::StandbyBonusParam& bonus : chara.StandyBonusParams)
            if (chara.CharaId == leaderId && bonus.Id == POINTS_BONUS) return LeadingNumber(bonus.Params[0]);
    return 0;
}

std::vector<RunningEvent::Gain> RunningEvent::GainsOfAPlay(int score, bool isForPoints) const {
    if (IsOver()) return {};
    std::vector<Gain> gains{{"完成关卡", plan.PointsOfAPlay}};
    // Whole points only: with 1000 for a point, a score of 12,500 brings 12. The check also keeps
    // a sheet without this value from dividing by zero.
    if (plan.ScoreOfAPoint > 0) gains.push_back({"得分加成", score / plan.ScoreOfAPoint});
    if (const int bonus = BonusFor(leaderId, plan.Top->StandbyCharas)) gains.push_back({"推荐噗噗加成", bonus});
    // Though the method is const, this empties the kept rest, since player is a reference. A
    // second call for the same play no longer has this row.
    if (isForPoints && player.PointsLeft > 0) gains.push_back({"上次剩余", std::exchange(player.PointsLeft, 0)});
    return gains;
}

// ---- Kinds

static std::map<int, const EventKind*>& AllKinds() {
    static std::map<int, const EventKind*> kinds;
    return kinds;
}

// The map keeps the address, so a kind has to be a static object that lives as long as the
// program. A second kind with the same key replaces the first.
EventKind::EventKind(int eventId, void (*add)(EventKind&)) {
    add(*this);
    AllKinds()[eventId] = this;
}

std::vector<const EventKind*> EventKind::Of(const RunningEvent& event) {
    std::vector<const EventKind*> kinds;
    const bool isAdventure = event.plan.Top && event.plan.Top->AdventureEvent;
    // The type comes before the edition, so in Complete the edition's additions run last and can
    // change what the type has written.
    for (const int key : {isAdventure ? ADVENTURE : int(event.plan.Event->EventType), event.Id()})
        if (const auto found = AllKinds().find(key); found != AllKinds().end()) kinds.push_back(found->second);
    return kinds;
}

}
