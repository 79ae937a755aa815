/*
 * Declares the dialog for one day's result on top of the shared reward dialog, which is given the
 * reward type as a template argument. SetImpl fills the views and PlayAnimation reveals them, with
 * itemList as the link between the two.
 */
#pragma once
#include "events/framework/result/UIEventResultRewardDialogBase.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"

namespace Orbwell {

class EventRankMark;
class LoadingImage;
class UIEventRankingRewardListItem;

// How a day has ended for the player: his rank first, then his points, and what they have brought.
class UIEventRankingDailyResultDialog : public UIEventResultRewardDialogBase<Net::DailyRankingReceivedReward> {
    void SetImpl(const Net::DailyRankingReceivedReward& reward) override;
    // Unlike the overall dialog, which asks for a minimum of points, a day's result gives the same
    // answer whatever the score.
    bool IsKoloShare() const override { return true; }
    void PlayAnimation() override;
    void SetRewards(const Net::DailyRankingReceivedReward& reward);

    Ref<Label> dayText, highScoreText, totalCupPointText, rankingPoint, missionPoint, defeatCountText;
    Ref<EventRankMark> rankMark;
    Ref<GameObject> defeatCountUI;
    Ref<LoadingImage> defeatTargetCharaImage;
    Template<UIEventRankingRewardListItem> rewardResource;
    Ref<CanvasGroup> titleCanvasGroup, rankingCanvasGroup, contentCanvasGroup, buttonCanvasGroup;

    // Filled by SetRewards and read by PlayAnimation. It is left out of REFLECT because its rows
    // are made from rewardResource at run time.
    std::vector<Ref<UIEventRankingRewardListItem>> itemList;

    REFLECT(UIEventRankingDailyResultDialog, UIEventResultRewardDialog, dayText, highScoreText, totalCupPointText,
            rankingPoint, missionPoint, defeatCountText, rankMark, defeatCountUI, defeatTargetCharaImage,
            rewardResource, titleCanvasGroup, rankingCanvasGroup, contentCanvasGroup, buttonCanvasGroup)
};

}
