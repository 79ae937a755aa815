#pragma once
#include "net/Api.h"

// Two players who meet become best friends: one shows a code that lives for a short while, the other reads it.
namespace Orbwell::Net {

struct Friend;

struct BestFriendGenerateUrlRequest : Model<BestFriendGenerateUrlRequest> {};

struct BestFriendGenerateUrlResponse : Model<BestFriendGenerateUrlResponse> {
    std::string Url;  // has the code as its "code"
    DateTime ExpiresAt;
};

struct BestFriendExpireCodeRequest : Model<BestFriendExpireCodeRequest> {
    std::optional<std::string> Code;
};

struct BestFriendExpireCodeResponse : Model<BestFriendExpireCodeResponse> {};

struct BestFriendRegisterRequest : Model<BestFriendRegisterRequest> {
    std::optional<std::string> Code;
};

struct BestFriendRegisterResponse : Model<BestFriendRegisterResponse> {
    Shared<Net::Friend> Friend;
};

ENDPOINT(BestFriendGenerateUrlApi, BestFriendGenerateUrlRequest, BestFriendGenerateUrlResponse, Post,
         "/api/best-friend/generate-url", authorize)
ENDPOINT(BestFriendExpireCodeApi, BestFriendExpireCodeRequest, BestFriendExpireCodeResponse, Post,
         "/api/best-friend/expire-code", authorize, ignoreError)
ENDPOINT(BestFriendRegisterApi, BestFriendRegisterRequest, BestFriendRegisterResponse, Post,
         "/api/best-friend/register", authorize)

}
