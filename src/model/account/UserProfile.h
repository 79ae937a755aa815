/*
 * Shows a player's profile and changes the name or the introduction, all through authorized calls.
 * The profile is chosen by UserId, whereas the change requests name no player.
 */
#pragma once
#include "model/player/UserChara.h"
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct ScoreAttackProfile;
struct User;

struct UserProfile : Model<UserProfile> {
    std::string Name;
    std::string Introduction;
    int CharaId = 0;
    int CharaLevel = 0;
    /* Held by value, so its complete type must be known here. ScoreAttackProfile sits in a Shared
       and gets by with a declaration. */
    Net::CharaCrown CharaCrown{};
    bool IsStartedLimitedTermItem = false;
    bool IsFriend = false;
    bool IsBestFriend = false;
    int FriendPoint = 0;
    int ClearStarCount = 0;
    int HasCharaCount = 0;
    int HasBuildingCount = 0;
    int HasMedalCount = 0;
    /* The last three counts are 64 bits wide, the ones above are int, so don't narrow these when
       copying. */
    std::int64_t PlayStageCount = 0;
    std::int64_t AcceptTicketRequestCount = 0;
    std::int64_t FinishFriendOrderCount = 0;
    Shared<Net::ScoreAttackProfile> ScoreAttackProfile;
};

struct UserProfileRequest : Model<UserProfileRequest> {
    int UserId = 0;
};

struct UserProfileResponse : Model<UserProfileResponse> {
    Shared<UserProfile> Profile;
};

struct UserChangeNameRequest : Model<UserChangeNameRequest> {
    /* Being optional, a name that was never set can be told from an empty one. */
    std::optional<std::string> Name;
};

struct UserChangeNameResponse : Model<UserChangeNameResponse> {
    Shared<Net::User> User;
};

struct UserChangeIntroductionRequest : Model<UserChangeIntroductionRequest> {
    std::optional<std::string> Introduction;
};

struct UserChangeIntroductionResponse : Model<UserChangeIntroductionResponse> {
    Shared<Net::User> User;
};

ENDPOINT(UserProfileApi, UserProfileRequest, UserProfileResponse, Get, "/api/user/profile", authorize)
ENDPOINT(UserChangeNameApi, UserChangeNameRequest, UserChangeNameResponse, Post, "/api/user/change-name", authorize)
ENDPOINT(UserChangeIntroductionApi, UserChangeIntroductionRequest, UserChangeIntroductionResponse, Post,
         "/api/user/change-introduction", authorize)

}
