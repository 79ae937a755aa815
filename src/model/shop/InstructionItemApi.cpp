/*
 * Serialises the messages for using and buying instruction items; the pointers in both answers go
 * through NilIsNull.
 */
#include "model/shop/InstructionItemApi.h"

namespace Orbwell::Net {

SERIALIZER(InstructionItemUseRequest, ItemId)
SERIALIZER(InstructionItemUseResponse, NilIsNull(UserInstructionItem))
SERIALIZER(InstructionItemPurchaseRequest, ItemId, PurchaseCount)
SERIALIZER(InstructionItemPurchaseResponse, NilIsNull(User), NilIsNull(UserInstructionItem))

}
