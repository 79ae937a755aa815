#pragma once
#include "engine/flow/Answer.h"
#include "model/town/StreetGame.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// Tells the server how any small game of the street has ended, and what the player has reached. Nobody waits for ever:
// where there is no answer, the game is over without points.
Ask<Net::MiniGameFinishResponse> ReportMiniGame(int id, int score, Guard (*waiting)() = &Waiting::Shielded);

}
