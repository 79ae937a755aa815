#include "model/player/Badge.h"

namespace Orbwell::Net {

SERIALIZER(Badge, PresentCount, FriendRequestCount, TotalTicketRequestCount, TicketRequestReceivedCount,
           TicketRequestAcceptedCount, MissionClearCount, FriendCharaQuestBadgeCount, UnreadMessageCount,
           UnreadNewsCount, BattlePassMissionClearCount, MainRankingUnCollectRewardCount)
SERIALIZER(BadgeMark, MarkType, Value)

}
