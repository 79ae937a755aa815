#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct AdventureEventBehaviour : Model<AdventureEventBehaviour> {
    int BehaviourType = 0;
    List<int> IntParams;
    List<std::string> StringParams;
};

}
