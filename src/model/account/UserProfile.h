#pragma once
#include "model/player/UserChara.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct ScoreAttackProfile;

struct UserProfile : Model<UserProfile> {
    std::string Name;
    std::string Introduction;
    int CharaId = 0;
    int CharaLevel = 0;
    Net::CharaCrown CharaCrown{};
    bool IsStartedLimitedTermItem = false;
    bool IsFriend = false;
    bool IsBestFriend = false;
    int FriendPoint = 0;
    int ClearStarCount = 0;
    int HasCharaCount = 0;
    int HasBuildingCount = 0;
    int HasMedalCount = 0;
    std::int64_t PlayStageCount = 0;
    std::int64_t AcceptTicketRequestCount = 0;
    std::int64_t FinishFriendOrderCount = 0;
    std::shared_ptr<Net::ScoreAttackProfile> ScoreAttackProfile;
};

}
