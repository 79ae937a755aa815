/*
 * Names the fields of the pomms' top call and of the experience bonuses.
 */
#include "model/chara/CharaTop.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(CharaTopRequest)
SERIALIZER(CharaTopResponse, StackPlusDiscountCharas, UserCharaPlusTickets, CharaStackPlusStartAt,
           YbHandBookHasUnlockOrReceive)
SERIALIZER(AddBonusExp, Exp, Percent, Type)

bool CharaTopResponse::IsCharaStackPlusAvailable() const {
    // Counts from the very moment of CharaStackPlusStartAt, without waiting a whole second.
    return GlobalDataManager::I()->Now() >= CharaStackPlusStartAt;
}

}
