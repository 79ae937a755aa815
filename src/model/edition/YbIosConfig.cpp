/*
 * Names the fields of three independent models: the iOS switches, instruction items and home
 * messages.
 */
#include "model/edition/YbIosConfig.h"

namespace Orbwell::Net {

SERIALIZER(YbIosConfig, CloseDownload, CloseGift, CloseBattlePass)
SERIALIZER(YbInstructionItem, Id, ItemIcon, UseDescription, UnLockStageID, LockDesc, Attribute, Price)
SERIALIZER(YbHomeMessage, Id, Content, IntervalSeconds, EndAt)

}
