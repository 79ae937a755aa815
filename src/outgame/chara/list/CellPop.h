#pragma once
#include "core/Game.h"

namespace Orbwell {

// How the cells of a page pop up, one column after the other.
struct CellPop {
    float duration = 0.7f;
    float strength = 0.3f;
    float scaleBefore = 1;  // from which it swings out

    // Unseen until its turn comes. One that pops already is done with that at once.
    void Play(Ref<Transform> cell, int column) const;
};

}
