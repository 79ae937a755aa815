/*
 * Describes a lobby with its users and the mission they play together. PartyLobbyInfo holds the
 * mission, whose steps set the targets that a party's result is measured by. The users' order
 * matters, because a user's index is his seat.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PartyEventMission;
struct PartyEventMissionStep;
struct PartyEventUser;
struct StageMissionInGame;

ENUM(LobbyType, int, RandomMatching = 1, FriendMatching = 2, PrivateMatching = 3, PenaltyMatching = 4)

ENUM(PartyEventCharaReactionType, int, Normal = 0, Scared = 1)

ENUM(MissionStep, int, Fail = 0, Success1 = 1, Success2 = 2, Success3 = 3)

struct PartyLobbyInfo : Model<PartyLobbyInfo> {
    std::int64_t LobbyId = 0;
    Net::LobbyType LobbyType{};
    // Serialized through Secret, unlike the other fields.
    std::string Token;
    List<PartyEventUser> PartyEventUsers;
    // Can be null; PartyEventResult then reports MissionStep::Fail.
    Shared<Net::PartyEventMission> PartyEventMission;
    DateTime GameStartAt;
    int GameStartWaitTime = 0;

    bool IsSelfOwner() const;
    // Private lobbies count as well; random and penalty matching don't.
    bool IsFriendMatchLobby() const {
        return LobbyType == Net::LobbyType::FriendMatching || LobbyType == Net::LobbyType::PrivateMatching;
    }
    int UserCount() const;  // without free seats
    int OwnSeat() const;    // -1 where the player isn't among them
};

struct PartyEventMission : Model<PartyEventMission> {
    Shared<StageMissionInGame> StageMission;
    int TargetValue = 0;
    // Each has a target of its own. PartyEventResult goes by these and not by the mission's
    // TargetValue.
    List<PartyEventMissionStep> MissionSteps;
    std::string MissionEffectAssetPath;
    std::string MissionEffectAttribute;
    PartyEventCharaReactionType CharaReactionType{};
    std::string OutGameAssetSuffix;
    int Time = 0;
};

struct PartyEventMissionStep : Model<PartyEventMissionStep> {
    MissionStep Step{};
    // The party's sum needs to equal this at least; every member's share counts towards it.
    int TargetValue = 0;
    int PointBonus = 0;
};

}
