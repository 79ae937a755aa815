/*
 * Serialises the friend request to somebody on an outside service, and its answer.
 */
#include "model/social/ExternalFriendRequestSend.h"

namespace Orbwell::Net {

SERIALIZER(ExternalFriendRequestSendRequest, ExternalServiceType, ExternalFriendUserId)
SERIALIZER(ExternalFriendRequestSendResponse, IsAllowNotification, KoloMessageTemplateText)

}
