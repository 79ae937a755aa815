/*
 * Names the fields of five small models that share a header but don't depend on each other.
 */
#include "model/edition/YbUserInstructionItem.h"

namespace Orbwell::Net {

SERIALIZER(YbUserInstructionItem, Id, ItemId, Amount)
SERIALIZER(YbConstant, Key, Value)
SERIALIZER(YbCharaSupport, Id, PositionNum, Condition1)
SERIALIZER(YbTimePack, ProductId, TitleImg, ShowValue, RewardItems, Price, EntAt)
SERIALIZER(YbBillingMenu, ProductId, Price)

}
