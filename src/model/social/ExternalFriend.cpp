/*
 * Serialises friends on outside services and the tickets sent between them, and works out two
 * things for display: the time left on a receivable ticket and the sends still needed for a
 * reward.
 */
#include "model/social/ExternalFriend.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "model/social/ExternalServiceFriendCampaign.h"

namespace Orbwell::Net {

SERIALIZER(ExternalServiceReceivableTicket, Id, ExpiredAt)
SERIALIZER(ExternalFriend, ExternalServiceUserId, NilIsNull(Friend), ReceivableTickets)
SERIALIZER(ExternalServiceSendTicketSummary, RestSendableCount, MaxSendableCount, CurrentSentCount, TargetSendCount,
           RewardThemeText, NilIsNull(RewardItem), NextResetAt)
SERIALIZER(ExternalFriendReceiveTicketRequest, ReceivableTicketIds, ExternalServiceType, ExternalFriendUserId)
SERIALIZER(ExternalFriendReceiveTicketResponse, NilIsNull(User), NilIsNull(Friend))
SERIALIZER(ExternalFriendSendTicketRequest, ExternalServiceType, ExternalFriendUserId)
SERIALIZER(ExternalFriendSendTicketResponse, IsAllowNotification, KoloMessageTemplateText, NilIsNull(User),
           NilIsNull(SendTicketSummary), DisplayText, NilIsNull(SendTicketCampaign), NilIsNull(Badge))
SERIALIZER(ExternalFriendRequestSendRequest, ExternalServiceType, ExternalFriendUserId)
SERIALIZER(ExternalFriendRequestSendResponse, IsAllowNotification, KoloMessageTemplateText)

std::string ExternalFriend::GetReceiveTicketRemainText() const {
    // Index 0 below exists only when there is a ticket.
    if (ReceivableTickets.empty()) return {};
    // Only the first ticket counts. Nothing here sorts by ExpiredAt, so the text is for the
    // soonest one only if the list comes in that order.
    return "还剩" + GlobalDataManager::I()->Time.GetRemainTimeText(ReceivableTickets[0].ExpiredAt);
}

// The modulo starts a new round after each reward: with a target of 5, 7 sent leave 3 to go, and
// 10 sent leave 5, not 0. A target of 0 returns 0, which avoids a division by zero.
int ExternalServiceSendTicketSummary::RemainRewardCount() const {
    return TargetSendCount == 0 ? 0 : TargetSendCount - CurrentSentCount % TargetSendCount;
}

}
