#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(MarkType, int, None = 0, Surprise = 1, Number = 2)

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
};

struct BadgeMark : Model<BadgeMark> {
    Net::MarkType MarkType{};
    int Value = 0;
};

}
