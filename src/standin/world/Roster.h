#pragma once
#include "core/Game.h"
#include "model/social/Friend.h"

namespace Orbwell {

ENUM(Relation, int, Stranger, AsksUs, WeAsk, Friend)  // who has asked whom to be a friend

// One who also plays the game.
struct OtherPlayer : Net::Model<OtherPlayer> {
    Orbwell::Relation Relation{};
    int CastleScore = 0;      // his best of a whole week
    Shared<Net::Friend> Who;  // as lists show him
    DateTime AskedAt;         // when we asked him to be a friend
    DateTime TicketAskedAt;   // or for a ticket

    void Befriend();
    void Forget();  // he is a stranger from now on
    bool IsFriend() const { return Relation == Orbwell::Relation::Friend; }
};

// Everybody else whom the player can meet: friends, visitors, rivals, and who stands in rankings. It starts as
// content/server/records/roster.json.
struct Roster : Net::Model<Roster> {
    static Roster& I();

    Net::List<OtherPlayer> Players;

    OtherPlayer* Find(int userId);  // none for the player himself, and for an unknown id
    bool IsFriend(int userId);
    Net::List<Net::Friend> Those(Relation relation) const;
    Net::List<Net::Friend> Friends() const { return Those(Relation::Friend); }

    // Who does what friends do for each other: each of those whom the player has by then, one after the other. None
    // where he has none. A certain one may have left him.
    Shared<Net::Friend> InTurn(int turn, Relation relation = Relation::Friend) const;
};

}
