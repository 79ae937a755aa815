#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(TeamMatchEventUserGroupType, int, Red = 0, Blue = 1)

struct TeamMatchEventRankUser : Model<TeamMatchEventRankUser> {
    int UserId = 0;
    int MemberId = 0;
    std::string Name;
    int CharaId = 0;
    bool IsFriend = false;
    bool IsBestFriend = false;
    TeamMatchEventUserGroupType GroupType{};
    int Rank = 0;
    int Score = 0;
    bool IsPlaying = false;
};

}
