#pragma once
#include "core/Game.h"

namespace Orbwell {

// What the game's push service tells of, by the numbers that the game knows.
ENUM(PushTopic, int, OwnText = 1, TicketGranted = 1001, TicketWanted, GuestInTown, NewFriend, FriendRequest,
     BingoRequest, BingoHelp, PartyInvitation, JigsawPiece, TeamCheers)

// To the player's phone, unless he has switched that off in the options.
void SendPush(PushTopic topic, const std::string& text = "");

}
