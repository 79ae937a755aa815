/*
 * Turns the week's score and rank rewards into rows of up to three items and shows them on two
 * tabs of one list. Set has to come first, since OpenReward sends the weekly id that it stores.
 * OpenReward then asks the server twice, builds both row lists and opens the dialog. The tabs
 * share one scroll view, which SetTab fills anew from the list that belongs to the chosen tab, and
 * each row is drawn by ScoreAttackWeeklyRewardItem::Set.
 */
#include "outgame/scoreattack/ScoreAttackWeeklyRewardDialog.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/ranking/ScoreAttackWeeklyReward.h"
#include "model/ranking/ScoreAttackWeeklyScoreReward.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "platform/kolo/KoloManager.h"
#include "ui/loading/Waiting.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float ICON_SIZE = 65;
constexpr int AMOUNT_FONT_SIZE = 19;

// ---- Rows. Each reward reaches up to where the next one begins.

static void AddRows(const Net::List<Net::Item>& items, const std::string& condition,
                    std::vector<WeeklyRewardExtend>& rows) {
    // Seven items give rows of 3, 3 and 1: a new row begins at i = 0, 3 and 6, and only the first
    // carries the condition. A reward without items adds no row.
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (i % WeeklyRewardExtend::MaxColumn == 0) rows.push_back({.conditionText = i == 0 ? condition : ""});
        rows.back().items.Add(items.Share(i));
        // Written again for each item, so that it ends up true just on the row that holds the
        // reward's last one.
        rows.back().isEnd = i + 1 == items.size();
    }
}

std::vector<WeeklyRewardExtend> WeeklyRewardExtend::RowsOf(
    const Net::List<Net::ScoreAttackWeeklyScoreReward>& rewards) {
    std::vector<WeeklyRewardExtend> rows;
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        // 0 stands for "no next reward" and leaves the range open. With rewards from 1000 and
        // 5000, the first reaches up to 4999 and the second has no upper end.
        const int next = i + 1 < rewards.size() ? rewards[i + 1].RequiredScore : 0;
        std::string condition =
            TextOf(Message::SCORE_ATTACK_WEEKLY_FROM, Utility::FormatNumber(rewards[i].RequiredScore));
        if (next > 0) condition += TextOf(Message::DAILY_RANKING_REWARD_DIALOG_END_AT, Utility::FormatNumber(next - 1));
        AddRows(rewards[i].RewardItems, condition, rows);
    }
    return rows;
}

std::vector<WeeklyRewardExtend> WeeklyRewardExtend::RowsOf(
    const Net::List<Net::ScoreAttackWeeklyRankingReward>& rewards) {
    std::vector<WeeklyRewardExtend> rows;
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        const int first = rewards[i].RequiredRanking;
        // Ranks 1, 4 and 10 give 1 to 3, 4 to 9, and 10 alone: unlike the last score, the last
        // rank is not open-ended. If the next reward begins one rank later, last equals first and
        // the range text is left out.
        const int last = i + 1 < rewards.size() ? rewards[i + 1].RequiredRanking - 1 : first;
        std::string condition = TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_RANK, Utility::FormatNumber(first));
        if (last > first) condition += TextOf(Message::SCORE_ATTACK_WEEKLY_FROM_TO_RANK, Utility::FormatNumber(last));
        AddRows(rewards[i].RewardItems, condition, rows);
    }
    return rows;
}

// Sets both labels and the state of each icon every time, so that nothing remains of a row shown
// here before.
bool ScoreAttackWeeklyRewardItem::Set(const WeeklyRewardExtend& row) {
    (row.items.empty() ? textObject : scoreText)->text = row.conditionText;
    (row.items.empty() ? scoreText : textObject)->text.clear();
    borderImage->SetActive(row.isEnd);
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        rewards[i]->Object().SetActive(i < row.items.size());
        if (i < row.items.size()) {
            rewards[i]->SetItem(row.items[i], ICON_SIZE);
            rewards[i]->SetNumTextFontSize(AMOUNT_FONT_SIZE);
        }
    }
    return true;
}

