#pragma once
#include "core/Game.h"

namespace Orbwell::Net {
struct ScoreAttackProfile;
struct ScoreAttackResult;
}

namespace Orbwell::StandInCastle {

std::string TitleNameFor(int highScore);  // empty before the first
Shared<Net::ScoreAttackProfile> ProfileFor(int highScore);

// Adds what its score has brought: the titles before and after, and the best of the friends that it overtook.
void Honour(Net::ScoreAttackResult& outcome);

}
