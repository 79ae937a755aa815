#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct ContinueItem : Model<ContinueItem> {
    /* Neither list is given to the serializer, unlike Category and Value. */
    List<ContinueItem> willGetItems;
    List<ContinueItem> gotItems;
    int Category = 0;
    int Value = 0;
};

}
