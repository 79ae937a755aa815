/*
 * Declares the result gauge of this edition, which fills in the steps that its base class calls
 * and keeps two sets of widgets: one for points with a riding character, one for the item a
 * mission wants. A result uses one set or the other, chosen by whether OpenMission finds
 * something.
 */
#pragma once
#include "events/totalpoint/result/UIEventResultMissionGauge.h"

namespace Orbwell {

class MiniCharaIcon;

// The festival of stars: the pomm that the next reward frees rides on the gauge. Missions want flowers.
class UIEventResultGauge10004 : public UIEventResultMissionGauge {
protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine PrepareSync() override;
    Routine ShowPointUp() override;
    void HideGauge() override;

private:
    int FreedBy(const PointWalk& way) const;
    void ShowRider(int charaId);  // 0: nobody
    Routine ShowPoints();
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);
    Routine GivePomm(std::size_t index, PointWalk way);

    // Of the item that a mission wants.
    struct Collected {
        // The count runs from before to now. CollectedOf keeps before at 0 or more and now at
        // wanted or less, so now == wanted means the mission is fulfilled.
        int before = 0, now = 0, wanted = 0;
    };
    // Null when no mission is open, which sends the result down the way of points.
    Shared<Net::TotalPointEventReward> OpenMission() const;
    Collected CollectedOf(const Net::Item& item) const;
    Routine ShowMission(Shared<Net::TotalPointEventReward> mission);
    Routine CountFlowers(Collected flowers);
    void ShowFlowers(const Collected& flowers, double amount);

    // The normal gauge and its label belong to ShowCharge, the special ones to ShowFlowers.
    Ref<ResultGauge> normalGauge, specialGauge;
    Ref<Label> gaugeGetPtText, specialGaugeGetPointText;
    Ref<MiniCharaIcon> gaugePommImage;
    Ref<ResultPommStage> gauge3DPommRoot;
    Ref<UIEventResultGaugeChallengeItem> flower;

    REFLECT(UIEventResultGauge10004, UIEventResultMissionGauge, normalGauge, specialGauge, gaugeGetPtText,
            specialGaugeGetPointText, gaugePommImage, gauge3DPommRoot, flower)
};

}