// ---- The dialog

void ScoreAttackWeeklyRewardDialog::Set(int weeklyId, const std::string& endDateString, bool isReleaseKoloRanking) {
    eventId = weeklyId;
    // IsValid comes before I(), so the instance is asked only where there is one.
    hasKoloRanking = isReleaseKoloRanking && KoloManager::IsValid() && KoloManager::I()->IsAvaiable;
    rewardEndDateText->text = endDateString;
}

Routine ScoreAttackWeeklyRewardDialog::OpenReward() {
    Guard dim = OutGameUI::I()->OutgameDialog()->HoldBlackFade();
    const auto askFor = [this](auto api) {
        api.Param.WeeklyId = eventId;
        return Net::WaitForApi(api, &Waiting::Shielded);
    };
    // The requests run one after the other. If either fails, the routine ends with both row lists
    // unchanged and the dialog not opened.
    const auto forScores = co_await askFor(Net::ScoreAttackWeeklyScoreRewardApi());
    if (!forScores) co_return;
    const auto forRanks = co_await askFor(Net::ScoreAttackWeeklyRankingRewardApi());
    if (!forRanks) co_return;
    dim.GiveBack();

    weeklyScoreRewardsExtend = WeeklyRewardExtend::RowsOf(forScores.value.ScoreAttackWeeklyScoreRewards);
    weeklyRankingRewardsExtend = WeeklyRewardExtend::RowsOf(forRanks.value.ScoreAttackWeeklyRankingRewards);
    if (hasKoloRanking) AddKoloRewards(forRanks.value.ScoreAttackWeeklyExternalRankingRewards);
    // SetTab is called directly because OnClickTab does nothing when the tab is already the left
    // one, and the list would keep its former rows.
    SetTab(true);
    OpenDialog();
}

// Both kinds of ranks in one list, each under its caption.
void ScoreAttackWeeklyRewardDialog::AddKoloRewards(const Net::List<Net::ScoreAttackWeeklyRankingReward>& rewards) {
    // Collected apart, since the member is still being read as the first group; it is replaced
    // once both are in.
    std::vector<WeeklyRewardExtend> all;
    const auto add = [&](const std::string& caption, const std::vector<WeeklyRewardExtend>& rows) {
        // A group without rows gets no caption either.
        if (rows.empty()) return;
        all.push_back({.conditionText = caption});
        all.insert(all.end(), rows.begin(), rows.end());
    };
    add(InChinese("フレンドランキング報酬"), weeklyRankingRewardsExtend);
    add(InChinese("KOLOの友だちランキング報酬"), WeeklyRewardExtend::RowsOf(rewards));
    weeklyRankingRewardsExtend = std::move(all);
}

void ScoreAttackWeeklyRewardDialog::OnClickTab(bool isLeft) {
    if (isLeft == isLeftTab) return;
    PlayOpenSE();
    SetTab(isLeft);
}

void ScoreAttackWeeklyRewardDialog::SetTab(bool isLeft) {
    isLeftTab = isLeft;
    leftActiveImage->SetActive(isLeft);
    rightActiveImage->SetActive(!isLeft);
    titleText->text =
        TextOf(isLeft ? Message::SCORE_ATTACK_WEEKLY_RANKING_REWARD : Message::SCORE_ATTACK_WEEKLY_HIGHSCORE_REWARD);
    targetText->text =
        TextOf(isLeft ? Message::DAILY_RANKING_REWARD_DIALOG_RANK : Message::DAILY_RANKING_REWARD_DIALOG_SCORE);

    const auto& rows = isLeft ? weeklyRankingRewardsExtend : weeklyScoreRewardsExtend;
    // The callback captures its own copy of the rows, so replacing the member lists later can't
    // change what the scroll view reads.
    scrollView->Init(int(rows.size()),
                     [rows](int index, ScoreAttackWeeklyRewardItem& row) { return row.Set(rows[index]); });
    scrollView->ResetContentPosition();
}

}
