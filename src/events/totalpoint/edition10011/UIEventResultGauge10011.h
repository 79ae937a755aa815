#pragma once
#include "events/totalpoint/edition10008/UIEventResultGauge10008.h"

namespace Orbwell {

// The house of snacks: as on the road with its lanterns, but with a snack of the house that he has seen last.
class UIEventResultGauge10011 : public UIEventResultGauge10008 {
    Routine PrepareSync() override;
    void ShowMissionAt(double points) override;
    Routine CelebrateMission() override { return GiveMissionReward(); }

    Ref<GameObject> snackItemRoot;
    std::vector<std::string> snackItemAssets;  // by the stage of the house
    Ref<Label> specialProgressText;

    REFLECT(UIEventResultGauge10011, UIEventResultGauge10008, snackItemRoot, snackItemAssets, specialProgressText)
};

}
