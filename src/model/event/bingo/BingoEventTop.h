#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct BingoEventAchievedResult;
struct BingoEventFriend;
struct BingoEventMission;
struct BingoEventReceivedReward;
struct BingoEventRequestMission;
struct BingoEventReward;
struct BingoEventSheetChangeInfo;
struct Friend;
struct KoloTimeLine;

enum class BingoEventRewardType : int;

ENUM(BingoEventFriendStatus, int, NotRequested = 0, Requested = 2, Waiting = 3)

// The player's sheet as the top shows it. While that is open, this record is kept up to date.
struct BingoEventTop : Model<BingoEventTop> {
    List<BingoEventMission> Missions;
    List<BingoEventMission> NewMissions;  // of the sheet that comes next
    List<BingoEventRequestMission> RequestMissions;
    List<BingoEventRequestMission> ReceivedMissions;
    Shared<BingoEventRequestMission> ChallengingMission;  // a friend's, which the player does
    Shared<BingoEventSheetChangeInfo> SheetChangeInfo;
    List<BingoEventReward> Rewards;
    List<BingoEventFriend> Friends;
    DateTime SharedRequestReleaseAt;  // until then nobody can ask all friends again
    Shared<BingoEventAchievedResult> AchievedResult;
    Shared<BingoEventReceivedReward> ReceivedReward;
    Shared<KoloTimeLine> BingoRowKoloTimeline;
    Shared<KoloTimeLine> CompleteSheetKoloTimeline;
    int CompleteCount = 0;
    int LineAchievedCount = 0;
    bool IsRewardComplete = false;
    bool IsEndingEffect = false;
    int MaxRequestMissionCount = 0;
    List<int> IntParams;
    List<std::string> StringParams;

    List<BingoEventReward> RewardsOf(BingoEventRewardType type) const;
};

struct BingoEventSheetChangeInfo : Model<BingoEventSheetChangeInfo> {
    int SheetPlayCount = 0;
    int RequirePlayCount = 0;

    bool CanChangeSheet() const { return SheetPlayCount >= RequirePlayCount; }
};

struct BingoEventFriend : Model<BingoEventFriend> {
    Shared<Net::Friend> Friend;
    int CompleteCount = 0;
    BingoEventFriendStatus FriendStatus{};
    DateTime ReleaseAt;  // until then he can't be asked again
};

}
