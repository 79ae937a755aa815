#pragma once

namespace Orbwell {

// What the player's own pomms give to one of a deck that the server has drawn: its score, and for the leader those of
// his supporters. When it has changed, the drawn score isn't true any more.
int OwnScoreOf(int charaId);

}
