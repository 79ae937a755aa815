/*
 * Keeps one team per event and the pomms that rest, both in the one Teams object, and answers the
 * requests that read, change or reset them. TeamFor finds a team or makes it; TeamOf first drops
 * one whose size no longer fits the event's plan. LetMemberRest writes down a rest and passes the
 * turn on, and NextMember and TellTeam read what it leaves. Rests are stored apart from the teams,
 * so a change of members doesn't end them.
 */
#include "standin/events/Teams.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/jigsaw/JigsawEventTop.h"
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/chara/Favorites.h"
#include "standin/events/Calendar.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int MEMBERS = 3;  // unless the event says otherwise
constexpr const char* LOOK = "team_ui";
constexpr int PRICE_OF_A_REST = 100;

// One pomm's rest in one event. It may stay here after EndAt, until LetMemberRest sweeps.
struct RestingPomm : Net::Model<RestingPomm> {
    int EventId = 0;
    int CharaId = 0;
    DateTime EndAt;
};
SERIALIZER(RestingPomm, EventId, CharaId, EndAt)

struct Teams : Net::Model<Teams> {
    static Teams& I() { return StandIn::I().Kept<Teams>("teams"); }
    Net::List<Net::UserEventTeam> Sent;
    Net::List<RestingPomm> Resting;
};
SERIALIZER(Teams, Sent, Resting)

// At first it has the player's first pomms.
static Net::UserEventTeam& TeamFor(int eventId, int members = MEMBERS) {
    // The size asked for counts only when the team has to be made; one that is found keeps its
    // own.
    Teams& teams = Teams::I();
    for (Net::UserEventTeam& team : teams.Sent)
        if (team.GetKey() == std::uint32_t(eventId)) return team;
    Net::UserEventTeam team;
    team.EventTeam = std::make_shared<Net::EventTeam>();
    team.EventTeam->EventId = std::uint32_t(eventId);
    team.EventTeam->AssetName = LOOK;
    team.EventTeam->MemberAmount = std::uint8_t(members);
    const auto& pomms = ThePlayer().UserCharas;
    for (std::size_t i = 0; i < std::size_t(members); ++i) {
        Net::EventTeamMember member;
        // With two pomms and three places, the third member gets 0.
        member.CharaId = i < pomms.size() ? std::uint32_t(pomms[i].CharaId) : 0;
        team.Members.Add(member);
    }
    teams.Sent.Add(team);
    // The entry in the list, not the local one, so that callers' changes stay in the kept state.
    return teams.Sent[teams.Sent.size() - 1];
}

// What its members bring to a stage is the kind's matter.
template<class Endpoint>
static void TellOf(const Net::UserEventTeam& team, const typename Endpoint::Request& request,
                   typename Endpoint::Response& response) {
    response.UserEventTeam = std::make_shared<Net::UserEventTeam>(team);
    // Without a stage the team is the whole answer, and the event isn't looked up.
    if (request.StageId <= 0) return;
    RunningEvent event = FindEvent(request.EventId);
    EventKind::Complete<Endpoint>(event, request, response);
}

static void ChangeTeam(const Net::EventTeamUpdateRequest& request, Net::EventTeamUpdateResponse& response) {
    Net::UserEventTeam& team = TeamFor(request.EventId);
    // The shorter list sets the end: two ids leave the third member as he was, a fourth is
    // dropped. Turn and points stay with the place, not with the pomm.
    for (std::size_t i = 0; i < std::min(request.CharaIds.size(), team.Members.size()); ++i)
        team.Members[i].CharaId = std::uint32_t(request.CharaIds[i]);
    MarkFavorites(request.CharaFavoriteStateAppliers);
    TellOf<Net::EventTeamUpdateApi>(team, request, response);
}

// One of another size is from before the event has changed.
Net::UserEventTeam& TeamOf(const RunningEvent& event) {
    const int members = event.plan.TeamMembers;
    // A kept team of three for an event that wants four goes, with its turn and points, and
    // TeamFor makes a new one from the player's first pomms.
    Teams::I().Sent.RemoveIf([&](const Net::UserEventTeam& team) {
        return team.GetKey() == std::uint32_t(event.Id()) && int(team.Members.size()) != members;
    });
    return TeamFor(event.Id(), members);
}

// Whoever has had his turn rests until all have.
static void GiveTurnTo(Net::UserEventTeam& team, int place) {
    // In a team of three, place 1 gives OnBreak, Idling, Idling; place 0 makes all of them Idling,
    // as at the start of a round.
    team.CurrentIndex = std::uint8_t(place);
    for (int i = 0; i < int(team.Members.size()); ++i)
        team.Members[std::size_t(i)].Status = i < place ? Net::EventTeamStatus::OnBreak : Net::EventTeamStatus::Idling;
}

void BeginTurns(Net::UserEventTeam& team) {
    GiveTurnTo(team, 0);
    for (Net::EventTeamMember& member : team.Members) member.AcquiredPoint = 0;
}

static void ResetTeam(const Net::EventResetEventTeamRequest& request, Net::EventResetEventTeamResponse& response) {
    RunningEvent event = FindEvent(request.EventId);
    BeginTurns(TeamOf(event));
    EventKind::Complete<Net::EventResetEventTeamApi>(event, request, response);
    // Copied after Complete, so that the answer has whatever the kind did to the team.
    response.UserEventTeam = std::make_shared<Net::UserEventTeam>(TeamOf(event));
}

