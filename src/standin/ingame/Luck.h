#pragma once

namespace Orbwell::Net {
struct ResultTreasure;
}

namespace Orbwell::StandInPlay {

// Treasures on top of what every play brings.
void AddLuck(Net::ResultTreasure& result, bool isWin);

}
