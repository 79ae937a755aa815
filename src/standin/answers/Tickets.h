#pragma once

// The player's tickets at the stand-in for the server. They come back with time, or for coins.
namespace Orbwell::StandInTickets {

// Both refuse the request that is being answered where he has none.
void Require();
void Spend();

}
