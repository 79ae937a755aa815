/*
 * Names a position's coordinates and scale to the serializer.
 */
#include "model/map/Position.h"

namespace Orbwell::Net {

SERIALIZER(Position, X, Y, Z, Scale)

}
