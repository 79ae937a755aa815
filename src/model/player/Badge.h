#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(MarkType, int, None = 0, Surprise = 1, Number = 2)

// What the red marks of the out-game count. The functions also refresh those marks.
struct Badge : Model<Badge> {
    int PresentCount = 0;
    int FriendRequestCount = 0;
    int TotalTicketRequestCount = 0;
    int TicketRequestReceivedCount = 0;
    int TicketRequestAcceptedCount = 0;
    int MissionClearCount = 0;
    std::int16_t FriendCharaQuestBadgeCount = 0;
    int UnreadMessageCount = 0;
    int UnreadNewsCount = 0;
    int BattlePassMissionClearCount = 0;
    int MainRankingUnCollectRewardCount = 0;

    int AllCount() const { return PresentCount + UnreadMessageCount; }  // on the menu's button

    void SetUserPresentCount(int count);
    void AddUserPresentCount(int count);
    void SetUnreadMessageCount(int count);
    void SubUnreadMessageCount(int count) { SetUnreadMessageCount(UnreadMessageCount - count); }
    void SetMissionClearCount(int count);
    void AddFriendCharaQuestBadgeCount();

    // ---- Only other editions call these

    void SubMissionBadge(int count) {
        MissionClearCount = std::max(MissionClearCount - count, 0);
    }  // refreshes nothing
};

// At an entry of the portal.
struct BadgeMark : Model<BadgeMark> {
    Net::MarkType MarkType{};
    int Value = 0;
};

}
