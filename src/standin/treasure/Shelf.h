#pragma once
#include "model/treasure/ResultTreasure.h"

// The bubbles on the player's shelf. Stages, presents and the shelf itself all change the one list that he owns.
namespace Orbwell::Net {
struct AdMission;
}

namespace Orbwell::StandInShelf {

bool HasRoom();

// Takes it off the shelf, and gives what is in it, or back what was paid for a pomm that can't get any better.
Net::OpenTreasure Open(std::uint64_t id, const Net::IItemIconData& paid = {});

// The video for which it is emptied, and how often it can still be seen today.
Shared<Net::AdMission> Video();
void EmptyForVideo();

}
