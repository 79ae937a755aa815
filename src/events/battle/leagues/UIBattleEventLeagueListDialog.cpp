/*
 * Asks the server for the friends' progress, turns the answer into one flat list of league and
 * user rows, and gives the scroll view a function that fills an item from its row. A row with a
 * user shows that user, and one without shows its league. The dialog opens after the answer has
 * come and before the list is filled.
 */
#include "events/battle/leagues/UIBattleEventLeagueListDialog.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "events/battle/leagues/LeagueEmblem.h"
#include "events/battle/users/UIBattleEventUserPlate.h"
#include "events/framework/data/BattleEventData.h"
#include "model/event/ranking/EventRankingApi.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"
#include "ui/text/TextValueInjector.h"

namespace Orbwell {

constexpr float DIM_ALPHA = 0.3f;

std::vector<LeagueListItemModel> GenerateLeagueList(const Zelkor::Net::List<Net::BattleEventUser>& users,
                                                    const Zelkor::Net::List<Net::BattleEventLeague>& leagues) {
    std::vector<LeagueListItemModel> rows;
    std::set<int> told;
    for (const auto& user : SharesOf(users)) {
        const auto isHis = [&](const Net::BattleEventLeague& league) { return league.LeagueId == user->LeagueId; };
        // A league is marked as told when its row is added, so it gets no second one: users in
        // leagues 3, 5 and 3 give league 3, user, league 5, user, user. Users whose league isn't
        // found still get their own row.
        if (const auto league = Find(leagues, isHis); league && told.insert(user->LeagueId).second)
            rows.push_back({.league = league});
        rows.push_back({.user = user});
    }
    return rows;
}

bool UIBattleEventLeagueListItem::Setup(const LeagueListItemModel& row, const std::vector<BattleEventUserLook>& looks) {
    userInfoRoot->SetActive(bool(row.user));
    // Both roots are set each time, so an item that showed the other kind of row before comes out
    // right. A row without a user must have a league, which is read below without a test.
    leagueInfoRoot->SetActive(!row.user);
    if (row.user) {
        plate->Show(*row.user, looks);
        maxWinningCountWidget->SetActive(row.user->MaxWinningStreakCount >= LEAST_STREAK_TOLD);
        winningCount->Inject(row.user->MaxWinningStreakCount);
    } else {
        leagueName->text = row.league->Name;
        emblem->Show(row.league);
    }
    return true;
}

// The lists are taken by value because the coroutine is suspended during the call, when the
// caller's own may be gone.
Routine UIBattleEventLeagueListDialog::OpenLeagueListDialogAsync(int eventId,
                                                                 Zelkor::Net::List<Net::BattleEventLeague> leagues,
                                                                 std::vector<BattleEventUserLook> looks) {
    Net::EventFriendProgressListApi api;
    api.Param.EventId = eventId;
    const auto answer = co_await Net::WaitForApi(api, [] { return Waiting::Dimmed(DIM_ALPHA); });
    if (!answer || !OpenDialog()) co_return;
    const auto rows = GenerateLeagueList(answer.value.FriendProgresses, leagues);
    // Rows and looks are copied into the function, so it doesn't depend on this coroutine's
    // locals.
    scrollView->Init(int(rows.size()), [rows, looks](int index, UIBattleEventLeagueListItem& item) {
        return item.Setup(rows[std::size_t(index)], looks);
    });
    const auto isOwn = [](const LeagueListItemModel& row) {  // also where the messaging service knows him
        return row.user && row.user->UserId == GlobalDataManager::I()->User().Id;
    };
    // Starts at the player's own row, or at the top if the index is negative.
    scrollView->SetContentPositionByIndex(std::max(FindIndex(rows, isOwn), 0));
}

}
