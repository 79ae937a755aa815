#include "model/chara/CharaStackPlus.h"

namespace Orbwell::Net {

SERIALIZER(CharaStackPlusResponse, User, UserCharaPlusTickets, ResultRewardChara)

}
