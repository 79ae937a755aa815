#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct InGameData;
}

// Who plays.
namespace Orbwell::StandInPlay {

// The leader, and as many of the other characters as the puzzle wants.
Net::List<int> DeckFor(int leaderId, int puzzleId);

// A copy of the stage, in which these characters are as strong as the player has made them. A leader may bring a tune.
Shared<Net::InGameData> WithDeck(const Net::InGameData& stage, const Net::List<int>& deck);

}
