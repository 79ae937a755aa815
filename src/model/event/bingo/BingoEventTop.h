#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

// Its fields are for the top of its kind alone.
struct BingoEventTop : Model<BingoEventTop> {};

}
