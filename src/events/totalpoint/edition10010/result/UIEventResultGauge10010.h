#pragma once
#include "events/totalpoint/result/UIEventResultMissionGauge.h"

namespace Orbwell {

class MiniCharaIcon;

// The parade: points lead to the next mission, and who clears one rides along. Three of them make a parade.
class UIEventResultGauge10010 : public UIEventResultMissionGauge {
protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine PrepareSync() override;
    Routine ShowPointUp() override;
    void HideGauge() override;

private:
    Routine ShowPoints();
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);

    Routine ShowMission(Shared<Net::TotalPointEventReward> mission);
    Routine FillMission();
    void ShowMissionAt(double points);

    Routine JoinParade();
    Routine ShowWhatIsMissing();
    int MissionsAhead() const;

    Ref<ResultGauge> normalGauge, specialGauge;
    Ref<Label> specialMissionText;
    Ref<MiniCharaIcon> leader;  // he rides on the mission's gauge
    Ref<GameObject> expiredRoot;

    Ref<ResultMissionNotice> paradePanel, paradeInfoPanel;
    struct Place {
        Ref<MiniCharaIcon> pomm;
        Ref<GameObject> pommIconEffect;  // around whoever rides there
        FIELDS(pomm, pommIconEffect)
    };
    std::vector<Place> paradeCharas;
    Template<Transform> pommIconMoveEffect, pommPikaEffect;  // on the way there, and as he arrives
    Ref<GameObject> paradeProgressRoot, paradePrepareRoot;   // there is something left to do, or nothing
    Ref<Label> paradeProgressText;

    REFLECT(UIEventResultGauge10010, UIEventResultMissionGauge, normalGauge, specialGauge, specialMissionText, leader,
            expiredRoot, paradePanel, paradeInfoPanel, paradeCharas, pommIconMoveEffect, pommPikaEffect,
            paradeProgressRoot, paradePrepareRoot, paradeProgressText)
};

}
