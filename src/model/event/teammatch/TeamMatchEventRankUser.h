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
    bool IsPlaying = false;  // right now

    bool IsPlayer() const;  // he himself
    bool IsEventNotPlayed() const { return Score == 0; }
    std::string GetDisplayName() const;
    int DisplayCharaId() const;  // his partner, as long as the player hasn't played with anybody
};

// What a rank is worth to the member's team.
struct TeamMatchEventRankPoint : Model<TeamMatchEventRankPoint> {
    int Rank = 0;
    int Point = 0;
};

}
