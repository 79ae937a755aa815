/*
 * Shows the rewards of the leagues as one flat list of rows. Open splits each league into (league,
 * row) pairs and hands the scroll view a callback, which passes the pair at an index to Setup to
 * fill one list item. RowsOf gives both sides the same row count, so the list's length agrees with
 * the underline and the tick.
 */
#include "events/battle/leagues/UIBattleEventRewardDialog.h"
#include "engine/ui/Label.h"
#include "events/battle/leagues/LeagueEmblem.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float REWARD_SIZE = 70;

// Rounds up: 7 items give (7 + 2) / 3 = 3 rows, and no items give 0, so such a league has no row
// at all.
static int RowsOf(const Net::BattleEventLeague& league) {
    constexpr int IN_ROW = UIBattleEventRewardListItem::ITEMS_IN_ROW;
    return (int(league.Items.size()) + IN_ROW - 1) / IN_ROW;
}

// The tick stands in the middle of all rows. Each of them draws it there, as the next may lie over it.
bool UIBattleEventRewardListItem::Setup(const Shared<Net::BattleEventLeague>& league, int row) {
    const bool isFirst = row == 0;
    getFadeImage->SetActive(league->IsReceivedReward);
    getIconImage->Object().SetActive(league->IsReceivedReward);
    // In row heights: three rows get -1, 0 and 1, two rows get -0.5 and 0.5.
    const float rowsBelowMiddle = float(row) - float(RowsOf(*league) - 1) / 2;
    getIconImage->SetAnchoredPosition({getIconImage->position.x, rowsBelowMiddle * Rectangle().Size().y});
    underLine->SetActive(row + 1 == RowsOf(*league));
    leagueText->text = isFirst ? league->Name + (league->IsOpened ? "" : league->UnopenedText) : "";
    emblem->Show(isFirst ? league : nullptr);
    for (int i = 0; i < ITEMS_IN_ROW; ++i) {
        const auto item = std::size_t(row * ITEMS_IN_ROW + i);
        // With 7 items the last row starts at item 6, so its other two places are hidden.
        rewards[std::size_t(i)]->Object().SetActive(item < league->Items.size());
        if (item < league->Items.size()) rewards[std::size_t(i)]->SetItem(league->Items[item], REWARD_SIZE);
    }
    return true;
}

void UIBattleEventRewardDialog::Open(const Zelkor::Net::List<Net::BattleEventLeague>& leagues, int currentLeagueId) {
    if (!OpenDialog()) return;
    PlayOpenSE();
    std::vector<std::pair<Shared<Net::BattleEventLeague>, int>> rows;
    int next = 0;
    for (const auto& league : SharesOf(leagues)) {
        // Taken before the league's own rows are added, so it is the index of its first row. It
        // stays 0 where no such league has items.
        if (league->LeagueId == currentLeagueId + 1 && !league->Items.empty()) next = int(rows.size());
        for (int row = 0; row < RowsOf(*league); ++row) rows.emplace_back(league, row);
    }
    scrollView->Init(int(rows.size()), [rows](int index, UIBattleEventRewardListItem& item) {
        return item.Setup(rows[std::size_t(index)].first, rows[std::size_t(index)].second);
    });
    scrollView->SetContentPositionByIndex(next);
}

}
