#include "model/chara/CharaTop.h"

namespace Orbwell::Net {

SERIALIZER(CharaTopResponse, StackPlusDiscountCharas, UserCharaPlusTickets, CharaStackPlusStartAt,
           YbHandBookHasUnlockOrReceive)
SERIALIZER(AddBonusExp, Exp, Percent, Type)

}
