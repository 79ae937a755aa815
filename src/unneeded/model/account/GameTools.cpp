/*
 * Lists the members that travel for the tool records; GameExamineRequest has none.
 */
#include "unneeded/model/account/GameTools.h"

namespace Orbwell::Net {

SERIALIZER(GameExamineRequest)
SERIALIZER(GameExamineResponse, IsExamine)
SERIALIZER(GameTotalFileSizeRequest, FilePathList)
SERIALIZER(GameTotalFileSizeResponse, Size)
SERIALIZER(DebugGoldAddGoldRequest, ItemId, PurchaseType)
SERIALIZER(DebugGoldAddGoldResponse, User, IsSuccess)

}
