#pragma once
#include "net/Model.h"

namespace Orbwell {

// How it begins for whoever is new, as content/server/records/newcomer.json says.
struct Newcomer : Net::Model<Newcomer> {
    static Newcomer Plan();

    int Coins = 0;
    int Diamonds = 0;
    int EventsAtATime = 0;
    int DaysToNextEvent = 1;
    Net::List<int> Events;  // in the order in which he meets them
};

}
