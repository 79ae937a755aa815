/*
 * Names the fields of the egg's days, with their reward and progress, and of the calls to enter
 * and to receive. The latter goes by DayId.
 */
#include "model/edition/YbEgg.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"

namespace Orbwell::Net {

SERIALIZER(YbUserEgg, Day, Reward, Status, PresentText, ProgressBarTarget, ProgressBarCurrent, ProgressBarPssresentText)
SERIALIZER(YbEggEnterRequest)
SERIALIZER(YbEggEnterResponse, CharaId, Day, RewardDatas)
SERIALIZER(YbEggReceiveRequest, DayId)
SERIALIZER(YbEggReceiveResponse, User, ResultCharas, Reddot)

}
