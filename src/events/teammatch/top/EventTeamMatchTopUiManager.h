#pragma once
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/teammatch/top/EventTeamMatchTopManager.h"
#include "events/teammatch/top/TeamMatchSaveData.h"

namespace Orbwell {

namespace Net {
enum class TeamMatchEventUserGroupType : int;
}

// The screen of a match. It also knows what the player saw here the last time, and whom he has cheered since.
class EventTeamMatchTopUiManager : public EventTopUiManagerBase {
public:
    MEMBER_ENUM(TopUiLayoutState, int, Entry, Normal, Result, End, Record)

    const EnumInfo& EventTopUiLayoutEnumType() const override { return InfoOf(TopUiLayoutState()); }
    bool CanNotificationMessage() const override { return IsNormal(); }

    // ---- The last visit. -1, or a score of 0, for who wasn't there

    bool HasPrevSaveData() const { return !previous.rankDataSet.empty(); }
    int GetPreviousRank(int memberId) const;
    int GetPreviousHighScore(int memberId) const;
    int GetPreviousTotalPoint(Net::TeamMatchEventUserGroupType team) const;

    // ---- Who has been cheered, until his next high score

    bool IsCheeredMember(int memberId) const { return std::ranges::count(cheeredMemberIds, memberId) > 0; }
    void AddCheeredMemberIdWithSave(int memberId);
    void DeleteCheeredMemberIdWithSave(int memberId);

protected:
    int PrepareLayoutData() override { return EventTeamMatchTopManager::I()->State(); }
    Routine OnSetUp() override;
    bool ShouldShowHeaderFooterOnOpen() const override { return IsNormal(); }

private:
    bool IsNormal() const { return GetLayoutState() == int(TopUiLayoutState::Normal); }
    void SaveAndLoadCachedPreviousRankingData();
    const TeamMatchSaveData::RankData* FindPrevious(int memberId) const;

    TeamMatchSaveData::PreviousRankingData previous;
    std::array<int, 2> previousTotalPoints{-1, -1};  // by team
    std::vector<int> cheeredMemberIds;

    REFLECT(EventTeamMatchTopUiManager, EventTopUiManagerBase)
};

}
