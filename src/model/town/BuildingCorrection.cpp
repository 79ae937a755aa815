#include "model/town/BuildingCorrection.h"

namespace Orbwell::Net {

SERIALIZER(BuildingCorrection, Id, Description, RoundValue, Unit)
SERIALIZER(BuildingCorrectionInfo, Type, Conditions, PrefixDescription, Params)

}
