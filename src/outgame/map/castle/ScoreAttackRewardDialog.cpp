/*
 * Fills the dialog with a week's results: the texts first, then which of the three reward parts
 * and the two borders are visible, and last the item icons.
 */
#include "outgame/map/castle/ScoreAttackRewardDialog.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/player/Item.h"
#include "model/ranking/ScoreAttackWeeklyReward.h"
#include "platform/kolo/KoloManager.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

void ScoreAttackRewardDialog::Set(const Net::ScoreAttackWeeklyReward& reward) {
    highScoreText->text = Utility::FormatNumber(reward.HighScore);
    rankingText->text = fmt::format("第{}名", reward.Rank);
    externalRankingText->text = fmt::format("第{}名", reward.ExternalRank);

    const bool forScore = !reward.RewardHighScoreItems.empty();
    const bool forRank = !reward.RewardRankingItems.empty();
    // Besides items of its own, the external part needs the Kolo manager to exist and to be
    // available.
    const bool forExternalRank =
        !reward.RewardExternalRankingItems.empty() && KoloManager::I() && KoloManager::I()->IsAvaiable;
    scoreObject->SetActive(forScore);
    // A border shows only between visible parts. With score and external rewards but no ranking
    // items, this one is off and the external border is on.
    borderObject->SetActive(forScore && forRank);
    rankingObject->SetActive(forRank);
    externalBorderObject->SetActive((forScore || forRank) && forExternalRank);
    externalObject->SetActive(forExternalRank);
    externalRankingObject->SetActive(forExternalRank);

    InstanceItemIcon(reward.RewardHighScoreItems, *scoreLayoutGroup);
    InstanceItemIcon(reward.RewardRankingItems, *rankingLayoutGroup);
    InstanceItemIcon(reward.RewardExternalRankingItems, *externalRankingLayoutGroup);
}

void ScoreAttackRewardDialog::InstanceItemIcon(const Net::List<Net::Item>& items, GridLayout& layout) {
    Utility::DestroyChildren(layout.Object());  // of another week
    // The cell width of the grid gives each icon its size.
    for (const Net::Item& item : items) ItemIcon::Create(layout.Object()).SetItem(item, layout.cellSize.x);
}

}
