/*
 * Shows the player's scored pomms by place, or a separate root when there are none. SetUp makes
 * one row from the template for each place up to maxRankCount and fills it from the list in its
 * given order. Places beyond the end of the list are shown as free.
 */
#include "events/globalranking/rewards/UIEventGlobalRankingScoreInfoDialog.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void UIEventGlobalRankingScoreInfoItem::Set(const Net::UserFixedTermRankingEventChara& chara, int rank, bool isLast) {
    rankEmptyRoot->SetActive(false);
    rankIconRoot->SetActive(true);
    rankText->text = Utility::FormatRank(rank);
    scoreText->text = Utility::FormatNumber(chara.HighScore);
    // A count of 0 hides the label, so its "+0" isn't seen.
    pommPlusText->SetEnabled(chara.CharaStackCnt != 0);
    pommPlusText->text = Format("+{0}", chara.CharaStackCnt);
    dotsLine->SetActive(!isLast);
    // The face loads in its own routine, and the texts above don't wait for it.
    RestartRoutine(faceLoad, pommIcon->SetupAsync(chara.CharaId, chara.CharaLevel));
}

void UIEventGlobalRankingScoreInfoItem::SetEmpty(int rank) {
    rankEmptyRoot->SetActive(true);
    rankIconRoot->SetActive(false);
    rankText->text = Utility::FormatRank(rank);
}

void UIEventGlobalRankingScoreInfoDialog::SetUp(int maxRankCount,
                                                const Net::List<Net::UserFixedTermRankingEventChara>& charas) {
    emptyRoot->SetActive(charas.empty());
    contentsRoot->SetActive(!charas.empty());
    if (charas.empty()) return;
    for (int rank = 1; rank <= maxRankCount; ++rank) {
        // Ranks count from 1 and the list from 0. With 5 places and 3 pomms, ranks 1 to 3 take
        // entries 0 to 2, and 4 and 5 stay free.
        UIEventGlobalRankingScoreInfoItem& row = scoreInfoItemTemplate.Instantiate(*contentsRoot);
        if (std::size_t(rank) <= charas.size()) row.Set(charas[std::size_t(rank - 1)], rank, rank == maxRankCount);
        else row.SetEmpty(rank);
    }
}

}
