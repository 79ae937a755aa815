#pragma once
#include "net/Model.h"

namespace Orbwell {

class StandIn;

// How it begins for whoever is new, as content/server/records/newcomer.json says.
struct Newcomer : Net::Model<Newcomer> {
    static Newcomer Plan();

    int Coins = 0;
    int Diamonds = 0;
    int EventsAtATime = 0;
    int DaysToNextEvent = 1;
    Net::List<int> Events;  // in the order in which he meets them
};

// The records are those of somebody who has been here for a while. With this a feature takes back what a newcomer
// hasn't done yet.
void ForNewcomers(StandIn& standIn, void (*begin)());

}
