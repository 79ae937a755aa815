/*
 * Lists the members that travel for passports. The two extra includes complete types that the
 * header only declares.
 */
#include "unneeded/model/shop/PassportList.h"
#include "model/shop/LimitedTermItem.h"
#include "model/treasure/LotteryTreasureTransform.h"

namespace Orbwell::Net {

SERIALIZER(GachaPassport, Id, GachaId, Type)
SERIALIZER(GiftBoxPassport, Id, GachaId, EndAt)
SERIALIZER(PassportListRequest, NoDelay)
SERIALIZER(PassportListResponse, LimitedTermItems, LotteryTreasureTransforms, GachaPassports, GiftBoxPassports)

}
