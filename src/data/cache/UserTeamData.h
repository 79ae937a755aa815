#pragma once
#include "data/ServerDataModel.h"
#include "model/event/team/UserEventTeam.h"

namespace Orbwell {

// The player's teams, by their events.
class UserTeamData : public ServerDataModel<Net::UserEventTeam, std::uint32_t> {
public:
    // What only the game knows of the team stays.
    void UpdateTeam(Shared<Net::UserEventTeam> team) {
        if (!team) return;
        if (const auto before = Get(team->GetKey())) team->own = before->own;
        lastUpdateTeamEventId = team->GetKey();
        Save(std::move(team));
    }

    std::uint32_t LastUpdateTeamEventId() const { return lastUpdateTeamEventId; }
    Shared<Net::UserEventTeam> GetLastUpdateTeam() const { return Get(lastUpdateTeamEventId); }

private:
    std::uint32_t lastUpdateTeamEventId = 0;
};

}
