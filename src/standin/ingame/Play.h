#pragma once
#include "engine/base/DateTime.h"
#include "net/Model.h"

// Plays at the stand-in for the server. Each kind has its file: MapStage.cpp, ScoreAttack.cpp, and
// those of events are in standin/events/.
namespace Orbwell::StandInPlay {

// What the server remembers from the preparation of a play to its finish.
struct Play : Net::Model<Play> {
    bool IsFree = false;  // takes no ticket
    bool HasStarted = false;
    Engine::DateTime StartedAt;
    int Continues = 0;
    bool HasTakenOffer = false;      // to go on, the last one that was made
    Net::List<int> UseSupportItems;  // that its start takes
    int CoinBonusPercent = 0;
    int ScoreBefore = 0;  // of a team's other members, who have had their coins
    bool BringsPreciousTreasure = false;
    int TrainingTimeId = 0, TreasureChangeId = 0;  // what the start of a game in the castle uses up
};

Play& ThePlay();

// Both refuse a player who has no ticket. The start takes it and the support items, and gives the token. Who begins
// anew in the pause starts the same play again, which he has paid for.
void PreparePlay(bool isFree = false);
std::string StartPlay();

}
