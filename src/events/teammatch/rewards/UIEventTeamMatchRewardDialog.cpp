/*
 * Shows what can be won, on one tab for a day and on another for the points of all days. SetUp()
 * keeps the response and opens the daily tab. Each change of tab goes through SetTab(), which
 * adjusts the header and the list's height, has RowsOf() flatten the rewards into rows and lets
 * Fill() write them into the list's items.
 */
#include "events/teammatch/rewards/UIEventTeamMatchRewardDialog.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/player/Item.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

using MatchText = Message_TeamMatchEventCommon;

constexpr int MaxColumn = UIEventRankingRewardListItem::REWARD_MAX;

void UIEventTeamMatchRewardDialog::SetUp(Shared<Net::EventTopResponse> response) {
    top = std::move(response);
    // Taken before the first SetTab(), which changes it. Each tab then starts from the full
    // height, and the list doesn't shrink a little more with every visit to the total tab.
    listHeight = scrollView->Rectangle().sizeDelta.y;
    totalPointText->text = std::to_string(top->TeamMatchEvent->TotalAcquiredEventPoint());
    totalRewardDescriptionText->text = MessageManager::I()->GetSubMessage(MatchText::TEAM_MATCH_REWARD_DESCRIPTION);
    SetTab(TabType::DAILY_RESULT);
}

void UIEventTeamMatchRewardDialog::OnClickTab(int tab) { SetTab(TabType(tab)); }

void UIEventTeamMatchRewardDialog::SetTab(TabType tab) {
    const MessageManager& messages = *MessageManager::I();
    const bool isTotal = tab == TabType::TOTAL_POINT;
    // The tabs stand in the order of TabType.
    for (std::size_t i = 0; i < tabs.size(); ++i) tabs[i]->Select(i == std::size_t(tab));
    // Fill() reads from this whether the total tab is open, so it has to be set before the list is
    // filled.
    headerTotalPoint->Object().SetActive(isTotal);
    scrollView->Rectangle().sizeDelta.y = listHeight - (isTotal ? headerTotalPoint->Size().y : 0);
    criteriaText->text = isTotal ? messages.GetSubMessage(MatchText::TEAM_MATCH_REWARD_DIALOG_TOTAL_POINT) : "";
    const DateTime end = isTotal ? top->Event->EndAt.value_or(DateTime()) : top->TeamMatchEvent->DailyEndAt;
    endAtText->text =
        messages.GetSubMessage(MatchText::TEAM_MATCH_REWARD_DIALOG_END_AT, TimeManager::DateTimeToString(end));
    const std::vector<Row> rows = RowsOf(tab);
    // The rows are copied into the function, as the list may call it after this method has
    // returned.
    scrollView->Init(int(rows.size()), [this, rows](int index, UIEventRankingRewardListItem& item) {
        return Fill(rows[std::size_t(index)], item);
    });
    // This also sounds for the first tab, which is why the part that opens the dialog keeps
    // silent.
    PlayOpenSE();
}

// From the best down: the first one that the player has reached is his.
std::vector<UIEventTeamMatchRewardDialog::Row> UIEventTeamMatchRewardDialog::RowsOf(TabType tab) const {
    const Net::TeamMatchEventTop& match = *top->TeamMatchEvent;
    const bool isTotal = tab == TabType::TOTAL_POINT;
    std::vector<Row> rows;
    bool isFound = false;
    for (const auto& reward : SharesOf(isTotal ? match.TotalRewards : match.DailyRewards)) {
        // With borders of 300, 200 and 100 and 250 points, 300 is out of reach, 200 is his, and
        // 100 is passed over because isFound is set. The borders have to come in falling order for
        // this to hold.
        const bool isHis = isTotal && !isFound && reward->RequireBorder <= match.TotalAcquiredEventPoint();
        isFound |= isHis;
        // On the daily tab a reward is its caption, then its items, then its event points if it
        // has any. On the total tab there are only items, and Fill() gives them the text.
        if (!isTotal) rows.push_back({.caption = reward->RewardText});
        const int count = reward->GetRowCount(MaxColumn);
        // A reward with more items than fit in one row takes several. All of them carry isReached,
        // so they blink together.
        for (int i = 0; i < count; ++i)
            rows.push_back({.reward = reward, .number = i, .isReached = isHis, .isLast = i + 1 == count});
        if (!isTotal && reward->EventPointReward)
            rows.push_back({.caption = fmt::format("{}pt", reward->EventPointReward->Point)});
    }
    return rows;
}

bool UIEventTeamMatchRewardDialog::Fill(const Row& row, UIEventRankingRewardListItem& item) const {
    // A row has either a reward or a caption, never both.
    if (row.reward) {
        const bool isTotal = headerTotalPoint->Object().IsActive();
        item.Set(isTotal ? row.reward->RewardText : "", row.reward->GetItemRow(row.number, MaxColumn), row.number == 0,
                 row.isLast, row.isReached);
    } else item.SetText(row.caption);
    if (row.isReached) scrollView->BlinkWith(item);
    return true;
}

}
