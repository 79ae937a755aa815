/*
 * Fills the dialog with the gauge, the score each tier asks for, the time of the last count and
 * what is missing to the next tier. Scores arrive as grouped text, so they are read back into
 * numbers before they are compared.
 */
#include "events/globalranking/rewards/UIEventGlobalRankingRankInfoDialog.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"

namespace Orbwell {

void UIEventGlobalRankingRankInfoDialog::SetUp(const Shared<Net::UserFixedTermRankingEventStatus>& status,
                                               const Net::List<Net::FixedTermRankingEventRank>& ranks,
                                               DateTime lastUpdateTime, const std::string& updateCycleTime) {
    rankGauge->SetUp(status, ranks, false);
    ShowNextRank(status, ranks);
    // Stops at the shorter of the two, so tiers and labels needn't be equal in number.
    for (std::size_t i = 0; i < std::min(ranks.size(), eventRankScoreTexts.size()); ++i)
        eventRankScoreTexts[i]->text = Format("{0} 以上", ranks[i].BorderScore);
    currentTimeText->text = TimeManager::DateTimeToString(lastUpdateTime);
    updateInfoRoot->SetActive(!updateCycleTime.empty());
    updateInfoText->text = updateCycleTime;
}

// What is missing to the next better tier, in the colour of that. Who has reached it already has to wait for the next
// count.
void UIEventGlobalRankingRankInfoDialog::ShowNextRank(const Shared<Net::UserFixedTermRankingEventStatus>& status,
                                                      const Net::List<Net::FixedTermRankingEventRank>& ranks) {
    // Hidden first, so each early return below leaves it hidden.
    nextRankRoot->SetActive(false);
    if (!status || !status->Rank) return;
    // Ids fall by one towards the better tier. In tier 3 with "1,200" points and a border of
    // "1,500" for tier 2, 300 are missing, and the colour is that of label 1, as labels count from
    // 0.
    const int id = status->Rank->RankId - 1;
    const auto next = Find(ranks, [=](const auto& rank) { return rank.RankId == id; });
    const auto score = ReadGroupedNumber(status->FormattedTotalScore);
    const auto border = next ? ReadGroupedNumber(next->BorderScore) : std::nullopt;
    if (!score || !border || *score >= *border || !HasIndex(eventRankScoreTexts, id - 1)) return;
    nextRankRoot->SetActive(true);
    nextRankInfoText->color = eventRankScoreTexts[std::size_t(id - 1)]->color;
    nextRankInfoText->text =
        Format("<color=#0e3c8a>还需{0}可到</color>{1}", Utility::FormatNumber(*border - *score), next->Name);
}

}
