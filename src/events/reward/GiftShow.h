#pragma once
#include "core/Game.h"
#include "model/player/RewardData.h"

namespace Orbwell {

// What the server has given: its own word on it in a box, or else the items one by one. Ends when all has been closed.
Routine ShowGift(std::string message, Net::List<Net::Item> items = {}, Net::List<Net::ResultRewardChara> charas = {});

}
