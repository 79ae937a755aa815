#include "events/dailyranking/dialogs/UIEventRankingOverallRewardDialog.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "events/dailyranking/dialogs/RewardReveal.h"
#include "model/player/Item.h"
#include "model/player/ShareParam.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr int WORTH_TELLING = 100;  // and what is told is cut to as many
constexpr int itemIconMaxNumX = 5;

// When its parts come, in seconds
constexpr float POINTS_AT = 1.05f, COUNT_AT = 1.45f, COUNT_SECONDS = 0.8f, FIRST_GROUP = 3.25f, GROUP_SECONDS = 0.2f,
                BETWEEN_ICONS = 0.1f, BETWEEN_GROUPS = 0.3f;

void UIEventRankingOverallRewardListItem::Set(const std::string& title, const Zelkor::Net::List<Net::Item>& items) {
    titleText->text = title;
    const float cell = layoutGroup->cellSize.x;
    const int inRow = std::min(int(items.size()), itemIconMaxNumX);
    layoutGroup->spacing.x = cell * float(itemIconMaxNumX - inRow) / float(inRow + 1);
    for (const Net::Item& item : items) {
        ItemIcon& icon = ItemIcon::Create(layoutGroup->Object().AddChild("Reward"));
        icon.SetItem(item, cell);
        itemIconCanvasGroups.push_back(icon.Object().AddComponent<Engine::CanvasGroup>());
    }
}

void UIEventRankingOverallRewardDialog::SetImpl(const Net::DailyRankingReceivedReward& reward) {
    koloTimeLine = reward.KoloTimeLine;
    totalRankingPoint = reward.RankingPoint + reward.AdditionalRankingPoint;
    rewardsRoot->SetActive(!reward.Items.empty());
    for (const Net::DailyRankingReward& each : reward.Items) {
        itemList.push_back(rewardResource.Instantiate(*rewardsRoot));
        itemList.back()->Set(each.RewardText, each.Items);
    }
    shareText->text = TextOf(
        IsKoloShare() ? Message::DAILY_RANKING_TOTAL_RESULT_SHARE_0 : Message::DAILY_RANKING_TOTAL_RESULT_SHARE_1,
        Utility::FormatNumber(totalRankingPoint / WORTH_TELLING * WORTH_TELLING));
}

bool UIEventRankingOverallRewardDialog::IsKoloShare() const { return totalRankingPoint >= WORTH_TELLING; }

void UIEventRankingOverallRewardDialog::PlayAnimation() {
    Sequence reveal;
    RevealTitle(reveal, *titleCanvasGroup);
    RevealAt(reveal, POINTS_AT, *pointCanvasGroup, 0.2f, RISE);
    winPointText->text = "0";
    reveal.Insert(COUNT_AT, TweenFromTo(this, 0, totalRankingPoint, COUNT_SECONDS,
                                        [this](int now) { winPointText->text = Utility::FormatNumber(now); }));
    Transform& points = winPointText->Rectangle();
    ScaleAt(reveal, COUNT_AT + COUNT_SECONDS, points, 1.5f, 0.2f);
    ScaleAt(reveal, COUNT_AT + COUNT_SECONDS + 0.2f, points, 0.9f, 0.2f);
    ScaleAt(reveal, COUNT_AT + COUNT_SECONDS + 0.4f, points, 1, 0.1f);
    reveal.InsertCallback(COUNT_AT + COUNT_SECONDS,
                          {this, [this] { Utility::SetActiveAllSceneObject(effects, true); }});
    float time = FIRST_GROUP;
    for (const auto& group : itemList) {
        RevealAt(reveal, time, *group->CanvasGroup(), GROUP_SECONDS);
        time += GROUP_SECONDS;
        for (const auto& icon : group->ItemIconCanvasGroups()) {
            RevealAt(reveal, time, *icon, GROUP_SECONDS, RISE);
            time += BETWEEN_ICONS;
        }
        time += BETWEEN_GROUPS;
    }
    RevealButtonsAt(reveal, time, *buttonCanvasGroup);
}

}
