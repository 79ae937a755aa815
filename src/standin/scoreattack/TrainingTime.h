#pragma once

// Whoever buys diamonds may train in the castle for some days: once a day, a game there brings twice the coins.
namespace Orbwell::StandInCastle {

void GiveTrainingTime();
int UseTrainingTime(int itemId);  // gives the percentage of coins that come on top

}
