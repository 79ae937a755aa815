/*
 * Names the serialized fields of the bingo top, its sheet change info and its friends, and picks
 * rewards of one type out of the mixed list.
 */
#include "model/event/bingo/BingoEventTop.h"
#include "model/event/bingo/BingoEventResult.h"

namespace Orbwell::Net {

SERIALIZER(BingoEventTop, Missions, NewMissions, RequestMissions, ReceivedMissions, ChallengingMission, SheetChangeInfo,
           Rewards, Friends, SharedRequestReleaseAt, AchievedResult, ReceivedReward, BingoRowKoloTimeline,
           CompleteSheetKoloTimeline, CompleteCount, LineAchievedCount, IsRewardComplete, IsEndingEffect,
           MaxRequestMissionCount, IntParams, StringParams)
SERIALIZER(BingoEventSheetChangeInfo, SheetPlayCount, RequirePlayCount)
SERIALIZER(BingoEventFriend, Friend, CompleteCount, FriendStatus, ReleaseAt)

List<BingoEventReward> BingoEventTop::RewardsOf(BingoEventRewardType type) const {
    List<BingoEventReward> found;
    // Counts by index because Share takes a position. The order of Rewards is kept, and no match
    // gives an empty list.
    for (std::size_t i = 0; i < Rewards.size(); ++i)
        if (Rewards[i].Type == type) found.Add(Rewards.Share(i));
    return found;
}

}
