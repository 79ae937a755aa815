#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;

struct GuideReward : Model<GuideReward> {
    int Id = 0;
    int ClearStarAmount = 0;
    Shared<Net::Item> Item;
};

struct GuideSubReward : Model<GuideSubReward> {
    int Id = 0;
    int SubClearStarId = 0;
    int SubClearStarAmount = 0;
    Shared<Net::Item> Item;
};

}
