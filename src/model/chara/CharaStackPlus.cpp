/*
 * Names the fields for stacking copies; Token alone is marked as Secret.
 */
#include "model/chara/CharaStackPlus.h"

namespace Orbwell::Net {

SERIALIZER(CharaStackPlusRequest, UserCharaId, UseTicket, UseDiscount, NowGold, UseGold, PlusCount, Secret(Token))
SERIALIZER(CharaStackPlusResponse, User, UserCharaPlusTickets, ResultRewardChara)

}
