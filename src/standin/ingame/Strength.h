#pragma once

namespace Orbwell::Net {
struct UserChara;
}

// What the player has raised beside his pomms: the game tells him that it helps them in a stage.
namespace Orbwell::StandInPlay {

int ScoreOfLeader(const Net::UserChara& leader);  // with the town, his supports and the handbook behind him
int ExperienceWithTown(int experience);

}
