#include "model/player/Item.h"

namespace Orbwell::Net {

SERIALIZER(Item, Type, Amount, Attribute, Name, Description)

}
