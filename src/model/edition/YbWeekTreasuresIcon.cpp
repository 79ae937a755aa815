/*
 * Names the fields of the treasures icon for serializing.
 */
#include "model/edition/YbWeekTreasuresIcon.h"

namespace Orbwell::Net {

SERIALIZER(YbWeekTreasuresIcon, Reddot, State, TrailerUrl)

}
