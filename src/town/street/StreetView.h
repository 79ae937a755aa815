#pragma once
#include "core/Game.h"
#include "engine/flow/Guard.h"

namespace Orbwell {

// What a window takes of the street: nobody comes any more, and fingers don't reach the town. Unless it says otherwise,
// pomms and all that lies over the town are hidden, and header and footer go. Everything comes back with the guard,
// however its holder ends:
//
//     taken = StreetView{.sharp = pomm.Object()}.TakeOver();
//
// The view glides back to the road from wherever the window has moved it. With windows over windows, the street comes
// back with the last guard.
struct StreetView {
    Ref<GameObject> sharp;     // what the window is about: it isn't blurred, and pomms are hidden only elsewhere
    bool blur = true;          // the rest
    bool pomms = false;        // they stay, with all that lies over the town
    bool bars = false;         // header and footer stay
    bool gradeUpKeys = false;  // those over the houses stay
    bool touch = false;        // fingers do reach the town, but nobody in its scenery
    float wayBack = 0.6f;      // of the view, in seconds

    Guard TakeOver() const;
    static bool IsTaken();  // by any window, until it begins to close
};

}
