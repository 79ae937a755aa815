/*
 * Exchanges a login token for a GameToken, and reports back on reminders. The token check goes
 * without authorize, while the two reminder posts need it.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

// Values start at 1, so a field set up with {} holds 0, which is none of the named types.
ENUM(RemindTutorialType, int, KoloInvite = 1, KoloFriendRequest = 2)
ENUM(RemindTutorialStatus, int, Start = 1, Skip, Complete)

struct UserCheckTokenRequest : Model<UserCheckTokenRequest> {
    std::optional<std::string> Token;
    std::optional<std::string> UserId;
    std::optional<std::string> Device;
};

struct UserCheckTokenResponse : Model<UserCheckTokenResponse> {
    // Code starts at 0, so an answer that was never filled in does not pass for accepted.
    static constexpr int ACCEPTED = 2000;

    int Code = 0;
    std::optional<std::string> GameToken;  // empty or missing: he has no account yet
};

struct RemindTutorial : Model<RemindTutorial> {
    int Id = 0;
    RemindTutorialType Type{};
    std::string TutorialAssetName;

    // Not in this type's SERIALIZER list, so it is kept on the client and is false in a new
    // object.
    bool Used = false;  // it has been started in this run
};

struct RemindTutorialSaveRequest : Model<RemindTutorialSaveRequest> {
    int Id = 0;
    RemindTutorialStatus Status{};
};

struct RemindTutorialSaveResponse : Model<RemindTutorialSaveResponse> {};
struct RemindReviewFinishRequest : Model<RemindReviewFinishRequest> {};
struct RemindReviewFinishResponse : Model<RemindReviewFinishResponse> {};

ENDPOINT(UserCheckTokenApi, UserCheckTokenRequest, UserCheckTokenResponse, Post, "/api/user/check-token")
ENDPOINT(RemindTutorialSaveApi, RemindTutorialSaveRequest, RemindTutorialSaveResponse, Post,
         "/api/remind-tutorial/save", authorize)
ENDPOINT(RemindReviewFinishApi, RemindReviewFinishRequest, RemindReviewFinishResponse, Post,
         "/api/remind-review/finish", authorize)

}
