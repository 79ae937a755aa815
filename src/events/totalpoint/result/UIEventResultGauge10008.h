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
    virtual Routine AnnounceMission();  // that has opened behind the last reward
    Routine CelebrateMission();         // with its reward

    Ref<ResultGauge> specialGauge;
    Ref<Label> specialMissionText;

private:
    Routine ShowPoints();
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);

    Routine FillMission();
    void ShowMissionAt(double points);

    Routine ShowItems();

    Ref<ResultGauge> normalGauge;
    Ref<Label> gaugeGetPtText;
    std::string pointRewardFormat = "{0}pt达成报酬";
    Ref<Animator> specialGaugeAnimator;
    Ref<ResultItemWindow> detailAquireItemPanel;

    REFLECT(UIEventResultGauge10008, UIEventResultMissionGauge, normalGauge, specialGauge, gaugeGetPtText,
            specialMissionText, specialGaugeAnimator, detailAquireItemPanel, pointRewardFormat)
};

}
