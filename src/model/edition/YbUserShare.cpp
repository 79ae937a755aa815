/*
 * Names the fields of the share and chara reward messages, and works out from the clock whether a
 * chara reward is due. Both methods measure the time left in UTC.
 */
#include "model/edition/YbUserShare.h"
#include "core/Game.h"

namespace Orbwell::Net {

SERIALIZER(YbUserShare, GiftType, Times, First, Left)
SERIALIZER(YbUserCharaReward, Status, EndTime)

static TimeSpan TimeUntil(DateTime end) { return end.ToUtc() - DateTime::UtcNow(); }

bool YbUserCharaReward::CanReceive() const { return Status == 1 && TimeUntil(EndTime) <= TimeSpan(); }

std::string YbUserCharaReward::LastTimeStr() const {
    const TimeSpan left = TimeUntil(EndTime);
    // Whole hours are not cut at a day: 1 day, 2 hours, 5 minutes and 9 seconds give 26:05:09.
    return fmt::format("<size=20>{:02}:{:02}:{:02}</size>", int(left.TotalHours()), left.Minutes(), left.Seconds());
}

SERIALIZER(YbUserCharaRewardReceiveRequest)
SERIALIZER(YbUserCharaRewardReceiveResponse, TreasuresReward, ResultCharas, UserUpdateResource, DialogMessage)
SERIALIZER(YbShareInitRequest)
SERIALIZER(YbShareInitResponse, YbUserShare)

}
