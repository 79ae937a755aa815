/*
 * Keeps four small records of a visit in SaveData, under four separate keys. The loads return
 * whole structs, and the saves build a whole struct and pass it through SaveMatch. Nothing here
 * calls SaveData::Save, so that step belongs to the callers.
 */
#include "events/teammatch/top/TeamMatchSaveData.h"
#include "data/save/SaveData.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"

namespace Orbwell {

using Slot = SaveData::Key;

template<class T>
static void SaveMatch(Slot slot, T data) {
    // T is deduced from the argument, so the struct passed in must be the one that the matching
    // load names in GetData.
    SaveData::SetData(slot, {}, data);
}

TeamMatchSaveData::PreviousRankingData TeamMatchSaveData::LoadPreviousRankingData() {
    return SaveData::GetData<PreviousRankingData>(Slot::TeamMatchPrevRanking);
}

void TeamMatchSaveData::SavePreviousRankingData(const Zelkor::Net::List<Net::TeamMatchEventRankUser>& users) {
    PreviousRankingData data;
    for (const Net::TeamMatchEventRankUser& user : users)
        data.rankDataSet.push_back({user.MemberId, user.Rank, user.Score});
    // An empty list leaves the earlier ranking as it was, so a response without users doesn't wipe
    // what later visits compare with.
    if (!data.rankDataSet.empty()) SaveMatch(Slot::TeamMatchPrevRanking, data);
}

TeamMatchSaveData::ChallengeMissionProgressSaveData TeamMatchSaveData::LoadChallengeMissionProgress() {
    return SaveData::GetData<ChallengeMissionProgressSaveData>(Slot::TeamMatchChallengeMissionProgress);
}

void TeamMatchSaveData::SaveChallengeMissionProgress(int missionOrderNumber, int clearSteps) {
    SaveMatch(Slot::TeamMatchChallengeMissionProgress,
              ChallengeMissionProgressSaveData{missionOrderNumber, clearSteps});
}

TeamMatchSaveData::PreviousTotalPointsData TeamMatchSaveData::LoadPreviousTotalPointsData() {
    return SaveData::GetData<PreviousTotalPointsData>(Slot::TeamMatchPrevTotalPoint);
}

void TeamMatchSaveData::SavePreviousTotalPointsData(int red, int blue) {
    SaveMatch(Slot::TeamMatchPrevTotalPoint, PreviousTotalPointsData{red, blue});
}

std::vector<int> TeamMatchSaveData::LoadCheeredMemberIds() {
    return SaveData::GetData<CheeredMemberData>(Slot::TeamMatchCheeredMemberId).MemberIds;
}

// The list is stored as it comes, so the caller passes the ids that shall remain, not just a new
// one.
void TeamMatchSaveData::SaveCheeredData(std::vector<int> memberIds) {
    SaveMatch(Slot::TeamMatchCheeredMemberId, CheeredMemberData{std::move(memberIds)});
}

void TeamMatchSaveData::DeleteAll() {
    // A key for a further record has to be added here too, or that record would outlive the change
    // of team.
    for (const Slot slot : {Slot::TeamMatchPrevRanking, Slot::TeamMatchChallengeMissionProgress,
                            Slot::TeamMatchPrevTotalPoint, Slot::TeamMatchCheeredMemberId})
        SaveData::DeleteKey(slot);
}

}
