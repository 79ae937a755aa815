#pragma once
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/result/PointWalk.h"
#include "events/totalpoint/result/UIEventResultGaugeBase.h"

namespace Orbwell {

class UIEventMission10005;

// The garden party: what the play has done for the next gate, or the stars that it has earned in a mission. Only the
// way to the first reward is shown, whatever lies behind it.
class UIEventResultGauge10005 : public UIEventResultGaugeBase {
protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine PrepareSync() override;
    Routine ShowPointUp() override;
    void HideGauge() override;

private:
    int DirectionCharaId() const;
    Routine FadeIn();

    Routine ShowPoints();
    Routine Charge(PointWalk way);
    Routine ShowMission();
    Routine LightStars();

    Ref<UIEventMission10005> uiEventMission;
    Ref<ResultPommStage> charaRoot;

    REFLECT(UIEventResultGauge10005, UIEventResultGaugeBase, uiEventMission, charaRoot)
};

}
