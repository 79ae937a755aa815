#pragma once

namespace Orbwell {

namespace Net {
struct Puzzle;
}

// Takes out what would stop the play: pomms that are not in the deck, and bubbles of no size.
void PassOverImpossible(Net::Puzzle& puzzle, int deckSize);

}
