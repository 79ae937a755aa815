/*
 * Declares a results gauge that shows a mission's conditions before the points, with ShowPointUp
 * as the way in to both.
 */
#pragma once
#include "events/totalpoint/result/UIEventResultMissionGauge.h"

namespace Orbwell {

// The great challenge: points count down to the next reward, and missions want items.
class UIEventResultGauge10007 : public UIEventResultMissionGauge {
protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine ShowPointUp() override;
    void HideGauge() override;

private:
    Routine ShowPoints(std::size_t firstReward);
    // By value, so that the coroutine keeps its own walk across its waits.
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);

    Routine ShowMission();
    Routine PrepareConditions();
    Routine CountConditions();
    void ShowConditions();
    bool IsMissionCleared() const;

    Ref<Label> gaugeRemainText, gaugeGetPtText, totalPointGetText;
    Ref<GameObject> specialItemRoot;
    Template<UIEventResultGaugeChallengeItem> specialItemTemplate;
    Ref<ResultItemWindow> detailSpecialPanel;

    // Filled by PrepareConditions in the order of the progress values, so one index serves both;
    // it may be the shorter list.
    std::vector<Ref<UIEventResultGaugeChallengeItem>> conditionItems;

    REFLECT(UIEventResultGauge10007, UIEventResultMissionGauge, gaugeRemainText, gaugeGetPtText, totalPointGetText,
            specialItemRoot, specialItemTemplate, detailSpecialPanel)
};

}
