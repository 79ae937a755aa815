#pragma once

namespace Orbwell {

namespace Net {
struct PuzzleData;
}

// One with more would be as wide as the field.
constexpr int MOST_IN_A_BUBBLE = 100;
constexpr bool IsBubbleSize(int innerCount) { return innerCount >= 1 && innerCount <= MOST_IN_A_BUBBLE; }

// Takes out what would stop the play: shots of pomms that are not in the deck, and sizes that no bubble can have. What
// else names no bubble leaves its place empty.
void PassOverImpossible(Net::PuzzleData& data, int deckSize);

}
