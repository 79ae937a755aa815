#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell {

enum class MissionDeed : int;

namespace Net {
struct YbBattlePassListResponse;
}

// The season pass. Its missions count what the player does, and bring him experience.
struct SeasonPass : Net::Model<SeasonPass> {
    static SeasonPass& I();

    void Count(MissionDeed deed);

    // False where it isn't one of the season's missions.
    bool ReceiveMission(int missionId);

    Shared<Net::YbBattlePassListResponse> Season;
    int BoughtScore = 0;   // of the player's, which a better pass has brought
    bool IsShown = false;  // to him, since it has begun
};

}
