#pragma once
#include "events/totalpoint/result/UIEventResultMissionGauge.h"

namespace Orbwell {

// The road with its lanterns: each mission lights one, and items are for the road's shop.
class UIEventResultGauge10008 : public UIEventResultMissionGauge {
protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine ShowPointUp() override;
    void HideGauge() override;

private:
    void OfferNextMember() const;

    Routine ShowPoints();
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);

    Routine ShowMission();
    Routine FillMission();
    void ShowMissionAt(double points);

    Routine ShowItems();

    Ref<ResultGauge> normalGauge, specialGauge;
    Ref<Label> gaugeGetPtText, specialMissionText;
    Ref<Animator> specialGaugeAnimator;
    Ref<ResultItemWindow> detailAquireItemPanel;

    REFLECT(UIEventResultGauge10008, UIEventResultMissionGauge, normalGauge, specialGauge, gaugeGetPtText,
            specialMissionText, specialGaugeAnimator, detailAquireItemPanel)
};

}
