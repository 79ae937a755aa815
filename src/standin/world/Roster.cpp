/*
 * Keeps the other players in one stored list, finds them by user id or relation, and changes how
 * they stand to the player.
 */
#include "standin/world/Roster.h"
#include "standin/StandIn.h"

namespace Orbwell {

SERIALIZER(OtherPlayer, Relation, CastleScore, Who, AskedAt, TicketAskedAt)
SERIALIZER(Roster, Players)

void OtherPlayer::Befriend() {
    Relation = Orbwell::Relation::Friend;
    Who->AcceptedAt = DateTime::Now();
}

// Ticket requests and the best friend mark go too, so a later Befriend starts without them.
// CastleScore and the dates of asking stay.
void OtherPlayer::Forget() {
    Relation = Orbwell::Relation::Stranger;
    Who->AcceptedAt = {};
    Who->IsBestFriend = false;
    Who->ReceivedTicketRequest = {};
    Who->AcceptedTicketRequests = {};
}

Roster& Roster::I() { return StandIn::I().Kept<Roster>("roster"); }

OtherPlayer* Roster::Find(int userId) {
    for (OtherPlayer& player : Players)
        if (player.Who->UserId == userId) return &player;
    return nullptr;
}

bool Roster::IsFriend(int userId) {
    const OtherPlayer* const player = Find(userId);
    return player && player->IsFriend();
}

Net::List<Net::Friend> Roster::Those(Orbwell::Relation relation) const {
    Net::List<Net::Friend> found;
    for (const OtherPlayer& player : Players)
        if (player.Relation == relation) found.Add(player.Who);
    return found;
}

Shared<Net::Friend> Roster::InTurn(int turn, Orbwell::Relation relation) const {
    const auto those = Those(relation);
    // The turn wraps around: with three friends, turn 4 gives the second. The empty list must be
    // caught first, as the remainder would divide by zero.
    return those.empty() ? nullptr : those.Share(std::size_t(turn) % those.size());
}

}
