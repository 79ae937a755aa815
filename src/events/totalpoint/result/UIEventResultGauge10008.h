#pragma once
#include "events/totalpoint/result/UIEventResultMissionGauge.h"

namespace Orbwell {

// The road with its lanterns: each mission lights one, and items are for the road's shop.
class UIEventResultGauge10008 : public UIEventResultMissionGauge {
protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine ShowPointUp() override;
    void HideGauge() override;

    virtual void OfferNextMember() const;
    virtual void ShowMissionAt(double points);
    Shared<Net::TotalPointEventReward> NextReward() const;  // before the play

private:

    Routine ShowPoints();
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);

    Routine ShowMission();
    Routine FillMission();

    Routine ShowItems();

    Ref<ResultGauge> normalGauge, specialGauge;
    Ref<Label> gaugeGetPtText, specialMissionText;
    std::string GaugeGetPtFormat = "+{0}pt", RewardHeaderFormat = "{0}pt达成报酬";
    Ref<Animator> normalGaugeAnimator;   // comes with "Show", and goes with "Hide" before a reward
    Ref<Animator> specialGaugeAnimator;  // of what a mission is for
    Ref<ResultItemWindow> detailAquireItemPanel;

    REFLECT(UIEventResultGauge10008, UIEventResultMissionGauge, normalGauge, specialGauge, gaugeGetPtText,
            specialMissionText, GaugeGetPtFormat, RewardHeaderFormat, Optional(normalGaugeAnimator),
            specialGaugeAnimator, detailAquireItemPanel)
};

}
