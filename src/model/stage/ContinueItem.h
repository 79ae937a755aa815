#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

// One boost of a continue.
struct ContinueItem : Model<ContinueItem> {
    int Category = 0;
    int Value = 0;

    static List<ContinueItem> willGetItems;  // of the last offer
    static List<ContinueItem> gotItems;      // of the last one that was taken
};

}
