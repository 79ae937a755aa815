#pragma once
#include "core/Game.h"

namespace Orbwell {

// What a dialog takes out of the view. The guard gives back exactly what was shown before, however its holder ends.
// Where another dialog has opened meanwhile, header and footer come back with the last one:
//
//     const Guard view = OutGameView{.mapButtons = true}.Hide();
//     if (const auto answer = co_await WaitForApi(api)) co_await Play(dialog, answer.value);
struct OutGameView {
    bool header = true;
    bool footer = true;
    bool dim = true;          // darkens what stays
    bool mapButtons = false;  // those of the attraction top, while the map is the sub-scene
    bool slidesBack = true;   // header and footer; else they are there at once

    Guard Hide() const;
};

// For what tells by a callback that it has closed. The hold also ends where that is destroyed without a call.
Action<> GivingBack(Guard hold, Action<> then = {});

}
