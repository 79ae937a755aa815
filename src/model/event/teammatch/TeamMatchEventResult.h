/*
 * Carries a challenge with the player's own value, the standby bonus and the badge's asset.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct TeamMatchEventChallengeMission;

struct TeamMatchEventResult : Model<TeamMatchEventResult> {
    Shared<TeamMatchEventChallengeMission> ChallengeMission;
    int MyChallengeValue = 0;
    int ChallengeStandbyBonus = 0;
    std::string ChallengeBadgeAsset;
};

}
