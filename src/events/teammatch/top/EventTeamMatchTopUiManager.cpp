/*
 * Remembers between visits what the player saw of ranking and team points, so that parts can show
 * what has changed. Setting up the Normal layout loads the last visit and overwrites the save with
 * the present one, while cheers are saved as they come and go.
 */
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"
#include "data/save/SaveData.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Orbwell {

Routine EventTeamMatchTopUiManager::OnSetUp() {
    // In the other states the save stays untouched, and previous isn't filled.
    if (IsNormal()) SaveAndLoadCachedPreviousRankingData();
    return {};
}

// What is there now is what the next visit compares with. Points whose rise has just been shown don't rise again.
void EventTeamMatchTopUiManager::SaveAndLoadCachedPreviousRankingData() {
    const Net::TeamMatchEventTop& event = *EventTopResponse()->TeamMatchEvent;
    // Has to come before the next line, which overwrites what is read here.
    previous = TeamMatchSaveData::LoadPreviousRankingData();
    TeamMatchSaveData::SavePreviousRankingData(event.RankUsers);

    const int red = event.GetTeamTotalPoint(Net::TeamMatchEventUserGroupType::Red);
    const int blue = event.GetTeamTotalPoint(Net::TeamMatchEventUserGroupType::Blue);
    const auto points = TeamMatchSaveData::LoadPreviousTotalPointsData();
    // The present points stand for no rise. With 100 and 80 saved and 130 and 80 now, the last
    // visit counts as {100, 80} and red rises by 30. With no save, or with a result to show, it
    // stays {130, 80} and nothing rises.
    previousTotalPoints = {red, blue};
    if (points.ExistsData() && !event.IsShowResult())
        previousTotalPoints = {points.redTeamTotalPoint, points.blueTeamTotalPoint};
    TeamMatchSaveData::SavePreviousTotalPointsData(red, blue);

    cheeredMemberIds = TeamMatchSaveData::LoadCheeredMemberIds();
    SaveData::Save();
}

// ---- The last visit

const TeamMatchSaveData::RankData* EventTeamMatchTopUiManager::FindPrevious(int memberId) const {
    // The pointer returned leads into previous and holds only until that is loaded again.
    const auto found = std::ranges::find(previous.rankDataSet, memberId, &TeamMatchSaveData::RankData::memberId);
    return found == previous.rankDataSet.end() ? nullptr : &*found;
}

int EventTeamMatchTopUiManager::GetPreviousRank(int memberId) const {
    const auto member = FindPrevious(memberId);
    return member ? member->rank : -1;
}

int EventTeamMatchTopUiManager::GetPreviousHighScore(int memberId) const {
    const auto member = FindPrevious(memberId);
    return member ? member->score : 0;
}

int EventTeamMatchTopUiManager::GetPreviousTotalPoint(Net::TeamMatchEventUserGroupType team) const {
    // Red comes first; at() throws for a team whose value is neither 0 nor 1.
    return previousTotalPoints.at(std::size_t(team));
}

// ---- Cheers

void EventTeamMatchTopUiManager::AddCheeredMemberIdWithSave(int memberId) {
    if (IsCheeredMember(memberId)) return;
    cheeredMemberIds.push_back(memberId);
    TeamMatchSaveData::SaveCheeredData(cheeredMemberIds);
}

void EventTeamMatchTopUiManager::DeleteCheeredMemberIdWithSave(int memberId) {
    if (std::erase(cheeredMemberIds, memberId) > 0) TeamMatchSaveData::SaveCheeredData(cheeredMemberIds);
}

}
