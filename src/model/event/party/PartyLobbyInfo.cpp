/*
 * Answers questions about a lobby's seats from the list of its users. Nothing is cached, so the
 * answers follow whatever list the lobby holds at the moment.
 */
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"

namespace Orbwell::Net {

SERIALIZER(PartyLobbyInfo, LobbyId, LobbyType, Secret(Token), PartyEventUsers, PartyEventMission, GameStartAt,
           GameStartWaitTime)
SERIALIZER(PartyEventMission, StageMission, TargetValue, MissionSteps, MissionEffectAssetPath, MissionEffectAttribute,
           CharaReactionType, OutGameAssetSuffix, Time)
SERIALIZER(PartyEventMissionStep, Step, TargetValue, PointBonus)

bool PartyLobbyInfo::IsSelfOwner() const {
    // One and the same user must be both owner and player; an owner elsewhere in the list isn't
    // enough.
    return std::ranges::any_of(PartyEventUsers,
                               [](const PartyEventUser& user) { return user.IsOwner && user.IsSelf(); });
}

int PartyLobbyInfo::UserCount() const {
    // A free seat stays in the list with user id 0.
    return int(std::ranges::count_if(PartyEventUsers, [](const PartyEventUser& user) { return user.UserId != 0; }));
}

int PartyLobbyInfo::OwnSeat() const {
    // The seat is the index in the list, free seats included, so it can be higher than UserCount.
    for (std::size_t seat = 0; seat < PartyEventUsers.size(); ++seat)
        if (PartyEventUsers[seat].IsSelf()) return int(seat);
    return -1;
}

}
