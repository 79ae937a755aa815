#pragma once
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/result/PointWalk.h"
#include "events/totalpoint/result/UIEventResultGaugeBase.h"

namespace Orbwell {

// The road with its lanterns: points lead from reward to reward, missions light a lantern, and items are for its shop.
class UIEventResultGauge10008 : public UIEventResultGaugeBase {
public:
    bool NeedOkButton() const override { return false; }

protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine ShowPointUp() override;
    void HideGauge() override;

private:
    void OfferNextMember() const;
    void ShowGauge(const Ref<GameObject>& only);

    Routine ShowPoints();
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);
    Routine GivePointReward(std::size_t index);

    Routine ShowMission(std::string title);
    Routine FillMission();
    void ShowMissionAt(double points);
    Routine GiveMissionReward();

    Routine ShowItems();

    Ref<GameObject> normalGaugeRoot, specialGaugeRoot;
    Ref<ResultGauge> normalGauge, specialGauge;
    Ref<Label> gaugeGetPtText, specialMissionText;
    Ref<Animator> specialGaugeAnimator;
    Ref<ResultMissionNotice> occurGaugeRoot;
    Ref<ResultPointWindow> detailPanel;
    Ref<ResultItemWindow> detailAquireItemPanel;
    Ref<Sprite> itemGetSprite;
    Template<Transform> specialGetEffectTemplate;

    REFLECT(UIEventResultGauge10008, UIEventResultGaugeBase, normalGaugeRoot, specialGaugeRoot, normalGauge,
            specialGauge, gaugeGetPtText, specialMissionText, specialGaugeAnimator, occurGaugeRoot, detailPanel,
            detailAquireItemPanel, itemGetSprite, specialGetEffectTemplate)
};

}
