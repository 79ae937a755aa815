#pragma once
#include "events/totalpoint/top/TotalPointTopBase.h"

namespace Orbwell {

class UIEventTotalPointTopRewardList;

// The treasure hunt above the clouds: what has been won slides out of the row of rewards.
class EventTop10001 : public TotalPointTopBase {
protected:
    Routine OnSetup() override;
    Routine OnShown() override;

private:
    Ref<UIEventTotalPointTopRewardList> rewardList;

    REFLECT(EventTop10001, TotalPointTopBase)
};

}
