#pragma once

namespace Orbwell::Net {
struct ScoreAttackResult;
}

namespace Orbwell::StandInCastle {

// Adds what its score has brought: the titles before and after, and the best of the friends that it overtook.
void Honour(Net::ScoreAttackResult& outcome);

}
