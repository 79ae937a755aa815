/*
 * Declares the gauge of an edition with two roots, for points and for missions. The base calls its
 * overrides: `HideGauge` at the start and on release, `ShowPointUp` once the numbers have counted
 * and loading is through.
 */
#pragma once
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/result/PointWalk.h"
#include "events/totalpoint/result/UIEventResultGaugeBase.h"

namespace Orbwell {

// The great challenge: points count down to the next reward, and missions want items.
class UIEventResultGauge10007 : public UIEventResultGaugeBase {
public:
    // So the result state clicks OK itself as soon as `Proc` is over.
    bool NeedOkButton() const override { return false; }

protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine ShowPointUp() override;
    // Also called when no result has been set, so it must not read `Result()`.
    void HideGauge() override;

private:
    void ShowGauge(const Ref<GameObject>& only);

    Routine ShowPoints(std::size_t firstReward);
    // By value, since the routine may outlive the caller's variable.
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);
    Routine GivePointReward(std::size_t index);

    Routine ShowMission();
    Routine PrepareConditions();
    Routine CountConditions();
    void ShowConditions();
    bool IsMissionCleared() const;

    Ref<GameObject> normalGaugeRoot, specialGaugeRoot, specialItemRoot;
    Ref<Label> gaugeRemainText, gaugeGetPtText, totalPointGetText;
    Template<UIEventResultGaugeChallengeItem> specialItemTemplate;
    Ref<ResultMissionNotice> occurGaugeRoot;
    Ref<ResultPointWindow> detailPanel;
    Ref<ResultItemWindow> detailSpecialPanel;
    Ref<Sprite> itemGetSprite;
    Template<Transform> specialGetEffectTemplate;

    // Not in REFLECT: these are filled at run time, not by the scene.
    std::vector<Ref<UIEventResultGaugeChallengeItem>> conditionItems;

    REFLECT(UIEventResultGauge10007, UIEventResultGaugeBase, normalGaugeRoot, specialGaugeRoot, specialItemRoot,
            gaugeRemainText, gaugeGetPtText, totalPointGetText, specialItemTemplate, occurGaugeRoot, detailPanel,
            detailSpecialPanel, itemGetSprite, specialGetEffectTemplate)
};

}
