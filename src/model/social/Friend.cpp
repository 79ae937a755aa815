#include "model/social/Friend.h"

namespace Orbwell::Net {

SERIALIZER(Friend, UserId, KoloId, IsAllowKoloNotification, Name, ClearStarCount, HasBuildingAmount, CharaId,
           CharaLevel, CharaCrown, IsBestFriend, FriendPoint, CurrentStageId, Introduction, AcceptedAt, LastLoginAt,
           ReceivedTicketRequest, AcceptedTicketRequests, ScoreAttackTitle, CanSendFriendMessageIds, FriendMessageId,
           FriendMessageStatus)

}
