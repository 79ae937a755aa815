#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Position : Model<Position> {
    float X = 0;
    float Y = 0;
    float Z = 0;
    float Scale = 0;
};

}
