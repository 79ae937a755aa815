#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell::Net {
struct TeamMatchEventRankUser;
}

// What the player saw when he was here last, so that the top can show what has changed. It is kept until he joins
// another team, and isn't told to the server. `SaveData::Save` then brings it to the device.
namespace Orbwell::TeamMatchSaveData {

struct RankData {
    int memberId = 0, rank = 0, score = 0;
    FIELDS(memberId, rank, score)
};

struct PreviousRankingData {
    std::vector<RankData> rankDataSet;
    FIELDS(rankDataSet)
};

struct ChallengeMissionProgressSaveData {
    int missionOrderNumber = -1;
    int clearSteps = -1;
    bool ExistsData() const { return missionOrderNumber >= 0 && clearSteps >= 0; }
    FIELDS(missionOrderNumber, clearSteps)
};

struct PreviousTotalPointsData {
    int redTeamTotalPoint = -1;
    int blueTeamTotalPoint = -1;
    bool ExistsData() const { return redTeamTotalPoint >= 0 && blueTeamTotalPoint >= 0; }
    FIELDS(redTeamTotalPoint, blueTeamTotalPoint)
};

struct CheeredMemberData {
    std::vector<int> MemberIds;
    FIELDS(MemberIds)
};

PreviousRankingData LoadPreviousRankingData();
void SavePreviousRankingData(const Zelkor::Net::List<Net::TeamMatchEventRankUser>& users);  // if any

ChallengeMissionProgressSaveData LoadChallengeMissionProgress();
void SaveChallengeMissionProgress(int missionOrderNumber, int clearSteps);

PreviousTotalPointsData LoadPreviousTotalPointsData();
void SavePreviousTotalPointsData(int red, int blue);

std::vector<int> LoadCheeredMemberIds();
void SaveCheeredData(std::vector<int> memberIds);

void DeleteAll();

}
