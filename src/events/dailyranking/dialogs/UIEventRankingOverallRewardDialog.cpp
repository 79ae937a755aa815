/*
 * Fills the dialog for the whole event: the rewards go to the base's AddReward, and the point
 * total decides which share text is used.
 */
#include "events/dailyranking/dialogs/UIEventRankingOverallRewardDialog.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/player/ShareParam.h"

namespace Orbwell {

constexpr int WORTH_TELLING = 100;  // and what is told is cut to as many

void UIEventRankingOverallRewardDialog::SetImpl(const Net::DailyRankingReceivedReward& reward) {
    koloTimeLine = reward.KoloTimeLine;
    // Must be set before the share text is chosen, as IsKoloShare reads it.
    totalPoint = reward.RankingPoint + reward.AdditionalRankingPoint;
    rewardsRoot->SetActive(!reward.Items.empty());
    for (const Net::DailyRankingReward& each : reward.Items) AddReward(each.RewardText, each.Items);
    // The integer division rounds down to full hundreds: 1234 becomes 1200, and 99 becomes 0.
    shareText->text = TextOf(
        IsKoloShare() ? Message::DAILY_RANKING_TOTAL_RESULT_SHARE_0 : Message::DAILY_RANKING_TOTAL_RESULT_SHARE_1,
        Utility::FormatNumber(totalPoint / WORTH_TELLING * WORTH_TELLING));
}

bool UIEventRankingOverallRewardDialog::IsKoloShare() const { return totalPoint >= WORTH_TELLING; }

}
