/*
 * Links accounts on outside services to a game account. Login sends the service's token and learns
 * from ExistUser whether a game account is linked; register adds a link and unregister removes
 * one. The other calls list the linked accounts, send the ids of friends on a service and look up
 * the game profile behind such an id. Each request says through ExternalServiceType which service
 * is meant, apart from the list of linked accounts, which has no fields.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

// Only declared, as the models below hold them through Shared; code that reads what they point to
// has to include their headers.
struct Badge;
struct ReleaseTime;
struct UserProfile;

// Counted from 0, so None is 0, Kolo 1 and Siwa 2. Add new services at the end, or the existing
// numbers shift.
ENUM(ExternalServiceType, int, None, Kolo, Siwa)

struct ExternalAccountLoginRequest : Model<ExternalAccountLoginRequest> {
    // Net:: is needed because the member has the same name as its type. The empty braces give
    // None, so a caller has to set the service.
    Net::ExternalServiceType ExternalServiceType{};
    std::optional<std::string> ExternalServiceToken;
    std::optional<std::string> GameServiceId;
    std::optional<std::string> Ud;
    // A plain 64-bit number, unlike ServerTime in the answer, which is a DateTime.
    std::int64_t Timestamp = 0;
    int PurchaseType = 0;
};

struct ExternalAccountLoginResponse : Model<ExternalAccountLoginResponse> {
    bool ExistUser = false;  // an account of the game is linked to it
    std::string ExternalServiceUserId;
    DateTime ServerTime;
    Shared<Net::ReleaseTime> ReleaseTime;
    int FileSizeThreshold = 0;
};

struct ExternalAccountRegisterRequest : Model<ExternalAccountRegisterRequest> {
    Net::ExternalServiceType ExternalServiceType{};
    std::optional<std::string> ExternalServiceToken;
    std::optional<std::string> ExternalServiceUserId;
    std::int64_t Timestamp = 0;
};

struct ExternalAccountRegisterResponse : Model<ExternalAccountRegisterResponse> {
    std::string ExternalServiceUserId;
    Shared<Net::Badge> Badge;
};

struct ExternalAccountUnregisterRequest : Model<ExternalAccountUnregisterRequest> {
    Net::ExternalServiceType ExternalServiceType{};
    std::int64_t Timestamp = 0;
};

struct ExternalAccountUnregisterResponse : Model<ExternalAccountUnregisterResponse> {};

// An account of the player's elsewhere.
struct ExternalServiceAccount : Model<ExternalServiceAccount> {
    Net::ExternalServiceType ExternalServiceType{};
    std::string ExternalServiceUserId;
    std::string RecommendVersion;
};

struct ExternalAccountRegisteredExternalServiceListRequest
    : Model<ExternalAccountRegisteredExternalServiceListRequest> {};

struct ExternalAccountRegisteredExternalServiceListResponse
    : Model<ExternalAccountRegisteredExternalServiceListResponse> {
    List<ExternalServiceAccount> ExternalServiceAccounts;
};

struct ExternalAccountSyncFriendListRequest : Model<ExternalAccountSyncFriendListRequest> {
    bool IsAuto = false;  // the player hasn't asked for it
    Net::ExternalServiceType ExternalServiceType{};
    // Ids on that service, not user ids of the game.
    List<std::string> ExternalServiceUserIds;
};

struct ExternalAccountSyncFriendListResponse : Model<ExternalAccountSyncFriendListResponse> {};

struct ExternalAccountProfileRequest : Model<ExternalAccountProfileRequest> {
    Net::ExternalServiceType ExternalServiceType{};
    std::optional<std::string> TargetExternalServiceUserId;
};

struct ExternalAccountProfileResponse : Model<ExternalAccountProfileResponse> {
    int UserId = 0;  // in the game
    // The SERIALIZER list spells the name the same way, so both have to change together.
    Shared<UserProfile> Prorfile;
};

// The one endpoint here declared without authorize; the five below carry it.
ENDPOINT(ExternalAccountLoginApi, ExternalAccountLoginRequest, ExternalAccountLoginResponse, Post,
         "/api/external-account/login")
ENDPOINT(ExternalAccountRegisterApi, ExternalAccountRegisterRequest, ExternalAccountRegisterResponse, Post,
         "/api/external-account/register", authorize)
ENDPOINT(ExternalAccountUnregisterApi, ExternalAccountUnregisterRequest, ExternalAccountUnregisterResponse, Post,
         "/api/external-account/unregister", authorize)
ENDPOINT(ExternalAccountRegisteredExternalServiceListApi, ExternalAccountRegisteredExternalServiceListRequest,
         ExternalAccountRegisteredExternalServiceListResponse, Get,
         "/api/external-account/registered-external-service-list", authorize)
ENDPOINT(ExternalAccountSyncFriendListApi, ExternalAccountSyncFriendListRequest, ExternalAccountSyncFriendListResponse,
         Post, "/api/external-account/sync-friend-list", authorize)
ENDPOINT(ExternalAccountProfileApi, ExternalAccountProfileRequest, ExternalAccountProfileResponse, Get,
         "/api/external-account/profile", authorize)

}
