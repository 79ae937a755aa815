#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct InGameData;
}

// Who plays.
namespace Orbwell::StandInPlay {

// The leader, and as many of the usual team as the puzzle wants: those first who count there.
Net::List<int> DeckFor(int leaderId, int puzzleId);

// The leader, and others by chance: the same ones until the next game.
Net::List<int> DrawDeck(int leaderId, int puzzleId, int game);

// A copy of the stage, in which these characters are as strong as the player has made them. A leader may bring a tune.
Shared<Net::InGameData> WithDeck(const Net::InGameData& stage, const Net::List<int>& deck);

}
