/*
 * Names an item's category and value to the serializer.
 */
#include "model/map/ContinueItem.h"

namespace Orbwell::Net {

SERIALIZER(ContinueItem, Category, Value)

}
