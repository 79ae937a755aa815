/*
 * Keeps one team of pomms for each event. TeamFor finds it or makes it on first use, so both
 * asking for a team and changing it work without any preparation. The handlers answer with a copy
 * of what is kept.
 */
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

// The player's teams for events in which several pomms play in turns.
namespace Orbwell {

constexpr int MEMBERS = 3;
constexpr const char* LOOK = "team_ui";
constexpr int PRICE_OF_A_REST = 100;

struct Teams : Net::Model<Teams> {
    static Teams& I() { return StandIn::I().Kept<Teams>("teams"); }
    Net::List<Net::UserEventTeam> Sent;
};
SERIALIZER(Teams, Sent)

// At first it has the player's first pomms.
static Net::UserEventTeam& TeamFor(int eventId) {
    Teams& teams = Teams::I();
    for (Net::UserEventTeam& team : teams.Sent)
        if (team.GetKey() == std::uint32_t(eventId)) return team;
    Net::UserEventTeam team;
    team.EventTeam = std::make_shared<Net::EventTeam>();
    team.EventTeam->EventId = std::uint32_t(eventId);
    team.EventTeam->AssetName = LOOK;
    team.EventTeam->MemberAmount = MEMBERS;
    const auto& pomms = ThePlayer().UserCharas;
    for (std::size_t i = 0; i < MEMBERS; ++i) {
        Net::EventTeamMember member;
        // 0 stands for an empty place: a player with 2 pomms gets a team with 0 as its third
        // member.
        member.CharaId = i < pomms.size() ? std::uint32_t(pomms[i].CharaId) : 0;
        team.Members.Add(member);
    }
    teams.Sent.Add(team);
    // Hands out the team in the list and not the local one, since ChangeTeam writes into it and
    // the change has to stay.
    return teams.Sent[teams.Sent.size() - 1];
}

static void ChangeTeam(const Net::EventTeamUpdateRequest& request, Net::EventTeamUpdateResponse& response) {
    Net::UserEventTeam& team = TeamFor(request.EventId);
    // The shorter list decides. With 2 ids in the request the third member stays, and a fourth id
    // is ignored.
    for (std::size_t i = 0; i < std::min(request.CharaIds.size(), team.Members.size()); ++i)
        team.Members[i].CharaId = std::uint32_t(request.CharaIds[i]);
    response.UserEventTeam = std::make_shared<Net::UserEventTeam>(team);
}

// Nobody else rests at the stand-in.
static void EndRest(const Net::EventResetLastUsedAtRequest&, Net::EventResetLastUsedAtResponse&) {
    // The price is all that happens here, as no rest is recorded for the team.
    ThePlayer().Pay(Net::ItemType::Coin, PRICE_OF_A_REST);
}

static const StandIn::Scripts TEAM_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::EventTeamGetApi>([](const Net::EventTeamGetRequest& request, Net::EventTeamGetResponse& response) {
        response.UserEventTeam = std::make_shared<Net::UserEventTeam>(TeamFor(request.EventId));
    });
    standIn.On<Net::EventTeamUpdateApi>(&ChangeTeam);
    standIn.On<Net::EventResetLastUsedAtApi>(&EndRest);
});

}
