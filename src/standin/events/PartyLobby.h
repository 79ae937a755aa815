#pragma once
#include "model/event/party/PartyLobbyInfo.h"
#include "standin/StandIn.h"

namespace Orbwell {

namespace Net {
struct EventLobbyActionRequest;
struct Friend;
struct PartyEventFriend;
struct PartyEventMission;
}

// The lobby in which the player gathers a party, at the stand-in for the server. The others come by the clock:
// strangers until it is full, into his own only whom he has invited. Then the stage begins at a time that holds for
// all.
struct PartyLobby : Net::Model<PartyLobby> {
    static PartyLobby& I() { return StandIn::I().Kept<PartyLobby>("party_lobby"); }

    static constexpr int IS_GONE = 101;  // a refusal that also takes the player out of his lobby

    Shared<Net::PartyLobbyInfo> Info;    // none, while the player is in none
    Shared<Net::PartyLobbyInfo> Played;  // that of the last stage
    Net::List<int> Expected;             // who are on their way, the first one first
    DateTime NextAt;                     // when something happens
    int Happenings = 0;
    int Parties = 0;
    int Stages = 0;                   // that he has begun from one
    Net::List<int> Invited;           // into the present one
    bool HasSeenInvitations = false;  // since the last stage

    // ---- Friends, as the two lists of invitations show them

    Net::List<Net::PartyEventFriend> Invitable() const;
    Net::List<Net::PartyEventFriend> Invitations() const;  // lobbies in which one waits for the player

    void Do(const Net::EventLobbyActionRequest& request);
    const Net::PartyLobbyInfo& GoToStage();  // with a full one, whatever he is in

private:
    Net::List<Net::Friend> Hosts() const;
    bool IsGone(int friendId) const;
    void Open(std::int64_t id, Net::LobbyType type, Net::List<Net::PartyEventUser> members);
    void EnterThatOf(int friendId);
    void InviteThose(const Net::List<int>& userIds);
    void InviteAll();
    void Return(std::int64_t lobbyId);
    void PassTime();
    void Happen();
    int NextToCome();
    void Seat(int userId);
    bool IsFull() const;
};

}
