#pragma once

// In the last days of the castle's week, once a day, a game there brings home a precious treasure.
namespace Orbwell::StandInCastle {

bool UseTreasureChange(int campaignId);  // gives whether this game does

}
