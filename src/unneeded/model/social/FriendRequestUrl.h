/*
 * Describes the call that gets a link for a friend request: an empty request is posted, and the
 * answer brings the link and its expiry.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct FriendRequestGenerateUrlRequest : Model<FriendRequestGenerateUrlRequest> {};

struct FriendRequestGenerateUrlResponse : Model<FriendRequestGenerateUrlResponse> {
    std::string Url;
    DateTime ExpiresAt;
};

ENDPOINT(FriendRequestGenerateUrlApi, FriendRequestGenerateUrlRequest, FriendRequestGenerateUrlResponse, Post,
         "/api/friend-request/generate-url", authorize)

}
