#pragma once
#include <string>

namespace Orbwell::Net {
struct ScoreAttackResult;
}

namespace Orbwell::StandInCastle {

std::string TitleNameFor(int highScore);  // empty before the first

// Adds what its score has brought: the titles before and after, and the best of the friends that it overtook.
void Honour(Net::ScoreAttackResult& outcome);

}
