#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(RemindTutorialType, int, KoloInvite = 1, KoloFriendRequest = 2)

struct UserCheckTokenRequest : Model<UserCheckTokenRequest> {
    std::optional<std::string> Token;
    std::optional<std::string> UserId;
    std::optional<std::string> Device;
};

struct UserCheckTokenResponse : Model<UserCheckTokenResponse> {
    int Code = 0;
    std::string GameToken;
};

struct RemindTutorial : Model<RemindTutorial> {
    int Id = 0;
    RemindTutorialType Type{};
    std::string TutorialAssetName;
};

}
