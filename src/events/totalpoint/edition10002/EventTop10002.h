#pragma once
#include "assets/AssetBundleLoader.h"
#include "events/totalpoint/top/TotalPointTopBase.h"

namespace Orbwell {

class UIEventTopRewardStrip10002;

// The feast of the new year: the player's pomm among rice cakes, which become more with each reward.
class EventTop10002 : public TotalPointTopBase {
protected:
    Routine OnSetup() override;
    Routine OnOpen() override;
    Routine OnShown() override;
    Routine PlayTutorialProcess() override;
    Ref<Sprite> RewardLogo() const override;

private:
    void SetActiveRiceCake(int count);
    bool HasEventItems() const;

    Ref<UIEventTopRewardStrip10002> strip;
    BundleHolder logo;
    Guard light;

    REFLECT(EventTop10002, TotalPointTopBase)
};

}
