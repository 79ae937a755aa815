#pragma once
#include "core/Game.h"

namespace Orbwell {

// Where the player is, as far as the header's keys tell it apart. UIGlobalHeader.json says of each at which of these it
// is wanted, so that nobody else has to know it: {"Entrance": {"places": ["Park", "Attraction"]}}.
// clang-format off
ENUM(HeaderPlace, int,
     Elsewhere,    // in an event, in a room, before a stage
     ParkOpening,  // the map, before its attractions have landed
     Park,
     CastleRoad,   // still there, while the castle is asked for
     Attraction,   // the stages of one whose chapters bring rewards
     Street,
     Decoration)   // one is looked at from all sides
// clang-format on

void ShowHeaderKeys(HeaderPlace place);

}
