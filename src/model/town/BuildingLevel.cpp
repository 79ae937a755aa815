#include "model/town/BuildingLevel.h"

namespace Orbwell::Net {

SERIALIZER(BuildingLevel, Level, EvolveId, AddExp, PurchasePrice, Corrections, MaxLeval)
SERIALIZER(BuildingCategory, Id, Name, R, G, B, HexRgb)

}
