/*
 * Lists the rewards of an event in tabs and marks the one the player has reached. SetParam stores
 * the data, Open shows the dialog, and both Open and a click on a tab end in SetTab. SubjectOf
 * gathers what a tab needs, RowsOf cuts its rewards into rows, and Fill puts a row into a list
 * item. SetParam has to come before Open, because the tabs read top without a check.
 */
#include "events/dailyranking/dialogs/UIEventRankingRewardDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "model/player/Item.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

using RewardKeys = Message_DailyRankingEventCommon;
constexpr int ROW_ITEMS = UIEventRankingRewardListItem::REWARD_MAX;
// As many rows stay visible above the reached one, to show what comes next.
constexpr int ROWS_BEFORE_REACHED = 2;

void UIEventRankingRewardDialog::SetParam(Shared<Net::DailyRankingEventTop> res,
                                          Shared<Net::DailyRankingEventUser> user) {
    top = res;
    myUser = user;
    // Relies on the tab for defeated enemies being the last in tabs, and on tabs not being empty.
    tabs.back()->Object().SetActive(!top->EnemyClearRewards.empty());
}

void UIEventRankingRewardDialog::Open(TabType openTab) {
    // If the dialog doesn't open, the tab and the list stay untouched.
    if (OpenDialog()) SetTab(openTab);
}

void UIEventRankingRewardDialog::OnClickTab(std::string name) {
    // A name that is no TabType falls back to the current tab, and so does nothing.
    const TabType tab = ValueOf<TabType>(name).value_or(currentTab);
    if (tab != currentTab) SetTab(tab);
}

void UIEventRankingRewardDialog::SetTab(TabType tab) {
    currentTab = tab;
    // Tabs are matched by their place, so their order has to be that of TabType.
    for (std::size_t i = 0; i < tabs.size(); ++i) tabs[i]->Select(i == std::size_t(tab));
    const MessageManager& messages = *MessageManager::I();
    const Subject subject = SubjectOf(tab);
    const auto enemy = top->DailyRankingEventEnemy;
    defeatTargetImage->Load(tab == TabType::DEFEAT_COUNT && enemy ? enemy->CharaSpriteAsset : "");
    criteriaText->text = messages.GetSubMessage(subject.criteria);
    ownText->text = subject.ownText;
    // Points are gathered until the event ends; the other three tabs close with the day.
    const DateTime end = tab == TabType::WIN_POINT ? top->EndAt : top->DailyEndAt;
    endAtText->text =
        messages.GetSubMessage(RewardKeys::DAILY_RANKING_REWARD_DIALOG_END_AT, TimeManager::DateTimeToString(end));

    const std::vector<Row> rows = RowsOf(tab);
    // The callback holds its own copy of the rows, as the local vector is gone when SetTab
    // returns.
    scrollView->Init(int(rows.size()), [this, rows](int index, UIEventRankingRewardListItem& item) {
        return Fill(rows[std::size_t(index)], item);
    });
    // Finds the first row of the reached reward. At index 7 the list starts at 5; at index 1 the
    // difference of -1 is raised to 0. If nothing is reached it starts at the top.
    const auto reached = std::ranges::find(rows, true, &Row::isReached);
    const int first = reached == rows.end() ? 0 : int(std::distance(rows.begin(), reached));
    scrollView->SetContentPositionByIndex(std::max(first - ROWS_BEFORE_REACHED, 0));
    PlayOpenSE();
}

UIEventRankingRewardDialog::Subject UIEventRankingRewardDialog::SubjectOf(TabType tab) const {
    // Without a user a default one takes his place, so the code below needs no check for null.
    const Net::DailyRankingEventUser user = myUser ? *myUser : Net::DailyRankingEventUser();
    const int points = top->GetWinPoint();
    const auto enemy = top->DailyRankingEventEnemy;
    switch (tab) {
        case TabType::DAILY_RANKING:
            // A rank below 1 means that there is none yet, and a text says so in place of a
            // number.
            return {RewardKeys::DAILY_RANKING_REWARD_DIALOG_RANK, user.Rank,
                    user.Rank < 1 ? TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_NOSCORE)
                                  : TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_RANK, user.Rank),
                    top->RankingRewards};
        case TabType::DAILY_HIGH_SCORE:
            return {RewardKeys::DAILY_RANKING_REWARD_DIALOG_SCORE, user.Score, Utility::FormatNumber(user.Score),
                    top->HighscoreRewards};
        case TabType::WIN_POINT:
            return {RewardKeys::DAILY_RANKING_CUPPOINT, points, std::to_string(points), top->RankingPointRewards};
        case TabType::DEFEAT_COUNT: break;
    }
    // Reached by DEFEAT_COUNT, which leaves the switch with break. Something stacked is a craft
    // and gets another caption than an enemy.
    return {enemy && enemy->IsStacked ? RewardKeys::DAILY_RANKING_REWARD_DIALOG_CRAFT_COUNT
                                      : RewardKeys::DAILY_RANKING_DEFEATCOUNT,
            user.EnemyClearCount, std::to_string(user.EnemyClearCount), top->EnemyClearRewards};
}

// From the best down: the first one that the player has reached is his. Only ranks are the better the lower they are.
std::vector<UIEventRankingRewardDialog::Row> UIEventRankingRewardDialog::RowsOf(TabType tab) const {
    const Subject subject = SubjectOf(tab);
    const auto isReached = [&](int border) {
        // Ranks count downwards, and 0 must not pass as better than the first, hence the check for
        // more than 0.
        return tab == TabType::DAILY_RANKING ? subject.own > 0 && subject.own <= border : subject.own >= border;
    };
    std::vector<Row> rows;
    bool isFound = false;
    for (const auto& reward : SharesOf(subject.rewards)) {
        // Takes the first match only. With rank 2 and borders 1, 3 and 10, border 3 is his; 10
        // would fit too, but isFound is already set. With 3500 points and borders 5000, 3000 and
        // 1000 it is 3000.
        const bool isHis = !isFound && isReached(reward->RequireBorder);
        isFound |= isHis;
        // All rows of a reward get the same mark, so a reward of two rows lights up as a whole.
        for (int row = 0; row < reward->GetRowCount(ROW_ITEMS); ++row) rows.push_back({reward, row, isHis});
    }
    if (rows.empty() || tab != TabType::DAILY_RANKING || top->NpcBorderRewards.empty()) return rows;
    // An empty row is the caption that parts the ranks from the rewards below. Those keep
    // isReached false and so don't blink.
    rows.push_back({});
    for (const auto& reward : SharesOf(top->NpcBorderRewards)) rows.push_back({reward});
    return rows;
}

bool UIEventRankingRewardDialog::Fill(const Row& row, UIEventRankingRewardListItem& item) const {
    if (!row.reward)
        return item.SetText(MessageManager::I()->GetSubMessage(RewardKeys::DAILY_RANKING_REWARD_CHALLENGE));
    // Counts with the same ROW_ITEMS as RowsOf; with different widths the rows and their end would
    // no longer agree.
    const bool isEnd = row.row + 1 >= row.reward->GetRowCount(ROW_ITEMS);
    item.Set(row.reward->RewardText, row.reward->GetItemRow(row.row, ROW_ITEMS), row.row == 0, isEnd, row.isReached);
    // Comes after Set, which switches on the image that blinks.
    if (row.isReached) scrollView->BlinkWith(item);
    return true;
}

}
