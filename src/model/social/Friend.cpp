#include "model/social/Friend.h"
#include "core/text/MessageManager.h"

namespace Orbwell::Net {

SERIALIZER(Friend, UserId, KoloId, IsAllowKoloNotification, Name, ClearStarCount, HasBuildingAmount, CharaId,
           CharaLevel, CharaCrown, IsBestFriend, FriendPoint, CurrentStageId, Introduction, AcceptedAt, LastLoginAt,
           ReceivedTicketRequest, AcceptedTicketRequests, ScoreAttackTitle, CanSendFriendMessageIds, FriendMessageId,
           FriendMessageStatus)

std::string Friend::GetIntroductionOrDefault() const {
    return Introduction.empty() ? TextOf(Message::PROFILE_DEFAULT_INTRODUCTION) : Introduction;
}

}
