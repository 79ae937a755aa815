#pragma once
#include "model/inbox/Mission.h"

namespace Orbwell::Net {

struct Item;

// A task of the week's treasures.
struct YbWeekTreasuresTask : Model<YbWeekTreasuresTask> {
    int Id = 0;
    std::string Name;  // with a place for the count that it takes
    int Exp = 0;
    int CurrentCount = 0;
    int RequiredCount = 0;
    Shared<Item> RewardItem;
    MissionState State{};
    std::int16_t Rairy = 0;  // from 1
};

}
