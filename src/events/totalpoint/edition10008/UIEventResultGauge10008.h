#pragma once
#include "events/totalpoint/result/UIEventResultMissionGauge.h"

namespace Orbwell {

// The road with its lanterns: each mission lights one, and items are for the road's shop.
class UIEventResultGauge10008 : public UIEventResultMissionGauge {
protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine ShowPointUp() override;
    void HideGauge() override;

    // ---- For later editions, whose missions are something else

    virtual Routine ShowMission();
    virtual void ShowMissionAt(double points);
    virtual Routine AnnounceMission();   // that has opened behind the last reward
    virtual Routine CelebrateMission();  // with its reward

    Ref<ResultGauge> specialGauge;
    Ref<Label> specialMissionText;

private:
    Routine ShowPoints();
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);

    Routine FillMission();
    Routine ShowItems();

    Ref<ResultGauge> normalGauge;
    Ref<Label> gaugeGetPtText;
    std::string gaugePointFormat = "+{0}pt", pointRewardFormat = "{0}pt达成报酬！";
    Ref<Animator> normalGaugeAnimator;  // comes with "Show", and goes with "Hide" before a reward
    Ref<Animator> specialGaugeAnimator;
    Ref<ResultItemWindow> detailAquireItemPanel;

    REFLECT(UIEventResultGauge10008, UIEventResultMissionGauge, normalGauge, specialGauge, gaugeGetPtText,
            specialMissionText, Optional(normalGaugeAnimator), specialGaugeAnimator, detailAquireItemPanel,
            gaugePointFormat, pointRewardFormat)
};

}
