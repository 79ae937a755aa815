#include "model/map/StageLocation.h"

namespace Orbwell::Net {

SERIALIZER(StageLocation, Position, ControlPoints, IconColor1String, IconColor2String, IconColor3String,
           IconColor4String)

}
