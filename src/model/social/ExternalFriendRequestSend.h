/*
 * Declares the call that asks for friendship by an id at an outside messaging service instead of a
 * game user id, together with its answer.
 */
#pragma once
#include "model/social/ExternalAccount.h"

namespace Orbwell::Net {

// To somebody who is only known from the messaging service.
struct ExternalFriendRequestSendRequest : Model<ExternalFriendRequestSendRequest> {
    Net::ExternalServiceType ExternalServiceType{};
    // Optional, so a missing id can be told from an empty one.
    std::optional<std::string> ExternalFriendUserId;
};

struct ExternalFriendRequestSendResponse : Model<ExternalFriendRequestSendResponse> {
    bool IsAllowNotification = false;
    std::string KoloMessageTemplateText;
};

ENDPOINT(ExternalFriendRequestSendApi, ExternalFriendRequestSendRequest, ExternalFriendRequestSendResponse, Post,
         "/api/external-friend-request/send", authorize)

}
