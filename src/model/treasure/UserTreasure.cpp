#include "model/treasure/UserTreasure.h"

namespace Orbwell::Net {

SERIALIZER(UserTreasure, Id, Type, Rarity, Attribute, CharaId, Status, ExpireDate, ModelName)
SERIALIZER(UserTreasureTicket, Id, ExpireAt)

}