// ---- Rests

// A member waits for his next turn in place of that, however long it takes.
static std::string RestsOf(int eventId) {
    // Gives text such as 12:3600,15:7200, each pomm's id with the end of its rest in Unix seconds.
    // Current members are left out, though their rests stay stored.
    const Net::UserEventTeam& team = TeamFor(eventId);
    std::vector<std::string> rests;
    for (const RestingPomm& pomm : Teams::I().Resting)
        if (pomm.EventId == eventId && !team.GetMember(std::uint32_t(pomm.CharaId)))
            rests.push_back(fmt::format("{}:{}", pomm.CharaId, pomm.EndAt.UnixSeconds()));
    return fmt::to_string(fmt::join(rests, ","));
}

void WakeUp(const RunningEvent& event, int charaId) {
    Teams::I().Resting.RemoveIf(
        [&](const RestingPomm& pomm) { return pomm.EventId == event.Id() && pomm.CharaId == charaId; });
}

// One who doesn't rest costs nothing, as where the answer was lost and the request comes again.
static void EndRest(const Net::EventResetLastUsedAtRequest& request, Net::EventResetLastUsedAtResponse& response) {
    const RunningEvent event = FindEvent(request.EventId);
    if (event.IsOver()) throw StandIn::Refusal{.message = "这个活动已经结束了"};
    // Taken before WakeUp, since a changed text is the sign that a rest has ended and must be paid
    // for.
    const std::string before = RestsOf(request.EventId);
    WakeUp(event, request.CharaId);
    response.IntervalText = RestsOf(request.EventId);
    if (response.IntervalText != before) ThePlayer().Pay(Net::ItemType::Coin, PRICE_OF_A_REST);
}

void LetMemberRest(const RunningEvent& event) {
    Net::UserEventTeam& team = TeamOf(event);
    Teams::I().Resting.RemoveIf([](const RestingPomm& pomm) { return pomm.EndAt <= DateTime::UtcNow(); });
    // CurrentIndex still points to the one whose turn it was, so his rest is written before the
    // turn moves on. A RestMinutes of 30 ends it in 1800 seconds; 0 means no rest.
    if (event.plan.RestMinutes > 0)
        Teams::I().Resting.Add({.EventId = event.Id(),
                                .CharaId = int(team.Members[team.CurrentIndex].CharaId),
                                .EndAt = DateTime::UtcNow() + TimeSpan::FromSeconds(60 * event.plan.RestMinutes)});
    // From place 2 of three, (2 + 1) % 3 is 0, and a new round begins.
    GiveTurnTo(team, (team.CurrentIndex + 1) % int(team.Members.size()));
    if (team.Members.size() > 1) return;
    // With one place the turn can't move, so the pomm in it changes. This comes after the new rest
    // is added, which keeps out the one who has just played. If all of them rest, he stays.
    const auto isFresh = [&](const Net::UserChara& pomm) {
        return std::ranges::none_of(Teams::I().Resting, [&](const RestingPomm& resting) {
            return resting.EventId == event.Id() && resting.CharaId == pomm.CharaId &&
                   resting.EndAt > DateTime::UtcNow();
        });
    };
    const auto fresh = std::ranges::find_if(ThePlayer().UserCharas, isFresh);
    if (fresh != ThePlayer().UserCharas.end()) team.Members[0].CharaId = std::uint32_t(fresh->CharaId);
}

int NextMember(const RunningEvent& event) {
    const Net::UserEventTeam& team = TeamOf(event);
    return int(team.Members[team.CurrentIndex].CharaId);
}

void TellTeam(const RunningEvent& event, Net::EventTopResponse& response) {
    response.UserEventTeam = std::make_shared<Net::UserEventTeam>(TeamOf(event));
    const std::string rests = RestsOf(event.Id());
    // The blocks share these two fields but not their type, hence the generic lambda. The price
    // told is the one that EndRest takes.
    const auto tell = [&](const auto& block) {
        if (!block) return;
        block->CharaIntervalInfo = rests;
        block->CharaIntervalResetCoinAmount = PRICE_OF_A_REST;
    };
    tell(response.AdventureEvent);
    tell(response.JigsawEvent);
    if (!response.TotalPointEvent) return;
    auto& points = response.TotalPointEvent->EventParam;
    if (!points) points = std::make_shared<Net::TotalPointEventParam>();
    points->CharaIntervalInfo = rests;
    points->ResetCoinAmount = PRICE_OF_A_REST;
}

static const StandIn::Scripts TEAM_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::EventTeamGetApi>([](const Net::EventTeamGetRequest& request, Net::EventTeamGetResponse& response) {
        TellOf<Net::EventTeamGetApi>(TeamFor(request.EventId), request, response);
    });
    standIn.On<Net::EventTeamUpdateApi>(&ChangeTeam);
    standIn.On<Net::EventResetEventTeamApi>(&ResetTeam);
    standIn.On<Net::EventResetLastUsedAtApi>(&EndRest);
});

}
