#pragma once
#include "core/scene/SceneAbstract.h"

namespace Orbwell {

// The way from one scene of the town to another:
//
//     TownMove{.to = SceneType::Street, .onDark = {this, &ParadeManager::PutAway}}.Begin();
//
// Touches are shielded, the screen closes, the other scene takes the place of this one (also one of the same kind), and
// the screen opens. Where the other one can't be had, it opens all the same. The scene manager plays it, for whoever
// begins it goes on the way.
struct TownMove {
    SceneType to = SceneType::Street;
    Shared<SceneParam> param = {};
    float delay = 0;          // before the screen closes, in seconds
    bool hasAdvice = false;   // to read while the other scene loads. The circle rests half way before it closes
    Action<> onDark = {};     // the old scene is still there, and nobody sees it
    Action<> onArrived = {};  // the screen is open again

    RoutineHandle Begin() const;
};

}
