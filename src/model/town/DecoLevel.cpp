#include "model/town/DecoLevel.h"

namespace Orbwell::Net {

SERIALIZER(DecoLevel, Level, EvolveId, Corrections, StartAt, EndAt)

}
