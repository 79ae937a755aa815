#pragma once
#include "core/Game.h"
#include "engine/flow/Guard.h"

namespace Orbwell {

// What a window takes of the street: nobody comes any more, pomms and all that lies over the town are hidden, header
// and footer go, and fingers don't reach the town. Everything comes back with the guard, however its holder ends:
//
//     taken = StreetView{.sharp = pomm.Object()}.TakeOver();
//
// The view glides back to the road from wherever the window has moved it. With windows over windows, the street comes
// back with the last guard.
struct StreetView {
    Ref<GameObject> sharp;     // what the window is about: it isn't blurred, and pomms are hidden only elsewhere
    bool blur = true;          // the rest
    bool gradeUpKeys = false;  // those over the houses stay
    bool coins = false;        // the header stays: what the player has counts
    bool touch = false;        // fingers do reach the town, but nobody in its scenery

    Guard TakeOver() const;
    static bool IsTaken();  // by any window, until it has closed
};

}
