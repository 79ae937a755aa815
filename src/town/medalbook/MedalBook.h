#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct UserMedal;
}

// The medals of the player, over the room in which they stand. The pomms there hide meanwhile.
struct MedalBook {
    std::vector<Shared<Net::UserMedal>> medals;             // as they are leafed through
    std::function<float(const Net::UserMedal&)> placeOf;    // along the wall
    Action<> onArrival = {};                                // the view has gone to one that was chosen
};

Routine OpenMedalBook(MedalBook book);

// Only that one, to which the view goes at once.
Routine OpenMedal(MedalBook book, Shared<Net::UserMedal> medal);

}
