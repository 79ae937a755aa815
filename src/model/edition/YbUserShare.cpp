#include "model/edition/YbUserShare.h"

namespace Orbwell::Net {

SERIALIZER(YbUserShare, GiftType, Times, First, Left)
SERIALIZER(YbUserCharaReward, Status, EndTime)
SERIALIZER(YbShareInitRequest)
SERIALIZER(YbShareInitResponse, YbUserShare)

}
