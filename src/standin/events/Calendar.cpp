#include "standin/events/Calendar.h"
#include <filesystem>
#include <nlohmann/json.hpp>
#include "engine/base/Text.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/map/StandbyBonus.h"
#include "model/player/User.h"
#include "standin/StandIn.h"
#include "standin/mission/Missions.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int POINTS_BONUS = 11;  // among the bonuses of expected pomms

SERIALIZER(EventPhase, Name, Plays, Points, Visits, Message)
SERIALIZER(EventPrize, Point, Items)
SERIALIZER(EventRival, UserId, Score, Pace)
SERIALIZER(EventPlan, Event, Top, Prepare, Puzzle, PointsOfAPlay, ScoreOfAPoint, Prizes, ItemsOfAPlay, MissionGoal,
           MissionOfAPlay, Rivals, Communicates, IsTeamEvent, TeamMembers, RestMinutes, Phases)
SERIALIZER(EventProgress, Since, HasBegun, Phase, PlaysOfPhase, VisitsOfPhase, Plays, Points, BestScore, EventStageId,
           Days, Damage, Communicates)
SERIALIZER(EventDay, Phase, Plays, Score, Points, Clears, IsTold)

// ---- The files

std::vector<std::string>& EventFolders() {
    static std::vector<std::string> folders{"/events/"};
    return folders;
}

static std::vector<int> EventIds() {
    std::vector<int> ids;
    for (const std::string& folder : EventFolders()) {
        std::error_code missing;
        for (const auto& file : std::filesystem::directory_iterator(StandIn::I().folder + folder, missing))
            if (const auto id = ReadNumber<int>(file.path().stem().string())) ids.push_back(*id);
    }
    return ids;
}

// A file as it is read, before it becomes a record.
struct EventSheet {
    nlohmann::json json;
    void Unpack(const std::vector<std::uint8_t>& bytes) { json = nlohmann::json::from_msgpack(bytes); }
};

static EventSheet SheetOf(int eventId) {
    EventSheet sheet;
    for (const std::string& folder : EventFolders())
        if (sheet.json.is_null()) StandIn::I().ReadFile(folder + std::to_string(eventId), sheet);
    if (sheet.json.is_null()) throw StandIn::Refusal{.message = "没有这个活动"};
    return sheet;
}

// A null in a phase takes away what stands there.
static EventPlan PlanOf(EventSheet sheet, const EventProgress& player) {
    if (const auto phases = sheet.json.find("phases");
        phases != sheet.json.end() && std::size_t(player.Phase) < phases->size())
        sheet.json.merge_patch(nlohmann::json(phases->at(std::size_t(player.Phase))));
    EventPlan plan;
    plan.Unpack(nlohmann::json::to_msgpack(sheet.json));
    if (plan.Event->BgmId == 0) plan.Event->BgmId = -1;  // the music goes on, where the file names none
    for (auto* date : {&plan.Event->StartAt, &plan.Event->EndAt, &plan.Event->AccessEndAt})
        if (*date) **date += player.Since - DateTime::UtcNow();
    return plan;
}

// ---- Events as they stand

void EventProgress::BeginNextPhase() {
    ++Phase;
    PlaysOfPhase = VisitsOfPhase = 0;
}

static bool IsPast(const std::optional<DateTime>& date) { return date && *date <= DateTime::UtcNow(); }

// What time has made of the event.
static EventPlan PlanNow(int eventId, EventProgress& progress) {
    const EventSheet sheet = SheetOf(eventId);
    if (progress.Since == DateTime() || progress.Since > DateTime::UtcNow())  // by a clock that was ahead
        progress.Since = DateTime::UtcNow();
    EventPlan plan = PlanOf(sheet, progress);
    if (IsPast(plan.Event->AccessEndAt)) {
        progress = {};
        progress.Since = DateTime::UtcNow();
        plan = PlanOf(sheet, progress);
    }
    while (IsPast(plan.Event->EndAt) && !plan.Event->IsEnded && std::size_t(progress.Phase) + 1 < plan.Phases.size()) {
        progress.BeginNextPhase();
        plan = PlanOf(sheet, progress);
    }
    return plan;
}

RunningEvent FindEvent(int eventId) {
    auto& progress = StandIn::I().Kept<EventProgress>(fmt::format("event_{}", eventId));
    RunningEvent event{PlanNow(eventId, progress), progress};
    if (std::exchange(progress.HasBegun, true)) return event;
    progress.Communicates = event.plan.Communicates;
    BeginEventMissions(eventId);
    for (const EventKind* kind : EventKind::Of(event))
        if (kind->begin) kind->begin(event);
    return event;
}

std::vector<RunningEvent> AllEvents() {
    std::map<std::pair<int, int>, RunningEvent> inOrder;
    for (const int id : EventIds()) {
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
    if (std::size_t(player.Phase) + 1 >= plan.Phases.size()) return false;
    const EventPhase& phase = plan.Phases[std::size_t(player.Phase)];
    return (phase.Plays > 0 && player.PlaysOfPhase >= phase.Plays) ||
           (phase.Points > 0 && player.Points >= phase.Points) ||
           (phase.Visits > 0 && player.VisitsOfPhase >= phase.Visits);
}

bool GoToEvent(std::string_view place) {
    const int id = LeadingNumber(CutItem(place, ':'));
    if (std::ranges::count(EventIds(), id) == 0) return false;
    EventProgress progress;
    progress.Since = DateTime::UtcNow();
    const EventPlan plan = PlanOf(SheetOf(id), progress);
    const auto named = std::ranges::find(plan.Phases, place, &EventPhase::Name);
    if (!place.empty() && named == plan.Phases.end()) return false;
    progress.Phase = place.empty() ? 0 : int(std::distance(plan.Phases.begin(), named));
    StandIn::I().Kept<EventProgress>(fmt::format("event_{}", id)) = progress;
    return true;
}

std::vector<RunningEvent::Standing> RunningEvent::Standings() const {
    std::vector<Standing> all{{ThePlayer().User->Id, player.BestScore}};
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

std::vector<RunningEvent::Gain> RunningEvent::GainsOfAPlay(int score) const {
    if (IsOver()) return {};
    std::vector<Gain> gains{{"完成关卡", plan.PointsOfAPlay}};
    if (plan.ScoreOfAPoint > 0) gains.push_back({"得分加成", score / plan.ScoreOfAPoint});
    if (const int bonus = BonusFor(leaderId, plan.Top->StandbyCharas)) gains.push_back({"推荐噗噗加成", bonus});
    return gains;
}

// ---- Kinds

static std::map<int, const EventKind*>& AllKinds() {
    static std::map<int, const EventKind*> kinds;
    return kinds;
}

EventKind::EventKind(int eventId, void (*add)(EventKind&)) {
    add(*this);
    AllKinds()[eventId] = this;
}

std::vector<const EventKind*> EventKind::Of(const RunningEvent& event) {
    std::vector<const EventKind*> kinds;
    const bool isAdventure = event.plan.Top && event.plan.Top->AdventureEvent;
    for (const int key : {isAdventure ? ADVENTURE : int(event.plan.Event->EventType), event.Id()})
        if (const auto found = AllKinds().find(key); found != AllKinds().end()) kinds.push_back(found->second);
    return kinds;
}

}
