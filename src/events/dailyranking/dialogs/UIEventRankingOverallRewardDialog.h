#pragma once
#include "events/framework/result/UIEventResultRewardDialogBase.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"

namespace Engine {
class GridLayout;
}

namespace Orbwell {

// What one condition has brought, spread over the row.
class UIEventRankingOverallRewardListItem : public Behaviour {
public:
    void Set(const std::string& title, const Zelkor::Net::List<Net::Item>& items);
    Ref<Engine::CanvasGroup> CanvasGroup() const { return canvasGroup; }
    const std::vector<Ref<Engine::CanvasGroup>>& ItemIconCanvasGroups() const { return itemIconCanvasGroups; }

private:
    Ref<Engine::CanvasGroup> canvasGroup;
    Ref<GridLayout> layoutGroup;
    Ref<Label> titleText;
    std::vector<Ref<Engine::CanvasGroup>> itemIconCanvasGroups;

    REFLECT(UIEventRankingOverallRewardListItem, Behaviour, canvasGroup, layoutGroup, titleText)
};

// The points of all days count up, and then come the rewards that they have earned.
class UIEventRankingOverallRewardDialog : public UIEventResultRewardDialogBase<Net::DailyRankingReceivedReward> {
    void SetImpl(const Net::DailyRankingReceivedReward& reward) override;
    bool IsKoloShare() const override;
    void PlayAnimation() override;

    Ref<Label> winPointText;
    Template<UIEventRankingOverallRewardListItem> rewardResource;
    Ref<CanvasGroup> titleCanvasGroup, pointCanvasGroup, buttonCanvasGroup;

    std::vector<Ref<UIEventRankingOverallRewardListItem>> itemList;
    int totalRankingPoint = 0;

    REFLECT(UIEventRankingOverallRewardDialog, UIEventResultRewardDialog, winPointText, rewardResource,
            titleCanvasGroup, pointCanvasGroup, buttonCanvasGroup)
};

}
