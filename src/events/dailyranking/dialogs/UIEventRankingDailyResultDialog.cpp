/*
 * Fills the dialog for a finished day and then lets it appear on a fixed timeline. SetImpl writes
 * the texts and has SetRewards build the reward rows, which are kept in itemList. PlayAnimation
 * puts the title, rank, content, numbers, rows and buttons into one sequence. It walks itemList,
 * so the dialog must be filled before it plays.
 */
#include "events/dailyranking/dialogs/UIEventRankingDailyResultDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "core/text/MessageManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "events/dailyranking/battle/EnemyProgress.h"
#include "events/framework/kit/EventRankMark.h"
#include "events/framework/result/RewardReveal.h"
#include "events/reward/UIEventRankingRewardListItem.h"
#include "model/player/Item.h"
#include "model/player/ShareParam.h"

namespace Orbwell {

// Rank 3 still gets the first share text, rank 4 the second.
constexpr int LAST_MEDAL = 3;
constexpr int COLUMNS = UIEventRankingRewardListItem::REWARD_MAX;

// When its parts come, in seconds
constexpr float RANK = 1.4f, CONTENT = 1.98f, NUMBERS = 2.15f, FIRST_REWARD = 2.45f, BETWEEN_REWARDS = 0.1f,
                UNTIL_BUTTONS = 0.3f;
constexpr float NUMBERS_DROP = -20;

void UIEventRankingDailyResultDialog::SetImpl(const Net::DailyRankingReceivedReward& reward) {
    koloTimeLine = reward.KoloTimeLine;
    dayText->text = TextOf(Message::DAILY_RANKING_DAY_RESULT, reward.Day);
    rankMark->Show(reward.Rank, TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_RANK, reward.Rank));
    highScoreText->text = Utility::FormatNumber(reward.Score);
    // The total is the sum of the two parts shown below with a plus: 300 for the rank and 50 for
    // missions give 350.
    totalCupPointText->text = Utility::FormatNumber(reward.RankingPoint + reward.AdditionalRankingPoint);
    rankingPoint->text = "+" + Utility::FormatNumber(reward.RankingPoint);
    missionPoint->text = "+" + Utility::FormatNumber(reward.AdditionalRankingPoint);
    const auto enemy = reward.DailyRankingEventEnemy;
    // Days without an enemy hide the whole count, so its text and picture may keep their old
    // content.
    defeatCountUI->SetActive(bool(enemy));
    if (enemy) {
        defeatTargetCharaImage->Load(enemy->CharaSpriteAsset);
        defeatCountText->text = fmt::format("{}{}", reward.EnemyClearCount, CountUnit(*enemy));
    }
    SetRewards(reward);
    shareText->text = TextOf(reward.Rank <= LAST_MEDAL ? Message::DAILY_RANKING_DAILY_RESULT_SHARE_0
                                                       : Message::DAILY_RANKING_DAILY_RESULT_SHARE_1,
                             reward.Rank);
}

// A reward with more items than COLUMNS is spread over several rows. The condition is passed with
// each row, and the flags tell the row whether it is the first or the last of its reward.
void UIEventRankingDailyResultDialog::SetRewards(const Net::DailyRankingReceivedReward& reward) {
    rewardsRoot->SetActive(!reward.Items.empty());
    for (const Net::DailyRankingReward& each : reward.Items) {
        const int rows = each.GetRowCount(COLUMNS);
        for (int row = 0; row < rows; ++row) {
            itemList.push_back(rewardResource.Instantiate(*rewardsRoot));
            itemList.back()->Set(each.RewardText, each.GetItemRow(row, COLUMNS), row == 0, row + 1 == rows, false);
        }
    }
    // Nothing follows the last row, so its border goes. The check is needed because back() on an
    // empty vector is undefined.
    if (!itemList.empty()) itemList.back()->BorderImageEnable(false);
}

void UIEventRankingDailyResultDialog::PlayAnimation() {
    Sequence reveal;
    RevealTitle(reveal, *titleCanvasGroup);
    Transform& rank = rankingCanvasGroup->Object().Transform();
    // The rank starts at no size, so it stays unseen until RANK.
    rank.scale = Vec3(0, 0, 1);
    // The three steps must not overlap: up to 1.5 from 1.4 to 1.7, down to 0.8 from 1.9 to 1.98,
    // and to full size from CONTENT, 1.98, to 2.15. Whoever moves RANK has to move CONTENT and
    // NUMBERS too.
    ScaleAt(reveal, RANK, rank, 1.5f, 0.3f);
    ScaleAt(reveal, RANK + 0.5f, rank, 0.8f, 0.08f);
    ScaleAt(reveal, CONTENT, rank, 1, 0.17f);
    reveal.InsertCallback(RANK, {this, [this] { Utility::SetActiveAllSceneObject(effects, true); }});
    RevealAt(reveal, CONTENT, *contentCanvasGroup, 0.17f);
    for (const auto& number : {highScoreText, totalCupPointText, rankingPoint, missionPoint, defeatCountText})
        RevealAt(reveal, NUMBERS, *AddComponentIfNotExists<CanvasGroup>(number->Object()), 0.1f, NUMBERS_DROP);
    // With three rows they come at 2.45, 2.55 and 2.65; time then stands at 2.75, and the buttons
    // follow at 3.05. Without rows the buttons come at 2.75.
    float time = FIRST_REWARD;
    for (const auto& item : itemList) {
        RevealAt(reveal, time, *item->RewardCanvasGroup(), 0.1f, FROM_ABOVE);
        time += BETWEEN_REWARDS;
    }
    RevealButtonsAt(reveal, time + UNTIL_BUTTONS, *buttonCanvasGroup);
}

}
